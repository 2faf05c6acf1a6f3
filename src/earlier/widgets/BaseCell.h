#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

namespace earlier {

// A list cell with a number and somebody to report to. Derived cells show their data.
// Nothing here uses it.
class BaseCell : public Node {
public:
    virtual void setData(const Value&) {}
    void setDelegate(Node* delegate) { delegate_ = delegate; }
    void setIndex(int index) { index_ = index; }
    int getIndex() const { return index_; }

protected:
    NodeRef<Node> delegate_;

private:
    int index_ = -1;
};

}  // namespace earlier
