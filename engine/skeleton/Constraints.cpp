#include "engine/skeleton/Constraints.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float radians = std::numbers::pi_v<float> / 180;
constexpr float tiny = 1e-4f;

Vec2 direction(float degrees) {
    return {std::cos(degrees * radians), std::sin(degrees * radians)};
}

float angleOf(Vec2 way) {
    return std::atan2(way.y, way.x) / radians;
}

float lengthOf(Vec2 way) {
    return std::hypot(way.x, way.y);
}

// The shorter way round.
void turnTowards(float& angle, float wanted, float mix) {
    angle += std::remainder(wanted - angle, 360.0f) * mix;
}

// A bone with a negative scale points backwards, and a sheared one beside its rotation.
void aim(BoneValues& bone, float angle, float mix) {
    turnTowards(bone[Rotation], angle - bone[ShearX] + (bone[ScaleX] < 0 ? 180 : 0), mix);
}

void stretch(BoneValues& bone, float factor, const SkeletonData::Reach& reach) {
    factor = 1 + (factor - 1) * reach.mix;
    bone[ScaleX] *= factor;
    if (reach.stretchesBothWays) bone[ScaleY] *= factor;
}

// A knee snaps when it is straightened at an even pace. A soft limb falls behind its target
// from `softness` before its full length on, and is straight as far beyond it.
float softened(float distance, float fullLength, float softness) {
    float over = distance - (fullLength - softness);
    if (softness < tiny || over <= 0) return distance;
    float left = 1 - std::min(1.0f, over / (2 * softness));
    return fullLength - softness * left * left;
}

}  // namespace

Transform axesOf(const BoneValues& values, float rotation) {
    Vec2 x = direction(rotation + values[ShearX]) * values[ScaleX];
    Vec2 y = direction(rotation + 90 + values[ShearY]) * values[ScaleY];
    return {x.x, x.y, y.x, y.y, 0, 0};
}

BoneValues valuesOf(const Transform& transform) {
    Vec2 x = {transform.a, transform.b};
    Vec2 y = {transform.c, transform.d};
    float shear = std::remainder(angleOf(y) - angleOf(x) - 90, 360.0f);
    return {angleOf(x), transform.tx, transform.ty, lengthOf(x), lengthOf(y), 0, shear};
}

void pointAt(BoneValues& bone, float length, Vec2 target, const SkeletonData::Reach& reach) {
    aim(bone, angleOf(target), reach.mix);
    float own = length * std::abs(bone[ScaleX]);
    if (own < tiny) return;
    float factor = lengthOf(target) / own;
    if (factor > 1 ? reach.stretches : reach.shrinks) stretch(bone, factor, reach);
}

void reachFor(BoneValues& upper, BoneValues& lower, float length, Vec2 target,
              const SkeletonData::Reach& reach) {
    // Where the limb ends while the upper bone is not turned.
    Transform unturned = axesOf(upper, 0);
    Vec2 joint = {lower[X], lower[Y]};
    float lowerLength = length * std::abs(lower[ScaleX]);
    auto end = [&](float angle) { return unturned.apply(joint + direction(angle) * lowerLength); };

    float straight = angleOf(joint);
    float fullLength = lengthOf(end(straight));
    float distance = softened(lengthOf(target), fullLength, reach.softness * std::abs(upper[ScaleX]));

    // The more the joint is bent, the nearer the end. Halving finds the angle also where an
    // uneven scale leads the end round an ellipse.
    float side = reach.bendsLeft == (unturned.determinant() >= 0) ? 1.0f : -1.0f;
    float least = 0, most = distance < fullLength ? 180.0f : 0.0f;
    while (most - least > 0.005f) {
        float middle = (least + most) / 2;
        (lengthOf(end(straight + side * middle)) > distance ? least : most) = middle;
    }
    float angle = straight + side * least;

    aim(lower, angle, reach.mix);
    turnTowards(upper[Rotation], angleOf(target) - angleOf(end(angle)), reach.mix);
    if (reach.stretches && fullLength > tiny && distance > fullLength)
        stretch(upper, distance / fullLength, reach);
}

void follow(BoneValues& bone, const BoneValues& wanted, const SkeletonData::Follow& rule) {
    for (std::size_t i = 0; i < bone.size(); ++i) {
        float mix = rule.mixes[i];
        if (rule.adds && (i == ScaleX || i == ScaleY))
            bone[i] *= 1 + (wanted[i] - 1) * mix;
        else if (rule.adds)
            bone[i] += wanted[i] * mix;
        else if (i == Rotation || i == ShearY)
            turnTowards(bone[i], wanted[i], mix);
        else
            bone[i] += (wanted[i] - bone[i]) * mix;
    }
}
