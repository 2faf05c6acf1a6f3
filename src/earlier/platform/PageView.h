#pragma once

#include <vector>

#include "engine/scene/ClipNode.h"
#include "src/common/Handler.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// Pages side by side that are dragged sideways, one at a time. They count from 1.
class PageView : public ClipNode {
public:
    struct Event {
        enum Name { Began, Clicked, PageChange };

        Name name;
        int pageIdx;
    };

    // In a circular order the first page follows the last.
    explicit PageView(Rect viewRect, bool circular = false);

    Node* addPage(std::unique_ptr<Node> page);
    int getPageCount() const { return static_cast<int>(pages_.size()); }
    int getCurPageIdx() const { return current_; }
    // At once, with a notice. Nothing happens for a page that is not there.
    void gotoPage(int page);

    Handler<const Event&> onTouch;

protected:
    // What happens when a drag ends.
    virtual void scrollAuto();
    // Turns the page if it was dragged further than that, or flicked, else slides it back. Says
    // whether it turns.
    bool settle(float turnDistance);

private:
    bool follow(const TouchEvent& touch);
    // The number of the page before (-1) or after (1) the current one; 0 when there is none.
    int neighbour(int way) const;
    Node* page(int number) const { return pages_[number - 1]; }
    // Shows the current page there, and the one that follows or precedes it beside it.
    void put(float x);

    TouchArea* capture_;
    bool circular_;
    std::vector<Node*> pages_;
    int current_ = 1;
    float speed_ = 0;     // of the finger when it let go
    ActionId slide_ = 0;  // of the pages that settle
    int landing_ = 1;     // where that ends
    bool dragged_ = false;
    bool caught_ = false;  // the touch came down on a moving page, and presses nothing
};

}  // namespace earlier
