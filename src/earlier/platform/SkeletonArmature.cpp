/*
 * Lets one of the engine's skeletons act as an armature. The armature owns a Figure as its child,
 * which scales time and counts how much of the movement has been played. The skeleton's start,
 * complete and named events are passed on as the armature's movement and frame events, and play()
 * sets the state that those events report.
 */
#include "src/earlier/platform/SkeletonArmature.h"

#include "engine/skeleton/SkeletonNode.h"

namespace earlier {

// A skeleton with a pace of its own.
class SkeletonArmature::Figure : public SkeletonNode {
public:
    using SkeletonNode::SkeletonNode;

    // Played seconds at 60 frames each: 0.5 gives frame 30. The seconds are already scaled, so at
    // double speed that frame comes after a quarter of a second.
    int frame() const { return static_cast<int>(played * 60); }

    float speed = 1;
    double played = 0;

private:
    void step(double seconds) override {
        // Counted before the skeleton steps, so that an event raised during the step reports the
        // new frame.
        played += seconds * speed;
        SkeletonNode::step(seconds * speed);
    }
};

std::unique_ptr<Armature> SkeletonArmature::read(const std::string& file, std::string_view name) {
    const std::string atlas = file.substr(0, file.rfind('.')) + ".atlas";
    if (!loadSkeleton(file, atlas)) return nullptr;
    std::unique_ptr<Armature> armature(new SkeletonArmature(file, atlas));
    armature->setName(std::string(name));
    return armature;
}

SkeletonArmature::SkeletonArmature(const std::string& file, const std::string& atlas)
    : data_(loadSkeleton(file, atlas)), figure_(add<Figure>(file, atlas)) {
    passOnOpacity(true);
    figure_->listen(SkeletonEvent::Start, [this](std::string_view movement) {
        onMovement(*this, MovementEvent::Start, std::string(movement));
    });
    figure_->listen(SkeletonEvent::Complete, [this](std::string_view movement) {
        // Frames count from the start again in each round of a loop.
        figure_->played = 0;
        onMovement(*this, looping_ ? MovementEvent::LoopComplete : MovementEvent::Complete,
                   std::string(movement));
    });
    figure_->listen(SkeletonEvent::Named, [this](std::string_view event) {
        onFrame("root", std::string(event), figure_->frame(), figure_->frame());
    });
}

void SkeletonArmature::play(const std::string& movement, int, int loop) {
    looping_ = loop != 0;
    figure_->played = 0;
    figure_->play(movement, looping_);
}

void SkeletonArmature::play(int movement, int blendFrames, int loop) {
    // A number outside the list is turned into a name, 7 into "7", and left to the other overload,
    // so the list is not read past its end.
    const bool known = movement >= 0 && movement < std::ssize(data_->animations);
    play(known ? data_->animations[movement].name : std::to_string(movement), blendFrames, loop);
}

void SkeletonArmature::setSpeedScale(float factor) {
    figure_->speed = factor;
}

}  // namespace earlier
