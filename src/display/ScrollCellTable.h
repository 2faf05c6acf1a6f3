#pragma once

#include <functional>
#include <vector>

#include "engine/scene/Node.h"

class ScrollView;

// A scrolling list of rows of one height. A row's content is built when it comes near the
// view, once, by the screen's call, so a long list opens as quickly as a short one. The call
// gets an empty node whose origin is the left edge and middle of its row.
//
//     auto* list = add<ScrollCellTable>(Rect{45, 120, 550, 600}, 148, mails.length(),
//                                       [this](Node* cell, int row) { fillMail(cell, mails[row]); });
//     list->scrollView()->setInertia(true);
//
// To show a changed list, remove the table and make another; `keepOffset` puts the new one
// where the old one stood.
class ScrollCellTable : public Node {
public:
    // Where the table stands in its parent, and its size.
    ScrollCellTable(Rect place, float cellHeight, int count, std::function<void(Node*, int)> fill);

    ScrollView* scrollView() const { return scrollView_; }
    // The row's node, built now if it was not yet; for badges and as a target of the tutorial.
    Node* cell(int row);
    void keepOffset(const ScrollCellTable& old);

protected:
    void step(double seconds) override;

private:
    ScrollView* scrollView_;
    float cellHeight_;
    std::function<void(Node*, int)> fill_;
    std::vector<Node*> cells_;  // null until built
    int missing_;
};
