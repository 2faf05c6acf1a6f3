#pragma once

#include <array>
#include <vector>

#include "src/earlier/screens/summon/SummonShow.h"

namespace earlier {

// The results of a ten-summon, revealed slot by slot. A rare pet is handed to s_drawSpecial before
// the next one comes. Once all stand, a tap closes the screen.
class s_drawTen : public SummonShow {
public:
    static constexpr std::string_view className = "s_drawTen";

    // As many drops are shown as there are, up to the twelve slots.
    void setData(std::vector<Drop> drops, int showType = Basic);
    // Shows the current slot and goes on to the next.
    void continueNext();

private:
    void init() override;

    void nextStep();
    void revealSlot();
    bool openSpecialShow();

    std::array<Node*, 12> slots_{};
    Node* prompt_ = nullptr;
    std::vector<Drop> drops_;
    std::size_t current_ = 0;
    bool over_ = false;
};

}  // namespace earlier
