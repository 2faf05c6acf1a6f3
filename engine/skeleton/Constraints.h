#pragma once

#include "engine/skeleton/SkeletonData.h"

// The geometry of bones that are moved by rules instead of keys. All of it works on a bone's
// own values, in the space that its parent gives it.

// The axes of a bone in its parent, and the values that give these axes and this place. A
// mirrored bone comes out as one that is sheared by a half turn.
Transform axesOf(const BoneValues& values, float rotation);
BoneValues valuesOf(const Transform& transform);

// Turns a bone of this length towards a target, which is given from the bone's root.
void pointAt(BoneValues& bone, float length, Vec2 target, const SkeletonData::Reach& reach);

// Bends a limb of two bones so that the end of the lower one, of this length, lies on the
// target, or as near to it as it gets. The target is given from the upper bone's root.
void reachFor(BoneValues& upper, BoneValues& lower, float length, Vec2 target,
              const SkeletonData::Reach& reach);

// Moves each of a bone's values towards the wanted one, or by it, as far as its mix says.
void follow(BoneValues& bone, const BoneValues& wanted, const SkeletonData::Follow& rule);
