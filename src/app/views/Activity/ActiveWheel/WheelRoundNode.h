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

    // Runs to the cell of that id, quickly for the results of several draws, and then shows what was
    // won.
    void playToId(std::int64_t id, bool quickly, AwardList won);
    bool isStartPlay() const { return isStartPlay_; }

protected:
    void onExit() override;

private:
    struct Cell {
        std::int64_t treasureId;
        Node* node;
    };

    void advance();
    void endSpin();

    std::vector<Cell> cellList_;
    Node* highlight_ = nullptr;
    bool isStartPlay_ = false;
    std::size_t currentIndex_ = 0;
    std::size_t targetIndex_ = 0;
    int lapsLeft_ = 0;
    double stepSeconds_ = 0;
    AwardList won_;
};
