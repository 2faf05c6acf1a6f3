#pragma once

#include "src/earlier/widgets/Components.h"

namespace earlier {

// A list cell around the icon of one item.
class BaseItemCell : public Node {
public:
    // Loads its layout, or works on a node that has it already. In that case the cell belongs
    // beside that node: see lazy::initCCSNodeWithJson.
    BaseItemCell(Node* layoutNode, TypeId item);

    // Absent data changes nothing.
    virtual void setData(const Value& data);
    virtual void setCellState(const Value& = {}) {}
    // An empty handler changes nothing.
    void setIconListener(const Handler<>& onClick);

protected:
    Node* node_;
    c_Icon* icon_;
    Value data_;
};

}  // namespace earlier
