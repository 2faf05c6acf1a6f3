/*
 * Plays one animation of a shared figure, tells listeners about its course and draws the resulting
 * pose. Starting an animation resets the clock, each step moves it on and reports the events it
 * passed, and drawing poses the figure at that time and batches its triangles. Listeners may call
 * back into the node, so plays_ rises with each change of animation and is compared before work
 * goes on after a report. The pose and the pen are static and refilled by each draw, so two draws
 * must not overlap.
 */
#include "engine/skeleton/SkeletonNode.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/data/Guard.h"
#include "engine/data/Log.h"
#include "engine/render/Canvas.h"
#include "engine/render/Pictures.h"
#include "engine/skeleton/SkeletonPose.h"

namespace {

std::uint8_t toByte(float part) {
    return static_cast<std::uint8_t>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
}

Color product(const Color4& a, const Color4& b) {
    return {toByte(a[0] * b[0]), toByte(a[1] * b[1]), toByte(a[2] * b[2]), toByte(a[3] * b[3])};
}

// Collects the triangles of a figure, and sends together what shares texture and blending.
// Like the pose, one serves all figures.
class Pen {
public:
    void begin(Canvas& canvas) { canvas_ = &canvas; }

    void rectangle(const FigurePicture& picture, const Transform& place, Color color, Blend blend) {
        // Must come before the corners: it may send what is held, and it sets first_, to which the
        // indices are added.
        start(picture, blend, 4);
        const Rect& part = picture.visible;
        for (Vec2 corner :
             {Vec2{part.x, part.y}, Vec2{part.x + part.width, part.y},
              Vec2{part.x + part.width, part.y + part.height}, Vec2{part.x, part.y + part.height}})
            add(place.apply(corner), picture.toTexture.apply(corner), color);
        for (std::uint16_t index : {0, 1, 2, 0, 2, 3})
            indices_.push_back(static_cast<std::uint16_t>(first_ + index));
    }

    void mesh(const Mesh& mesh, const FigurePicture& picture, const std::vector<Vec2>& corners, Color color,
              Blend blend) {
        start(picture, blend, corners.size());
        for (std::size_t i = 0; i < corners.size(); ++i)
            add(corners[i], picture.toTexture.apply(mesh.inPicture[i]), color);
        for (std::uint16_t index : mesh.indices)
            indices_.push_back(static_cast<std::uint16_t>(first_ + index));
    }

    void send() {
        if (!indices_.empty()) {
            canvas_->setBlend(blend_);
            canvas_->triangles(texture_, vertices_, indices_);
            // Blending goes back to Normal so that whatever draws next on the canvas does not
            // inherit it.
            canvas_->setBlend(Blend::Normal);
        }
        vertices_.clear();
        indices_.clear();
    }

private:
    void start(const FigurePicture& picture, Blend blend, std::size_t corners) {
        constexpr std::size_t most = 65535;
        // Indices have 16 bits, so a batch is sent before it would grow past 65535 corners: with
        // 65533 held, four more force a send and start again at 0.
        if (picture.texture.get() != texture_ || blend != blend_ || vertices_.size() + corners > most) send();
        texture_ = picture.texture.get();
        blend_ = blend;
        first_ = vertices_.size();
    }

    void add(Vec2 place, Vec2 inTexture, Color color) {
        vertices_.push_back({place.x, place.y, inTexture.x, inTexture.y, color});
    }

    Canvas* canvas_ = nullptr;
    const Texture* texture_ = nullptr;
    Blend blend_ = Blend::Normal;
    std::size_t first_ = 0;
    std::vector<Vertex> vertices_;
    std::vector<std::uint16_t> indices_;
};

// From a picture to the part of a rectangle that it fills without being distorted.
Transform fitted(const Size& picture, const Size& rectangle) {
    // A picture of 100 by 50 in a square of 100 gets scale 1, fills 1 by 0.5 of it and is moved up
    // by 0.25 to the middle.
    float scale =
        std::min(std::abs(rectangle.width) / picture.width, std::abs(rectangle.height) / picture.height);
    float x = picture.width * scale / std::abs(rectangle.width);
    float y = picture.height * scale / std::abs(rectangle.height);
    return {x, 0, 0, y, (1 - x) / 2, (1 - y) / 2};
}

}  // namespace

SkeletonNode::SkeletonNode(std::string_view skeletonFile, std::string_view atlasFile)
    : file_(skeletonFile), data_(loadSkeleton(skeletonFile, atlasFile)) {}

double SkeletonNode::play(std::string_view name, bool loop) {
    if (!data_) return 0;
    const SkeletonData::Animation* before = animation_;
    unsigned play = ++plays_;
    animation_ = data_->findAnimation(name);
    shown_ = true;
    loop_ = loop;
    // Below 0, so that the first step also reports events at time 0, which must be later than the
    // last time.
    time_ = -1;
    setStepping(animation_ != nullptr);
    double seconds = animation_ ? animation_->seconds : 0;
    if (!animation_) logLine("No animation " + std::string(name));
    // The new state is complete by now, so a listener of End may call play itself; plays_ then
    // differs and this Start is left out.
    if (before) report(SkeletonEvent::End, before->name);
    if (animation_ && play == plays_) report(SkeletonEvent::Start, animation_->name);
    return seconds;
}

