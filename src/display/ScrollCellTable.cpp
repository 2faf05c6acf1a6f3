#include "src/display/ScrollCellTable.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Guard.h"
#include "engine/scene/ScrollView.h"

ScrollCellTable::ScrollCellTable(Rect place, float cellHeight, int count,
                                 std::function<void(Node*, int)> fill)
    : scrollView_(add<ScrollView>(Size{place.width, place.height})),
      cellHeight_(cellHeight),
      fill_(std::move(fill)),
      cells_(static_cast<std::size_t>(std::max(count, 0))),
      missing_(std::max(count, 0)) {
    scrollView_->setPosition(place.x, place.y);
    scrollView_->setInertia(false);
    scrollView_->setContentHeight(cellHeight * static_cast<float>(cells_.size()));
    scrollView_->scrollToTop();
    setStepping(missing_ > 0);
}

Node* ScrollCellTable::cell(int row) {
    if (row < 0 || row >= static_cast<int>(cells_.size())) return nullptr;
    Node*& node = cells_[static_cast<std::size_t>(row)];
    if (!node) {
        node = scrollView_->add<Node>();
        node->setPosition(0,
                          scrollView_->contentSize().height - (static_cast<float>(row) + 0.5f) * cellHeight_);
        --missing_;
        guarded("A list's row", [&] { fill_(node, row); });
    }
    return node;
}

void ScrollCellTable::keepOffset(const ScrollCellTable& old) {
    // Counted from the top, where the rows begin.
    float scrolled = old.scrollView_->offset().y + old.scrollView_->contentSize().height;
    scrollView_->setOffset({0, scrolled - scrollView_->contentSize().height});
}

void ScrollCellTable::step(double) {
    // The rows in the view, and as many again below them, ready for the next pull.
    float view = scrollView_->size().height;
    float top = scrollView_->offset().y + scrollView_->contentSize().height - view;
    int first = static_cast<int>(std::floor(top / cellHeight_));
    int last = static_cast<int>(std::ceil((top + 2 * view) / cellHeight_));
    for (int row = std::max(first, 0); row < std::min(last, static_cast<int>(cells_.size())); ++row)
        cell(row);
    if (missing_ == 0) setStepping(false);
}
