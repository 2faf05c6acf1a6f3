#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

namespace earlier {

// One entry of a ListView: a box that holds a content node in its middle.
class ListItem : public Node {
public:
    explicit ListItem(std::unique_ptr<Node> content = nullptr);

    Node* getContent() const { return content_; }
    // Tells the list of it, with the new size and the old one.
    void setItemSize(Size size);
    // Puts the content in the middle of the box.
    void placeContent();

    Handler<ListItem&, Size, Size> onSizeChange;
    // Each item has a number of its own, which is also its tag until its owner sets another.
    const int id;
    int tag;

private:
    NodeRef<Node> content_;
};

}  // namespace earlier
