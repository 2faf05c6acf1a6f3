/*
 * Computes one moment of a figure. take copies the set-up values, lays the animation's keys over
 * them, places the bones, lets the constraints correct them and then orders the slots. Constraints
 * change values_, the numbers of a bone relative to its parent, and placeBones then derives
 * bones_, the places in the figure's space, again. corners uses those bones later, with the
 * animation and time that take has stored, so take must come first and the animation must still
 * exist.
 */
#include "engine/skeleton/SkeletonPose.h"

#include <algorithm>
#include <cmath>

#include "engine/skeleton/Constraints.h"

namespace {

using Animation = SkeletonData::Animation;

using Inherit = SkeletonData::Inherit;

float length(Vec2 way) {
    return std::hypot(way.x, way.y);
}

// What the parent does to the axes of a child that takes its scale, but not its rotation.
Transform scaleOf(const Transform& parent) {
    // The parent's x axis gives one stretch, the area divided by it the stretch across; the
    // absolute value drops a mirroring. A parent turned by 90 degrees with scales 2 and 3 gives 2
    // and 3 here, so the child grows by 3 along the figure's x and by 2 along its y.
    Vec2 x = {parent.a, parent.b};
    float stretch = length(x);
    if (stretch < 1e-5f) return {0, 0, 0, 0, 0, 0};
    Vec2 u = x * (1 / stretch);
    float other = std::abs(parent.determinant()) / stretch;
    // Turned so that the parent's axis lies level, stretched, and turned back.
    Transform turn = {u.x, u.y, -u.y, u.x, 0, 0};
    Transform back = {u.x, -u.y, u.y, u.x, 0, 0};
    return turn * Transform{stretch, 0, 0, other, 0, 0} * back;
}

// The direction that the parent gives a child that takes its rotation, but not its scale.
Transform turnOf(const Transform& parent, float rotation, bool mirrors) {
    // The rotation goes through the parent before the length is taken off, so an uneven scale
    // still bends the direction: 45 degrees under the scales 2 and 1 come out as about 26.6.
    // Setting the second axis at a right angle drops any shear.
    Transform turned = parent * axesOf({0, 0, 0, 1, 1, 0, 0}, rotation);
    Vec2 x = {turned.a, turned.b};
    float size = length(x);
    if (size > 1e-5f) x = x * (1 / size);
    float side = mirrors && parent.determinant() < 0 ? -1.0f : 1.0f;
    return {x.x, x.y, -x.y * side, x.x * side, 0, 0};
}

void readKeys(SkeletonData::Reach& reach, const Animation::ConstraintTrack& keys, float time) {
    std::array<float, 2> now{};
    // Without a value for this time the rule keeps its set-up numbers. The bend is not blended; it
    // is that of the key in force.
    if (!keys.track.read(time, now)) return;
    reach.mix = now[0];
    reach.softness = now[1];
    reach.bendsLeft = keys.bendsLeft[keys.track.keyAt(time)];
}

void readKeys(SkeletonData::Follow& rule, const Animation::ConstraintTrack& keys, float time) {
    std::array<float, 6> now{};
    if (keys.track.read(time, now)) rule.mixes = {now[0], now[1], now[2], now[3], now[4], 0, now[5]};
}

bool isFlat(const Transform& space) {
    // Put as a negation so that a determinant that is not a number counts as flat too.
    return !(std::abs(space.determinant()) > 1e-8f);
}

template <class Keys, class Time>
auto lastBefore(const Keys& keys, float now, Time time) {
    // The keys must be sorted by time. With keys at 0, 0.5 and 1, the moment 0.7 gives the one at
    // 0.5; before the first key the result is null.
    auto later = std::upper_bound(keys.begin(), keys.end(), now,
                                  [time](float wanted, const auto& key) { return wanted < time(key); });
    return later == keys.begin() ? nullptr : &*std::prev(later);
}

}  // namespace

void SkeletonPose::take(const SkeletonData& data, const Animation* animation, float time) {
    animation_ = animation;
    time_ = time;
    values_.clear();
    for (const auto& bone : data.bones) values_.push_back(bone.values);
    slots_.clear();
    for (const auto& slot : data.slots) slots_.push_back({slot.attachment, slot.color});

    if (animation) {
        std::array<float, 4> now{};
        for (const auto& each : animation->bones) {
            if (!each.track.read(time, now)) continue;
            float* value =
                &values_[static_cast<std::size_t>(each.bone)][static_cast<std::size_t>(each.first)];
            // Scales multiply the set-up value, other numbers are added to it: a scale of 2 with a
            // key of 1.5 gives 3, a rotation of 30 with 15 gives 45. The first number decides for
            // the whole track.
            bool isScale = each.first == ScaleX || each.first == ScaleY;
            for (std::size_t i = 0; i < each.track.width(); ++i)
                value[i] = isScale ? value[i] * now[i] : value[i] + now[i];
        }
        for (const auto& each : animation->colors) {
            if (!each.track.read(time, now)) continue;
            Color4& color = slots_[static_cast<std::size_t>(each.slot)].color;
            std::copy_n(now.begin(), each.track.width(), color.begin() + each.first);
        }
        for (const auto& each : animation->pictures) {
            const auto* key = lastBefore(each.keys, time, [](const auto& entry) { return entry.first; });
            if (key) slots_[static_cast<std::size_t>(each.slot)].attachment = key->second;
        }
    }
    bones_.resize(data.bones.size());
    placeBones(data, 0);
    constrain(data);
    orderSlots(data);
}

