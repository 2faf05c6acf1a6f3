#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class BoxLabel;
class UIButton;

// A number between the buttons "-10", minus, plus and "+10", 400 points wide around its place. It
// goes down to 1 and up to its most; where that is 0 it stays at 0.
//
//     count_ = add<CountStepper>(held, [this] { showTotal(); });
//     count_->showTens(held >= 10);
class CountStepper : public Node {
public:
    // The call runs after each change by a button.
    explicit CountStepper(std::int64_t most, Handler<> changed = {});

    std::int64_t count() const { return count_; }
    // Kept within the bounds.
    void setCount(std::int64_t count);
    // When the player has more or less than before. The count stays, within the bounds.
    void setMost(std::int64_t most);
    void showTens(bool on) { tens_->setVisible(on); }

private:
    std::int64_t most_ = 0;
    std::int64_t count_ = 0;
    BoxLabel* number_;
    Node* tens_;
    std::vector<std::pair<UIButton*, int>> steps_;  // closed at the ends
};
