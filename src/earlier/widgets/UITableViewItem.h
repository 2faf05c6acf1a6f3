#pragma once

#include "src/earlier/platform/ListItem.h"

namespace earlier {

// The content of an item that shows more while the item is expanded.
class ExpandingContent {
public:
    virtual ~ExpandingContent() = default;
    virtual void removeTaskInfo() = 0;
};

// A list item with a height to go back to.
class UITableViewItem : public ListItem {
public:
    explicit UITableViewItem(float defaultHeight = 200, std::unique_ptr<Node> content = nullptr)
        : ListItem(std::move(content)), defaultHeight_(defaultHeight) {}

    // Back to the default height, or to none at all. The list is not told.
    void resetItemSize(bool toNothing = false) {
        setSize(size().width, toNothing ? 0 : defaultHeight_);
        placeContent();
        if (auto* content = dynamic_cast<ExpandingContent*>(getContent())) content->removeTaskInfo();
    }

private:
    float defaultHeight_;
};

}  // namespace earlier
