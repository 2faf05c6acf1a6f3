#pragma once

#include "src/display/View.h"

namespace earlier {

// The older game's shell for choosing a head and its frame. It makes neither page itself.
class RoleHeadNode : public View {
public:
    // Tab 0 is the page of frames, tab 1 that of heads.
    void isShow(int tab) {
        if (xiangkuangNode) xiangkuangNode->setVisible(tab == 0);
        if (headNode) headNode->setVisible(tab == 1);
    }

    NodeRef<Node> xiangkuangNode;
    NodeRef<Node> headNode;
};

}  // namespace earlier
