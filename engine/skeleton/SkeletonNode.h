#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonData.h"

// What a figure reports: that an animation starts, that another one replaces it, that it
// has come to its end (in a loop, each time), and the events that the artist put into it.
enum class SkeletonEvent { Start, End, Complete, Named };

// A figure of bones and pictures that moves as its artist made it move. It shows nothing
// until it plays an animation or is told to show its set-up pose. Its size is 0: position,
// scale and rotation refer to the point on which the artist built it, and a negative scale
// mirrors it.
//
//     auto* fighter = field->add<SkeletonNode>("res/card/kuang.json", "res/card/kuang.atlas");
//     fighter->listen(SkeletonEvent::Named, [](std::string_view name) { send(name); });
//     double seconds = fighter->play("attack", false);
class SkeletonNode : public Node {
public:
    SkeletonNode(std::string_view skeletonFile, std::string_view atlasFile);

    // Starts an animation from the set-up pose, in place of the one that plays, and gives its
    // length in seconds. One that is not repeated stays at its last moment. An unknown name
    // leaves the set-up pose and gives 0.
    double play(std::string_view animation, bool loop = true);
    // Ends the animation and shows the figure as it was built.
    void showSetupPose();
    // 0 for an unknown animation.
    double length(std::string_view animation) const;
    // The animation that was started last; empty for the set-up pose and before the first.
    std::string_view playing() const {
        return animation_ ? std::string_view(animation_->name) : std::string_view();
    }
    // The skeleton file.
    std::string shownPicture() const override { return file_; }

    // Shows another picture in place of whatever a slot holds, as large as fits into it; for
    // this node only. False when there is no such slot or picture.
    bool setSlotPicture(std::string_view slot, std::string_view picture);

    // One listener for each kind. `name` is that of the event for Named, else that of the
    // animation. It may remove the node or play something else.
    using Listener = std::function<void(std::string_view name)>;
    void listen(SkeletonEvent kind, Listener listener);

protected:
    void step(double seconds) override;
    void draw(Canvas& canvas) override;

private:
    struct SlotPicture {
        int slot;
        FigurePicture picture;
    };

    void report(SkeletonEvent kind, std::string_view name);
    // Reports the events from one moment of the animation up to another, the latter included.
    // False when a listener has started something else.
    bool reportEvents(double after, double until);

    std::string file_;
    std::shared_ptr<const SkeletonData> data_;
    const SkeletonData::Animation* animation_ = nullptr;
    bool shown_ = false;
    bool loop_ = false;
    double time_ = -1;  // -1 before the first step, so that events at 0 are reported too
    unsigned plays_ = 0;
    std::vector<SlotPicture> slotPictures_;
    std::array<Listener, 4> listeners_;
};
