/*
 * Fills the layout of a hint with its text and passes a global order on to its parts.
 */
#include "src/earlier/screens/guide/GuideTips.h"

#include "src/earlier/platform/GlobalOrder.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

GuideTips::GuideTips(std::string_view text)
    : node_(lazy::initCCSNodeWithJson(this, "ccs/guide/GuideTips.json")) {
    layoutPart<Label>(node_, "lblDesc")->setText(text);
}

void GuideTips::setGlobalZOrder(int order) {
    // The layout's root itself is not given the order.
    for (const auto& child : node_->children()) earlier::setGlobalZOrder(child.get(), order);
}

}  // namespace earlier
