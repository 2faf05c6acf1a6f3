#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class Sprite;

namespace earlier {

// What an armature reports of a movement: that it starts, that it has come to its end, and that
// it has in a loop.
enum class MovementEvent { Start, Complete, LoopComplete };

constexpr bool isMoveEvtTypeCompleted(MovementEvent event) {
    return event != MovementEvent::Start;
}

// A movement by its name or by its number, counted from 0; or none.
using Movement = std::variant<std::monostate, int, std::string>;

// A skeletal animation from the UI editor. Each has movements to play:
//
//     Armature* glow = panel->addChild(getAnim("scene", "eft_ui_29", {}, true));
//
// This is what the layer asks of one. Whoever reads the editor's files derives from it and sets
// `make`.
class Armature : public Node {
public:
    // How a movement is repeated, and how many frames lead over to it: as it was made, unless
    // something else is said.
    static constexpr int asMade = -1;

    virtual void play(const std::string& movement, int blendFrames, int loop) = 0;
    virtual void play(int movement, int blendFrames, int loop) = 0;
    // 2 plays at twice the pace.
    virtual void setSpeedScale(float factor) = 0;
    // The pictures that hang on the bones at the moment.
    virtual std::vector<Sprite*> pictures() const = 0;

    // Called with the movement's name.
    using MovementHandler = Handler<Armature&, MovementEvent, const std::string&>;
    // Called for the events that the artist put into a movement: with the bone, the event, the
    // frame it belongs to and the one that is shown.
    using FrameHandler = Handler<const std::string&, const std::string&, int, int>;
    MovementHandler onMovement;
    FrameHandler onFrame;

    // Reads the file and makes the armature of that name; null when there is none. Empty until
    // there is a Platform.
    static std::function<std::unique_ptr<Armature>(const std::string& file, std::string_view name)> make;
};

// "animation/FOLDER/NAME/NAME.csb"; the folder may be empty.
std::string armatureFile(std::string_view folder, std::string_view name);

// Plays a movement without leading over to it. Loop is true, false, or Armature::asMade. Nothing
// happens without an armature or a movement.
void playCCSArmature(Armature* armature, const Movement& movement, int loop = Armature::asMade);

// Makes an armature and plays a movement, unless `noPlay` is set; null when there is none of
// that name.
std::unique_ptr<Armature> loadCCSArmature(std::string_view folder, std::string_view name,
                                          const Movement& movement, int loop = Armature::asMade,
                                          Armature::MovementHandler onMovement = {},
                                          Armature::FrameHandler onFrame = {}, bool noPlay = false);

// Makes an effect that plays the movement, or without one its first movement over and over. With
// `removeAtEnd` it goes when it has played through once, and `onEnd` is called.
std::unique_ptr<Armature> getAnim(std::string_view folder, std::string_view name,
                                  const std::string& movement = {}, bool removeAtEnd = false,
                                  Handler<> onEnd = {}, Armature::FrameHandler onFrame = {});

// Shows a picture at full brightness or, when not `full`, at a third of it; in grey. Both show it
// without its own colour and opacity. A null pointer is passed over.
void whiteSprite(Sprite* sprite, bool full = false);
void graySprite(Sprite* sprite);
// Full brightness for everything that the armature shows.
void whiteArmature(const Armature& armature);

}  // namespace earlier
