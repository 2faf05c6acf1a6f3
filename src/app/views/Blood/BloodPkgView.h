#pragma once

#include <cstdint>
#include <map>
#include <set>

#include "src/common/Array.h"
#include "src/display/View.h"

class Label;
class PriceLine;
class ScrollCellTable;
class UIButton;

// The seals that nobody wears. Those that the player ticks, one by one or a whole grade at once,
// are sold for seal coins.
class BloodPkgView : public View {
public:
    BloodPkgView();

private:
    // Builds the list anew, with nothing ticked.
    void showList();
    void createCell(Node* cell, std::int64_t uid);
    void flip(std::int64_t uid);
    void flipAll(int aptitude);
    void showSelection();
    void sell();

    Array<std::int64_t> listed_;
    std::set<std::int64_t> selected_;
    std::map<std::int64_t, Node*> ticks_;  // of the rows built so far
    Label* count_;
    PriceLine* total_;
    UIButton* sell_;
    ScrollCellTable* list_ = nullptr;
};
