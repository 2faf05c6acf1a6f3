#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Node.h"
#include "src/data/activity/WheelModeData.h"

// The wheel's ring of awards around its own origin, with the light that runs along it. While it spins
// no touch reaches the screens.
class WheelRoundNode : public Node {
public:
    explicit WheelRoundNode(const Array<WheelModeData::Cell>& awards);

    // For the next spin: at the speed 1 the light stays 0.2 seconds on each cell, and it passes the
    // first cell once for each lap.
    void setPlaySpeed(double speed, AwardList awards, int laps);
    // Runs to the cell of that id, and then shows the awards.
    void playToId(std::int64_t id);
    bool isStartPlay() const { return isStartPlay_; }

protected:
    void onExit() override;

private:
    struct Cell {
        std::int64_t treasureId;
        Node* node;
    };

    void onUpdate();
    void endSpin();

    std::vector<Cell> cellList_;
    Node* highlight_ = nullptr;
    bool isStartPlay_ = false;
    std::size_t currentIndex_ = 0;
    std::size_t targetIndex_ = 0;
    int needRoundNum_ = 1;  // laps to run
    int currentRoundNum_ = 0;
    double currentSpeed_ = 5;
    AwardList allAwardsArr_;
};
