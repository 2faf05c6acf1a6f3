#pragma once

#include <vector>

#include "engine/skeleton/SkeletonData.h"

// A figure at one moment of an animation: where its bones are and what its slots show. It
// depends on nothing but the figure and the time, so one pose can serve all figures, one
// after the other, without making new lists each time.
class SkeletonPose {
public:
    struct Slot {
        int attachment;  // its name's number, -1 for none
        Color4 color;
    };

    // The set-up pose when there is no animation.
    void take(const SkeletonData& data, const SkeletonData::Animation* animation, float time);

    const Transform& bone(int index) const { return bones_[static_cast<std::size_t>(index)]; }
    const Slot& slot(int index) const { return slots_[static_cast<std::size_t>(index)]; }
    // The slots from back to front.
    const std::vector<int>& order() const { return order_; }

    // Where the corners of a mesh are that a slot on this bone shows, in the figure's space.
    // Holds until the next call.
    const std::vector<Vec2>& corners(const Attachment& mesh, int slot, int slotBone);

private:
    void placeBones(const SkeletonData& data, std::size_t first);
    Transform spaceOf(const SkeletonData& data, std::size_t bone) const;
    void constrain(const SkeletonData& data);
    void apply(const SkeletonData& data, const SkeletonData::Constraint& constraint,
               SkeletonData::Reach reach);
    void apply(const SkeletonData& data, const SkeletonData::Constraint& constraint,
               SkeletonData::Follow rule);
    void orderSlots(const SkeletonData& data);
    void readShape(const Attachment& mesh, int slot);

    const SkeletonData::Animation* animation_ = nullptr;
    float time_ = 0;
    std::vector<BoneValues> values_;
    std::vector<Transform> bones_;
    std::vector<Slot> slots_;
    std::vector<int> order_;
    std::vector<char> moved_;
    std::vector<float> shape_;  // by how much the holds of a mesh are moved
    std::vector<Vec2> corners_;
};
