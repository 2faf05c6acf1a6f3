#pragma once

#include <array>
#include <cstdint>

#include "src/display/View.h"

class EquipTab;

// The window in which one owned piece of equipment grows: by level, by evolution and by awakening,
// a tab each. An exclusive piece only evolves.
//
// It is opened with a place, 0 to 7, of the chosen team position, or with a list whose first entry
// is a piece's unique id. It closes when something else is worn, and when its piece is gone.
class EquipView : public View {
public:
    explicit EquipView(const ViewData& data);

protected:
    void onEnter() override { closeWithoutPiece(); }

private:
    enum Page { Level, Evolution, Awakening };

    void addOrdinaryTabs();
    void addExclusiveTabs();
    // False, with a tip, while the player's level is too low for the page.
    bool upShow(Page page);
    void closeWithoutPiece();

    std::int64_t shown_;  // the piece's unique id; the level tab's arrows change it
    std::array<EquipTab*, 3> pages_{};
};