// Goes through the list once, so a parent must stand before its children, as readBones ensures.
// Starting at a changed bone is enough, since no earlier bone can hang on it.
void SkeletonPose::placeBones(const SkeletonData& data, std::size_t first) {
    for (std::size_t i = first; i < data.bones.size(); ++i) {
        const SkeletonData::Bone& bone = data.bones[i];
        const auto& values = values_[i];
        Transform parent;
        if (bone.parent >= 0) parent = bones_[static_cast<std::size_t>(bone.parent)];
        // A bone's root follows the whole parent, whatever the bone inherits. Only then is the
        // parent's place cleared, so that the products below deal with axes alone.
        Vec2 place = parent.apply({values[X], values[Y]});
        parent.tx = parent.ty = 0;

        Transform own;
        switch (bone.inherit) {
            case Inherit::All:
                own = parent * axesOf(values, values[Rotation]);
                break;
            case Inherit::Nothing:
                own = axesOf(values, values[Rotation]);
                break;
            case Inherit::NoRotation:
                own = scaleOf(parent) * axesOf(values, values[Rotation]);
                break;
            case Inherit::NoScale:
            case Inherit::NoScaleOrMirror:
                // turnOf has already used the rotation; the 0 keeps it from counting twice.
                own = turnOf(parent, values[Rotation], bone.inherit == Inherit::NoScale) * axesOf(values, 0);
                break;
        }
        own.tx = place.x;
        own.ty = place.y;
        bones_[i] = own;
    }
}

// What the parent makes of a bone's axes, with the bone's root as its origin.
Transform SkeletonPose::spaceOf(const SkeletonData& data, std::size_t index) const {
    const SkeletonData::Bone& own = data.bones[index];
    Transform space;
    if (own.parent >= 0 && own.inherit != Inherit::Nothing) space = bone(own.parent);
    if (own.inherit == Inherit::NoRotation) space = scaleOf(space);
    if (own.inherit == Inherit::NoScale || own.inherit == Inherit::NoScaleOrMirror)
        space = turnOf(space, 0, own.inherit == Inherit::NoScale);
    space.tx = bones_[index].tx;
    space.ty = bones_[index].ty;
    return space;
}

// Each constraint changes the values of its bones, so the next one builds on it.
void SkeletonPose::constrain(const SkeletonData& data) {
    for (std::size_t i = 0; i < data.constraints.size(); ++i) {
        // rule is a copy, so the keys change it for this moment only and the shared data stays as
        // it was read. Its type picks the fitting readKeys and apply.
        auto applyAsKeyed = [&](auto rule) {
            if (animation_) {
                for (const auto& keys : animation_->constraints)
                    if (keys.constraint == static_cast<int>(i)) readKeys(rule, keys, time_);
            }
            apply(data, data.constraints[i], rule);
        };
        std::visit(applyAsKeyed, data.constraints[i].rule);
    }
}

void SkeletonPose::apply(const SkeletonData& data, const SkeletonData::Constraint& constraint,
                         SkeletonData::Reach reach) {
    auto upper = static_cast<std::size_t>(constraint.bones.front());
    auto lower = static_cast<std::size_t>(constraint.bones.back());
    Transform space = spaceOf(data, upper);
    if (reach.mix == 0 || isFlat(space)) return;
    Vec2 target = space.inverse().apply(bone(constraint.target).apply({}));
    if (upper == lower)
        pointAt(values_[upper], data.bones[upper].length, target, reach);
    else
        reachFor(values_[upper], values_[lower], data.bones[lower].length, target, reach);
    placeBones(data, upper);
}

