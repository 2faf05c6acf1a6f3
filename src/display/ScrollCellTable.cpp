/*
 * Places a scroll view of the full list height but builds no rows at first. step() then builds the
 * rows near the view through cell(), which outside callers may also use for a row further off.
 * missing_ counts the rows still unbuilt, and stepping ends when it reaches 0.
 */
#include "src/display/ScrollCellTable.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Guard.h"
#include "src/common/Lookup.h"
#include "src/display/BoxLabel.h"

namespace {

// A lower list without rows leaves no hole in its screen.
constexpr float tallEnoughForAWord = 300;

}  // namespace

void ScrollCellTable::layOut(Rect place) {
    missing_ = allNode_.size();
    scrollView_ = add<ScrollView>(Size{place.width, place.height});
    scrollView_->setPosition(place.x, place.y);
    scrollView_->setInertia(false);
    scrollView_->setContentHeight(cellHeight_ * static_cast<float>(allNode_.size()));
    scrollView_->scrollToTop();
    setStepping(missing_ > 0);
    if (allNode_.empty() && place.height >= tallEnoughForAWord)
        addBoxText(this, text(Text::nothingHereYet), 24, place, Align::Center);
}

Node* ScrollCellTable::cell(int row) {
    if (row < 0 || row >= static_cast<int>(allNode_.size())) return nullptr;
    Node*& node = allNode_[static_cast<std::size_t>(row)];
    if (!node) {
        node = scrollView_->add<Node>();
        node->setPosition(0,
                          scrollView_->contentSize().height - (static_cast<float>(row) + 0.5f) * cellHeight_);
        // The node is stored and counted before the delegate runs, so a call for the same row from
        // inside it gets this node, not a second one.
        --missing_;
        guarded("A list's row", [&] { delegate_(node, row); });
    }
    return node;
}

ScrollCellTable* ScrollCellTable::replace(ScrollCellTable* old) {
    if (!old) return this;
    // Counted from the top, where the rows begin.
    float scrolled = old->scrollView_->offset().y + old->scrollView_->contentSize().height;
    // With 850 scrolled, a new content height of 2500 gives an offset of -1650.
    scrollView_->setOffset({0, scrolled - scrollView_->contentSize().height});
    old->remove();
    return this;
}

void ScrollCellTable::step(double) {
    // The rows in the view, and as many again below them, ready for the next pull.
    float view = scrollView_->size().height;
    float top = scrollView_->offset().y + scrollView_->contentSize().height - view;
    // A view of 600 over a content of 2000 at offset -1150 has a top of 250, so rows of 100 are
    // built from 2 to 14.
    int first = static_cast<int>(std::floor(top / cellHeight_));
    int last = static_cast<int>(std::ceil((top + 2 * view) / cellHeight_));
    for (int row = std::max(first, 0); row < std::min(last, static_cast<int>(allNode_.size())); ++row)
        cell(row);
    if (missing_ == 0) setStepping(false);
}
