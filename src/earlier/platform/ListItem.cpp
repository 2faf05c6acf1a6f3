/*
 * Keeps a content node in the middle of an item's box; a resize centres it again before
 * `onSizeChange` is called, so listeners find the item already in order.
 */
#include "src/earlier/platform/ListItem.h"

#include "src/earlier/platform/Nodes.h"

namespace earlier {

namespace {

int itemsMade = 0;

}  // namespace

ListItem::ListItem(std::unique_ptr<Node> content)
    : id(++itemsMade), tag(id), content_(addChild(std::move(content))) {}

void ListItem::setItemSize(Size newSize) {
    const Size oldSize = size();
    setSize(newSize);
    placeContent();
    onSizeChange(*this, newSize, oldSize);
}

void ListItem::placeContent() {
    if (!content_) return;
    content_->setAnchor(0.5f, 0.5f);
    content_->setPosition(centreOf(*this));
}

}  // namespace earlier