void SkeletonPose::apply(const SkeletonData& data, const SkeletonData::Constraint& constraint,
                         SkeletonData::Follow rule) {
    if (rule.mixes == BoneValues{}) return;
    const Transform target = bone(constraint.target);
    BoneValues wanted = values_[static_cast<std::size_t>(constraint.target)];
    if (!rule.inOwnValues) {
        // The offsets are meant as the target sees them.
        wanted = valuesOf(target);
        // Subtracting the target's own place leaves the bare direction: under a target turned by
        // 90 degrees, (10, 0) becomes (0, 10).
        Vec2 way = target.apply({rule.offsets[X], rule.offsets[Y]}) - target.apply({});
        rule.offsets[X] = way.x;
        rule.offsets[Y] = way.y;
        if (target.determinant() < 0) rule.offsets[Rotation] *= -1, rule.offsets[ShearY] *= -1;
    }
    // Settled before the loop: placing a bone can move a target that hangs on it, yet the bones
    // still follow the target as it was.
    for (std::size_t i = 0; i < wanted.size(); ++i) wanted[i] += rule.offsets[i];

    for (int each : constraint.bones) {
        auto index = static_cast<std::size_t>(each);
        if (rule.inOwnValues) {
            follow(values_[index], wanted, rule);
        } else {
            int parentIndex = data.bones[index].parent;
            Transform parent = parentIndex < 0 ? Transform{} : bone(parentIndex);
            Transform space = spaceOf(data, index);
            if (isFlat(space) || isFlat(parent)) continue;
            BoneValues inFigure = valuesOf(bones_[index]);
            follow(inFigure, wanted, rule);
            // placeBones puts the root through the whole parent but the axes through spaceOf, so
            // each goes back by its own inverse. X and Y are set last because space starts at the
            // bone's root, not at the parent's.
            Vec2 place = parent.inverse().apply({inFigure[X], inFigure[Y]});
            values_[index] = valuesOf(space.inverse() * axesOf(inFigure, inFigure[Rotation]));
            values_[index][X] = place.x;
            values_[index][Y] = place.y;
        }
        // Done inside the loop so that a later bone that hangs on this one sees its new parent.
        placeBones(data, index);
    }
}

void SkeletonPose::orderSlots(const SkeletonData& data) {
    int count = static_cast<int>(data.slots.size());
    order_.assign(data.slots.size(), -1);
    const Animation::OrderKey* key =
        animation_ ? lastBefore(animation_->orders, time_, [](const auto& each) { return each.time; })
                   : nullptr;
    moved_.assign(data.slots.size(), 0);
    if (key) {
        for (auto [slot, place] : key->moves) {
            int& there = order_[static_cast<std::size_t>(place)];
            char& isMoved = moved_[static_cast<std::size_t>(slot)];
            // The first move wins when two name the same slot or place. So as many places are
            // filled as slots are moved, and the rest fit exactly: with slot 3 of four moved to
            // place 0, the order is 3, 0, 1, 2.
            if (there >= 0 || isMoved) continue;
            there = slot;
            isMoved = 1;
        }
    }
    // All others keep their order in the places that are left.
    int next = 0;
    for (int& place : order_) {
        if (place >= 0) continue;
        while (next < count && moved_[static_cast<std::size_t>(next)]) ++next;
        place = next++;
    }
}

void SkeletonPose::readShape(const Attachment& mesh, int slot) {
    shape_.assign(mesh.mesh->holds.size() * 2, 0);
    if (!animation_) return;
    for (const Animation::ShapeTrack& each : animation_->shapes) {
        // A copy that follows its source carries the source's shape, and so finds the same track
        // in the same slot.
        if (each.slot != slot || each.attachment != mesh.shape) continue;
        std::size_t key = each.track.keyAt(time_);
        if (key == each.track.size()) return;
        auto add = [this](const Animation::ShapeTrack::Key& moved, float part) {
            // A key holds only a run of numbers from first on, and two keys may hold different
            // runs, so each adds its own part. A quarter of the way from 6 to 10 gives 4.5 + 2.5 =
            // 7.
            for (std::size_t i = 0; i < moved.numbers.size(); ++i)
                shape_[moved.first + i] += moved.numbers[i] * part;
        };
        bool isLast = key + 1 == each.track.size();
        float way = isLast ? 0 : each.track.between(key, 0, time_, 0, 1);
        add(each.keys[key], 1 - way);
        if (!isLast) add(each.keys[key + 1], way);
        return;
    }
}

const std::vector<Vec2>& SkeletonPose::corners(const Attachment& attachment, int slot, int slotBone) {
    const Mesh& mesh = *attachment.mesh;
    readShape(attachment, slot);
    corners_.clear();
    std::size_t hold = 0;
    for (std::size_t end : mesh.holdEnds) {
        Vec2 corner;
        for (; hold < end; ++hold) {
            const Mesh::Hold& each = mesh.holds[hold];
            Vec2 place = each.place + Vec2{shape_[hold * 2], shape_[hold * 2 + 1]};
            // The shift is added before the bone turns the place, and weights are used as they
            // stand: holds that land at x 10 and 20 with weights 0.75 and 0.25 give 12.5.
            corner = corner + bone(each.bone < 0 ? slotBone : each.bone).apply(place) * each.weight;
        }
        corners_.push_back(corner);
    }
    return corners_;
}
