#pragma once

#include <array>
#include <optional>

#include "engine/scene/ClipNode.h"
#include "src/common/Handler.h"

class Sprite;

// One reel of the lucky cat's counter. It rolls upwards a whole digit at a time, and counts steps
// instead of seconds, so it stops on the digit asked for at any frame rate.
class ActiveLuckyCatNumNode : public ClipNode {
public:
    explicit ActiveLuckyCatNumNode(int digit);

    // Spins until it is told to stop.
    void fastUpdate();
    // Ends the step that it is in, and rolls to the digit in six more.
    void update2Num(int digit, Handler<> stopped = {});

private:
    void roll();
    void showDigits();

    Node* strip_;
    std::array<Sprite*, 3> cells_{};  // from the top: the digit before, this one, the next
    int digit_;
    bool isSpinning_ = false;
    bool isInStep_ = false;
    std::optional<int> target_;
    int stepsLeft_ = 0;
    Handler<> stopped_;
};
