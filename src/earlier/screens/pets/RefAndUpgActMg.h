#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Label.h"
#include "src/common/Handler.h"
#include "src/earlier/outside/GameObjects.h"

namespace earlier {

// The short texts that pop up after an upgrade or a refining. They are made and set in motion
// first, and start when addNodeList has stacked them:
//
//     RefAndUpgActMg::NodeList texts;
//     RefAndUpgActMg::createMasterLabels(pet, levelBefore, &texts, RefAndUpgActMg::EquipUpgrade);
//     RefAndUpgActMg::addNodeList(this, place, &texts);
class RefAndUpgActMg {
public:
    using NodeList = std::vector<std::unique_ptr<Node>>;
    enum MasterKind { EquipUpgrade = 1, EquipRefine, HolyUpgrade, HolyRefine };

    // The node pops up and stays for two seconds. Then it fades, flies onto the target or rises;
    // it is removed, and the call-back runs.
    static void showAndRemove(Node* node, Handler<> callback = {});
    static void flyTxt(const Node* container, Node* node, const Node* target, Handler<> callback = {});
    static void flyTxtByHeight(Node* node, float height, Handler<> callback = {});

    // Rounded down; a percentage counts in hundredths, so that 350 is "3.5%".
    static std::string numToString(bool percent, double value);
    // Counts the label to another number in thirty steps. The format has a "%s" for the number.
    // It takes the place of a count that still runs on the label.
    static void scrollTxt(Label* label, double start, double end, bool percent, std::string format,
                          Handler<> callback = {});

    static std::unique_ptr<Label> createLabel(std::string text, Color color, float size);
    // Stacks the nodes upwards. The list is empty afterwards, and the position above the last node.
    static void addNodeList(Node* parent, Vec2& position, NodeList* list);

    // Gives the pet's master level of that kind. If it has risen, the texts that announce it with
    // its bonuses are appended to the list.
    static std::optional<int> createMasterLabels(const GameObject* object, std::optional<int> oldLevel,
                                                 NodeList* list, MasterKind kind);
};

}  // namespace earlier
