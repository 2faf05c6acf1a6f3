/*
 * Builds armatures through the function in Armature::make and starts their movements. getAnim
 * relies on loadCCSArmature, which makes the armature, attaches the handlers and then plays. The
 * caller owns the result and must expect null, above all while `make` is not set. The remaining
 * functions change only the shade of pictures.
 */
#include "src/earlier/start/Armature.h"

#include "engine/scene/Sprite.h"
#include "src/earlier/start/LauncherConfig.h"

std::function<std::unique_ptr<earlier::Armature>(const std::string&, std::string_view)>
    earlier::Armature::make;

std::string earlier::armatureFile(std::string_view folder, std::string_view name) {
    std::string path = "animation/";
    if (!folder.empty()) path.append(folder).append("/");
    return path.append(name).append("/").append(name).append(ANIMATION_TYPE);
}

void earlier::playCCSArmature(Armature* armature, const Movement& movement, int loop) {
    if (!armature) return;
    // At most one of the two lines applies, since the variant holds a number, a name or nothing;
    // with nothing, neither does.
    if (const auto* number = std::get_if<int>(&movement)) armature->play(*number, 0, loop);
    if (const auto* name = std::get_if<std::string>(&movement)) armature->play(*name, 0, loop);
}

std::unique_ptr<earlier::Armature> earlier::loadCCSArmature(std::string_view folder, std::string_view name,
                                                            const Movement& movement, int loop,
                                                            Armature::MovementHandler onMovement,
                                                            Armature::FrameHandler onFrame, bool noPlay) {
    std::unique_ptr<Armature> armature;
    // Calling an empty std::function throws, so an unset `make` is treated like a missing
    // armature.
    if (Armature::make) armature = Armature::make(armatureFile(folder, name), name);
    if (!armature) return nullptr;
    // The handlers are in place before the movement starts, so a report made from within play()
    // finds them.
    armature->onMovement = std::move(onMovement);
    armature->onFrame = std::move(onFrame);
    if (!noPlay) playCCSArmature(armature.get(), movement, loop);
    return armature;
}

std::unique_ptr<earlier::Armature> earlier::getAnim(std::string_view folder, std::string_view name,
                                                    const std::string& movement, bool removeAtEnd,
                                                    Handler<> onEnd, Armature::FrameHandler onFrame) {
    if (name.empty()) return nullptr;
    // Captures by value, since the handler runs long after getAnim has returned.
    auto end = [removeAtEnd, onEnd](Armature& armature, MovementEvent event) {
        // The end of a loop counts too, because the first movement is played in a loop and the
        // effect should still go after one pass. Without `removeAtEnd`, onEnd is not called at
        // all.
        if (!removeAtEnd || !isMoveEvtTypeCompleted(event)) return;
        armature.remove();
        onEnd();
    };
    // A named movement is held back here and played below, because playCCSArmature would pass 0
    // blend frames where the effect is to keep its own.
    auto armature = loadCCSArmature(folder, name, 0, true, end, std::move(onFrame), !movement.empty());
    if (armature && !movement.empty()) armature->play(movement, Armature::asMade, Armature::asMade);
    return armature;
}

void earlier::whiteSprite(Sprite* sprite, bool full) {
    if (sprite) sprite->setShade(full ? Shade::Plain : Shade::Dim);
}

void earlier::graySprite(Sprite* sprite) {
    if (sprite) sprite->setShade(Shade::Grey);
}

void earlier::whiteArmature(const Armature& armature) {
    // Reaches just the pictures on the bones at this moment. The `true` is needed, as whiteSprite
    // dims by default.
    for (Sprite* picture : armature.pictures()) whiteSprite(picture, true);
}
