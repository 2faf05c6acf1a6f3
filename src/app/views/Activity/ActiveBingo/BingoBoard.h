#pragma once

#include <cstdint>

#include "engine/scene/Node.h"
#include "src/data/activity/BingoModeData.h"

// The bingo board with what stands around it: the picture that the draws uncover, the award at the
// end of each line, and the final award. The covers are the screen's, which lifts them above its
// dim layer.
class BingoBoard : public Node {
public:
    BingoBoard();

    // Of a cell, counted from 1, and of the whole board.
    static Vec2 placeOf(int cell);
    static Vec2 middle();

    void showLineAwards();

private:
    void addFinalAward(const BingoModeData::FinalAward& prize);
    void addLineAward(const BingoModeData::Line& line);
    void claimLine(std::int64_t id);

    Node* lines_ = nullptr;
};
