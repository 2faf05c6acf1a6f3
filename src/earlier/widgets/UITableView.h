#pragma once

#include "src/earlier/platform/ListView.h"
#include "src/earlier/widgets/UITableViewItem.h"

namespace earlier {

// A vertical list in which one item at a time is expanded, by setItemSize. The items above it keep
// their place on the screen. It reckons on all items growing by the same height.
class UITableView : public ListView {
public:
    using ListView::ListView;

    std::unique_ptr<UITableViewItem> newItem(float defaultHeight, std::unique_ptr<Node> content);
    // Null when none is expanded.
    UITableViewItem* selectItem() const { return selected_; }

    void itemSizeChangeListener(ListItem& item, Size newSize, Size oldSize);
    // Moves the items from `first` to `last`; after an animated move the content is brought back.
    void moveItems(int first, int last, Vec2 way, bool animated = false);
    // Brings the content back inside the view at once.
    void moveScroll() { scrollTo(getContentOffset()); }

private:
    void grow(float height);

    NodeRef<UITableViewItem> selected_;
};

}  // namespace earlier
