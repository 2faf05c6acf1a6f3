#pragma once

#include <optional>

#include "engine/scene/Action.h"
#include "src/earlier/platform/LayoutClass.h"
#include "src/earlier/services/lazy.h"

namespace earlier {

class ProgressBar;
class PushButton;

// A fighter on the older battle field.
class BattleUnitNode : public Node {
public:
    virtual int getSide() const = 0;
    virtual Size getSize() const = 0;
};

// The older game's helpers for nodes, layouts and effects.
namespace lazy {

using ProgressBar = earlier::ProgressBar;

std::unique_ptr<Label> newLabel(std::string_view text, float fontSize = 21);
// Gives the label, which may be null, an outline.
Label* lineq(Label* label, Color color = black, float width = 1);
// The button shrinks while it is pressed.
void scaleBtn(PushButton* button, float pressed = 0.95f, float normal = 1);
// A badge that is hidden until its owner shows it.
Sprite* addRedPoint(Node* parent, Vec2 position, int order = 0);

// A text on a plate that pops up and, unless it is to stay, goes by itself. With a size the text is
// markup for a RichLabel.
Sprite* flyTxt(Node* parent, std::string_view text, Vec2 position, std::optional<Size> richSize = {},
               bool stay = false);
// A banner such as "1 / 3" that crosses the screen.
void flyBatTxt(Node* parent, std::string_view left, std::string_view right, Vec2 position);
// A hit, or below 0 a healing, that rises from a fighter; the kind T_CRIT has a mark beside it.
Node* flyNumberAtlas(BattleUnitNode* unit, std::int64_t value, Vec2 position, int kind = 0);
// For a label that comes to one place, stays, and vanishes towards another.
std::vector<ActionPtr> flyAttrLabel(Vec2 first, Vec2 second);

// Out and in, down and up, or both, for ever; the period is that of one way.
void fadeEver(Node* node, float period = 1);
void moveEver(Node* node, float period = 0.8f, float distance = 5);
void moveFadeEver(Node* node, float period = 0.8f);

// Moves a node to another parent, at order 0 and the same place on the screen.
Node* nodeChangeParent(Node* node, Node* newParent);
void logCCSChildrenName(const Node* node);

// Loads a layout into the owner, which takes its size, and gives its root.
Node* initCCSNodeWithJson(Node* owner, std::string_view file);
// For a layout node that is there already: the owner joins it in its parent.
template <class Owner>
Owner* initCCSNodeWithJson(std::unique_ptr<Owner> owner, Node& layoutNode) {
    return layoutNode.parent()->addChild(std::move(owner));
}

// The node of that name and kind at any depth, or null. With the flag a label gets an outline of 2.
// Where the node has to be there, layoutPart spares the test for null.
template <class T = Node>
T* seekCCSNode(const Node* root, std::string_view name, bool outline = false) {
    T* found = dynamic_cast<T*>(descendantNamed(root, name));
    if (outline) lineq(dynamic_cast<Label*>(static_cast<Node*>(found)), black, 2);
    return found;
}
// A label of the layout, as layoutPart gives it, with an outline.
Label* outlinedLabel(Node* root, std::string_view name, float width = 2);

// Constructs an object from the root's node of that name, which is null when there is none.
template <class T, class... Extra>
std::unique_ptr<T> createCCSNode(Node* root, std::string_view name, Extra&&... extra) {
    return std::make_unique<T>(descendantNamed(root, name), std::forward<Extra>(extra)...);
}
// Without a name it is given no node, and is added to the root.
template <class T, class... Extra>
T* createCCSNode(Node& root, Extra&&... extra) {
    return root.add<T>(nullptr, std::forward<Extra>(extra)...);
}

template <class T>
T* createNodeFromNode_ccs(Node* node) {
    return LayoutClass::createNodeFromNode_ccs<T>(node);
}

}  // namespace lazy

}  // namespace earlier
