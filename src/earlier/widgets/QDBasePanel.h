#pragma once

#include "engine/scene/Node.h"

namespace earlier {

// A page of a QDBasePageView.
class QDBasePanel : public Node {
public:
    void setPanelType(int type) { panelType_ = type; }
    int getPanelType() const { return panelType_; }

private:
    int panelType_ = 1;
};

}  // namespace earlier
