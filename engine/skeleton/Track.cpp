/*
 * Keeps keyed numbers in parallel arrays that add grows together, and works out what they are
 * between keys. bend turns a key's way into an offset into a shared pool of curve points. read
 * finds the key for a time, then lets between follow that way for each column.
 */
#include "engine/skeleton/Track.h"

#include <algorithm>

namespace {
// A curve is played as ten straight pieces, which nobody can tell from the curve.
constexpr std::size_t pieces = 10;
// The two ends are the keys themselves, so only the inner points are stored.
constexpr std::size_t pointCount = pieces - 1;
}  // namespace

void Track::add(float time, std::span<const float> values) {
    times_.push_back(time);
    values_.insert(values_.end(), values.begin(), values.end());
    ways_.push_back(straight);
}

void Track::bend(std::size_t key, std::size_t column, std::array<Vec2, 4> control) {
    // The first bend of a key reserves room for all its columns at once; with a width of 2 that is
    // 18 points.
    if (ways_[key] < 0) {
        ways_[key] = static_cast<int>(curves_.size());
        curves_.resize(curves_.size() + width_ * pointCount);
    }
    auto [from, first, second, to] = control;
    // Time must not run back.
    first.x = std::clamp(first.x, from.x, to.x);
    second.x = std::clamp(second.x, from.x, to.x);
    Vec2* point = &curves_[static_cast<std::size_t>(ways_[key]) + column * pointCount];
    for (std::size_t i = 1; i < pieces; ++i) {
        float t = static_cast<float>(i) / pieces;
        float s = 1 - t;
        *point++ = from * (s * s * s) + first * (3 * s * s * t) + second * (3 * s * t * t) + to * (t * t * t);
    }
}

std::size_t Track::keyAt(float time) const {
    // Finds the first key strictly later and steps back one: with keys at 0, 1 and 2, time 1 gives
    // key 1. Of keys with equal times the last one counts.
    auto later = std::upper_bound(times_.begin(), times_.end(), time);
    return later == times_.begin() ? size() : static_cast<std::size_t>(later - times_.begin()) - 1;
}

float Track::between(std::size_t key, std::size_t column, float time, float from, float to) const {
    int way = ways_[key];
    if (way == jumping) return from;
    Vec2 start = {times_[key], from};
    Vec2 end = {times_[key + 1], to};
    if (way >= 0) {
        const Vec2* point = &curves_[static_cast<std::size_t>(way) + column * pointCount];
        const Vec2* last = point + pointCount;
        while (point != last && point->x <= time) start = *point++;
        if (point != last) end = *point;
    }
    float length = end.x - start.x;
    // Two points at the same time would divide by zero, so the later value is taken.
    return length > 0 ? start.y + (end.y - start.y) * (time - start.x) / length : end.y;
}

bool Track::read(float time, std::span<float> values) const {
    std::size_t key = keyAt(time);
    if (key == size()) return false;
    // Nothing follows the last key, so its values hold from then on.
    bool isLast = key + 1 == size();
    for (std::size_t i = 0; i < width_; ++i)
        values[i] = isLast ? value(key, i) : between(key, i, time, value(key, i), value(key + 1, i));
    return true;
}
