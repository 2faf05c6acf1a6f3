#pragma once

#include <vector>

#include "engine/scene/ClipNode.h"
#include "src/earlier/platform/ListItem.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// A list of items that is dragged up and down, or sideways. Items count from 1 and take their
// places at reload():
//
//     auto item = list->newItem(std::move(cell));
//     item->setItemSize({370, 120});
//     list->addItem(std::move(item));
//     list->reload();
//
// The content offset is the place of the items' lower left corner in the view. Unlike the live
// client's lists, it goes wherever it is told to, also beyond the ends.
class ListView : public ClipNode {
public:
    enum class Direction { Vertical, Horizontal };
    struct Event {
        enum Name { Began, Moved, Ended, Clicked };

        Name name;
        int itemPos = 0;  // of a click
    };

    explicit ListView(Rect viewRect = {}, Direction direction = Direction::Vertical);

    std::unique_ptr<ListItem> newItem(std::unique_ptr<Node> content);
    ListItem* addItem(std::unique_ptr<ListItem> item);
    void removeItem(ListItem* item);
    // Lines the items up and goes to the first.
    void reload();

    const std::vector<ListItem*>& items() const { return items_; }
    // Null, and 0, for what is not in the list.
    ListItem* getItem(int position) const;
    int getItemPos(const ListItem* item) const;

    Vec2 getContentOffset() const { return container_->position(); }
    void setContentOffset(Vec2 offset, float seconds = 0);
    // The same at once, but held within the ends.
    void scrollTo(Vec2 offset) { setContentOffset(within(offset)); }

    void setBounceable(bool bounce) { bounce_ = bounce; }
    void disableScroll() { scrolls_ = false; }

    Handler<const Event&> onTouch;

protected:
    // Its size is that of all items together.
    Node* container() const { return container_; }
    // The nearest offset at which the content fills the view; a short one rests at the top left.
    Vec2 within(Vec2 offset) const;

private:
    void follow(const TouchEvent& touch);
    // The part of a way in the scene by which it scrolls the list.
    Vec2 ownWay(Vec2 from, Vec2 to) const;
    void drag(Vec2 way);
    void letGo(Vec2 speed);

    Direction direction_;
    Node* container_;
    TouchArea* capture_;
    std::vector<ListItem*> items_;
    bool bounce_ = true;
    bool scrolls_ = true;
    bool dragged_ = false;
    bool gliding_ = false;
};

}  // namespace earlier
