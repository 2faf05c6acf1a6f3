/*
 * Builds the cell on a given or freshly loaded layout and wraps its icon part, checking before
 * each use that there is an icon.
 */
#include "src/earlier/widgets/BaseItemCell.h"

#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

// node_ must stay declared before icon_, whose initializer reads it.
BaseItemCell::BaseItemCell(Node* layoutNode, TypeId item)
    : node_(layoutNode ? layoutNode : lazy::initCCSNodeWithJson(this, "ccs/BaseItemCell.json")),
      icon_(lazy::createNodeFromNode_ccs<c_Icon>(layoutPart(node_, "icon"))),
      data_(item) {
    if (icon_) icon_->setItemId(item, 3);
}

void BaseItemCell::setData(const Value& data) {
    if (data.present()) data_ = data;
}

void BaseItemCell::setIconListener(const Handler<>& onClick) {
    if (icon_ && onClick) icon_->enableIconClick(onClick);
}

}  // namespace earlier
