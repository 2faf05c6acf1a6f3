#pragma once

#include "engine/scene/Node.h"

class DOCardObject;
class Label;
class UIButton;

// The foot of the team's screen: the hero's power and six of its attributes. A tap dims the screen
// and pulls the panel up, which brings four more into view.
class AttributePanel : public Node {
public:
    AttributePanel();

    // Null shows the captions alone.
    void updateAttr(const DOCardObject* hero);

private:
    void addRows();
    void onAttrDetail();

    Node* dim_;  // empty while the panel is down
    UIButton* panel_;
    Node* moreRows_;
    Label* power_;
    std::vector<Label*> values_;
    bool moving_ = false;
};
