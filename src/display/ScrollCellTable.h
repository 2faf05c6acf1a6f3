#pragma once

#include <functional>
#include <type_traits>
#include <vector>

#include "engine/scene/ScrollView.h"

// A scrolling list of rows of one height. A row's content is built when it comes near the
// view, once, by the screen's call, so a long list opens as quickly as a short one. The call
// gets an empty node whose origin is the left edge and middle of its row, the row's entry and,
// if it wants, the entry's place counted from 0.
//
//     list_ = addList(this, {45, 120, 550, 600}, 148, mailModeData.mailList,
//                     [this](Node* cell, const MailRecord& mail) { fillMail(cell, mail); });
//
// The table keeps its own copy of the entries, so a reply may change the model's list while
// rows are still to be built. To show a changed list, make another table; `replace` puts it
// where the old one stood.
class ScrollCellTable : public Node {
public:
    // Where the table stands in its parent, and its size. The entries are anything that can be
    // walked: an Array, a vector, a list or map of a reply.
    template <class List, class Fill>
    ScrollCellTable(Rect place, float cellHeight, const List& entries, Fill fill) : cellHeight_(cellHeight) {
        using Entry = std::decay_t<decltype(*entries.begin())>;
        std::vector<Entry> showList(entries.begin(), entries.end());
        allNode_.resize(showList.size());
        delegate_ = [showList = std::move(showList), fill = std::move(fill)](Node* cell, int row) {
            const Entry& entry = showList[static_cast<std::size_t>(row)];
            if constexpr (std::is_invocable_v<const Fill&, Node*, const Entry&, int>) {
                fill(cell, entry, row);
            } else {
                fill(cell, entry);
            }
        };
        layOut(place);
    }

    ScrollView* scrollView() const { return scrollView_; }
    // The row's node, built now if it was not yet; for badges and as a target of the tutorial.
    Node* cell(int row);
    // Removes the old table, if there is one, and scrolls as far as that was scrolled.
    //
    //     list_ = addList(this, ...)->replace(list_);
    ScrollCellTable* replace(ScrollCellTable* old);

protected:
    void step(double seconds) override;

private:
    void layOut(Rect place);

    ScrollView* scrollView_ = nullptr;
    float cellHeight_;
    std::function<void(Node*, int)> delegate_;
    std::vector<Node*> allNode_;  // null until built
    std::size_t missing_ = 0;
};

// The short form for most lists: a table that glides on after a fling.
template <class List, class Fill>
ScrollCellTable* addList(Node* parent, Rect place, float cellHeight, const List& entries, Fill fill) {
    auto* table = parent->add<ScrollCellTable>(place, cellHeight, entries, std::move(fill));
    table->scrollView()->setInertia(true);
    return table;
}

// The entries of a grid, so many to a row; the last row may be shorter.
template <class List>
auto inRows(const List& entries, std::size_t perRow) {
    std::vector<std::vector<std::decay_t<decltype(*entries.begin())>>> rows;
    for (const auto& entry : entries) {
        if (rows.empty() || rows.back().size() >= perRow) rows.emplace_back();
        rows.back().push_back(entry);
    }
    return rows;
}