void SkeletonNode::showSetupPose() {
    const SkeletonData::Animation* before = std::exchange(animation_, nullptr);
    // Tells a play or step that is still reporting further up the call that its animation is gone.
    ++plays_;
    shown_ = true;
    setStepping(false);
    if (before) report(SkeletonEvent::End, before->name);
}

double SkeletonNode::length(std::string_view name) const {
    const SkeletonData::Animation* animation = data_ ? data_->findAnimation(name) : nullptr;
    return animation ? animation->seconds : 0;
}

bool SkeletonNode::setSlotPicture(std::string_view slotName, std::string_view pictureName) {
    int slot = data_ ? data_->findSlot(slotName) : -1;
    Picture picture = slot < 0 ? Picture() : findPicture(pictureName);
    // An unknown slot or picture leaves an earlier replacement in place.
    if (!picture) return false;
    std::erase_if(slotPictures_, [slot](const SlotPicture& each) { return each.slot == slot; });
    slotPictures_.push_back({slot, FigurePicture::from(picture)});
    return true;
}

void SkeletonNode::listen(SkeletonEvent kind, Listener listener) {
    listeners_[static_cast<std::size_t>(kind)] = std::move(listener);
}

void SkeletonNode::report(SkeletonEvent kind, std::string_view name) {
    // A copy, since the listener may replace itself. One that removes the figure hears no more.
    Listener call = listeners_[static_cast<std::size_t>(kind)];
    if (call && !life().expired()) guarded("a figure's listener", [&] { call(name); });
}

// Reports what lies later than `after` and up to `until` inclusive, so that adjoining steps
// neither repeat nor miss an event. False means that a listener changed the animation, and the
// caller must stop.
bool SkeletonNode::reportEvents(double after, double until) {
    unsigned play = plays_;
    const auto& events = animation_->events;
    for (std::size_t i = 0; i < events.size() && play == plays_; ++i) {
        if (events[i].time > after && events[i].time <= until) report(SkeletonEvent::Named, events[i].name);
    }
    return play == plays_;
}

void SkeletonNode::step(double seconds) {
    if (!animation_) return;
    double length = animation_->seconds;
    double before = time_;
    time_ = std::max(time_, 0.0) + seconds;
    if (time_ < length) {
        reportEvents(before, time_);
        return;
    }

    // The end is reached: the rest of the events, and in a loop those of the next round. Of
    // rounds that passed within one step only the last counts.
    unsigned play = plays_;
    // An animation of length 0 cannot loop, since fmod by 0 gives no number.
    bool goesOn = loop_ && length > 0;
    if (!reportEvents(before, length)) return;
    // With length 2, a looping step from 1.9 to 2.2 reports events up to 2, then Complete, then
    // those from 0 to 0.2.
    time_ = goesOn ? std::fmod(time_, length) : length;
    // Done before Complete is reported, so that a listener that starts another animation is not
    // stopped again.
    if (!goesOn) setStepping(false);
    report(SkeletonEvent::Complete, animation_->name);
    if (goesOn && play == plays_) reportEvents(-1, time_);
}

void SkeletonNode::draw(Canvas& canvas) {
    if (!data_ || !shown_ || canvas.tint().a == 0) return;
    static SkeletonPose pose;
    static Pen pen;
    // The -1 of an animation that has not stepped yet is drawn as time 0.
    pose.take(*data_, animation_, static_cast<float>(std::max(time_, 0.0)));
    pen.begin(canvas);
    for (int index : pose.order()) {
        const SkeletonPose::Slot& shown = pose.slot(index);
        if (shown.attachment < 0) continue;
        const Attachment* attachment = data_->skins.front().find(index, shown.attachment);
        if (!attachment) continue;
        Color color = product(shown.color, attachment->color);
        if (color.a == 0) continue;

        const SkeletonData::Slot& slot = data_->slots[static_cast<std::size_t>(index)];
        auto own = std::find_if(slotPictures_.begin(), slotPictures_.end(),
                                [index](const SlotPicture& each) { return each.slot == index; });
        const FigurePicture& picture = own == slotPictures_.end() ? *attachment->picture : own->picture;
        // Without a texture the canvas would draw white boxes.
        if (!picture.texture) continue;
        if (attachment->mesh) {
            pen.mesh(*attachment->mesh, picture, pose.corners(*attachment, index, slot.bone), color,
                     slot.blend);
        } else {
            Transform place = pose.bone(slot.bone) * attachment->place;
            // The right-hand transform applies first: the picture is fitted into the rectangle
            // before the rectangle goes to the bone.
            if (own != slotPictures_.end()) place = place * fitted(picture.size, attachment->size);
            pen.rectangle(picture, place, color, slot.blend);
        }
    }
    // The pen outlives this call and keeps raw pointers to the canvas and texture, so no triangles
    // may stay in it.
    pen.send();
}
