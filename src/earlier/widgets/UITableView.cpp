/*
 * Reacts to an item's change of height so that one item at most stays expanded. Either the
 * container grows, or the item expanded before gives its height back; then the items before the
 * changed one are shifted and the scroll offset is set again.
 */
#include "src/earlier/widgets/UITableView.h"

#include "engine/scene/Action.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

std::unique_ptr<UITableViewItem> UITableView::newItem(float defaultHeight, std::unique_ptr<Node> content) {
    auto item = std::make_unique<UITableViewItem>(defaultHeight, std::move(content));
    item->onSizeChange = makeA3Handler(this, &UITableView::itemSizeChangeListener);
    return item;
}

void UITableView::itemSizeChangeListener(ListItem& item, Size newSize, Size oldSize) {
    const int position = getItemPos(&item);
    if (position == 0) return;
    const float growth = newSize.height - oldSize.height;
    UITableViewItem* expanded = selectItem();
    const bool takesOver = expanded && expanded != &item;
    if (takesOver) {
        expanded->resetItemSize();
        // The container keeps its height here. If item 4 was expanded and item 6 grows by 100,
        // items 1 to 3 go down by 100 and then 1 to 5 go up by 100, so only 4 and 5 end up moved.
        moveItems(1, getItemPos(expanded) - 1, {0, -growth});
    } else {
        grow(growth);
    }
    // A change of the expanded item itself counts as its collapse.
    selected_ = expanded == &item ? nullptr : dynamic_cast<UITableViewItem*>(&item);
    moveItems(1, position - 1, {0, growth});
    moveScroll();
}

void UITableView::grow(float height) {
    container()->setSize(container()->size().width, container()->size().height + height);
    shift(container(), {0, -height});
}

void UITableView::moveItems(int first, int last, Vec2 way, bool animated) {
    // Positions count from 1, and the loop ends early where the list has no more items.
    for (int position = std::max(first, 1); position <= last && getItem(position); ++position) {
        Node* item = getItem(position);
        if (!animated)
            shift(item, way);
        else if (position == first)
            item->run(sequence(moveBy(0.2f, way), call([this] { moveScroll(); })));
        else
            item->run(moveBy(0.2f, way));
    }
}

}  // namespace earlier
