#pragma once

#include <array>
#include <string>

#include "engine/scene/ClipNode.h"

class Label;

// The names of a ranking's first three, circling from right to left through a window.
class RankTicker : public ClipNode {
public:
    using Lines = std::array<std::string, 3>;

    explicit RankTicker(const Lines& lines);

    // The lines keep their places; a new width counts from a line's next round on.
    void show(const Lines& lines);

private:
    void move();
    void putBehind(std::size_t line, float xOfTheOneBefore);

    std::array<Label*, 3> labels_{};
};

// The ticker with its caption, on a pane.
RankTicker* addRankTicker(Node* parent, int caption, const RankTicker::Lines& lines, float y);
