#pragma once

#include <array>
#include <cstddef>
#include <span>
#include <vector>

#include "engine/render/Geometry.h"

// Numbers that change over time. Each key holds one or more of them; from one key to the
// next they run straight, jump, or follow a curve.
class Track {
public:
    explicit Track(std::size_t width) : width_(width) {}

    // Keys are added in the order of their times.
    void add(float time, std::span<const float> values);
    // How the way on from a key goes, once the next key is there: at once, or along a curve
    // through its control points, each a time and a value.
    void jump(std::size_t key) { ways_[key] = jumping; }
    void bend(std::size_t key, std::size_t column, std::array<Vec2, 4> control);

    std::size_t width() const { return width_; }
    std::size_t size() const { return times_.size(); }
    float time(std::size_t key) const { return times_[key]; }
    float value(std::size_t key, std::size_t column) const { return values_[key * width_ + column]; }
    float end() const { return times_.empty() ? 0 : times_.back(); }

    // The last key that is not later; size() when there is none.
    std::size_t keyAt(float time) const;
    // Where a number is on its way from a key to the next.
    float between(std::size_t key, std::size_t column, float time, float from, float to) const;
    // The numbers at a time; false, and nothing is written, before the first key.
    bool read(float time, std::span<float> values) const;

private:
    static constexpr int straight = -1;
    static constexpr int jumping = -2;

    std::size_t width_;
    std::vector<float> times_;
    std::vector<float> values_;
    std::vector<int> ways_;     // straight, jumping, or where the curves of a key begin
    std::vector<Vec2> curves_;  // for each column the points between the two keys
};
