/*
 * Sets short texts and running numbers in motion, and composes the texts for a risen master level.
 * The pop-up functions hand their own exit to popUp, which does the growing, the waiting and the
 * removal. createMasterLabels gives its texts their motion while they still lie in a list, and
 * addNodeList then moves them into the scene. Nothing is kept here between calls: a running count
 * lives in the action on its label.
 */
#include "src/earlier/screens/pets/RefAndUpgActMg.h"

#include <cmath>

#include "engine/scene/Action.h"
#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/platform/Layout.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/start/Format.h"
#include "src/earlier/widgets/RichLabel.h"

namespace earlier {

namespace {

constexpr float masterTextSize = 26;

// The table is named by a pointer to its getter, so that it is fetched only when a level has
// risen.
struct Master {
    std::string_view name;
    const Table& (ClientDB::*levels)() const;
};

// The rows follow MasterKind, which starts at 1: HolyUpgrade is 3 and finds masters[2]. A new kind
// needs its row at the matching place.
constexpr Master masters[] = {
    {"装备强化大师", &ClientDB::getEquipUpgradeMasterConfig},
    {"装备精炼大师", &ClientDB::getEquipRefineMasterConfig},
    {"圣器强化大师", &ClientDB::getHolyUpgradeMasterConfig},
    {"圣器精炼大师", &ClientDB::getHolyRefineMasterConfig},
};

void popUp(Node* node, ActionPtr exit, Handler<> callback) {
    node->setScale(0.1f);
    node->run(sequence(scaleTo(0.1f, 1), wait(2), std::move(exit), call([node, callback] {
                           node->remove();
                           callback();
                       })));
}

// A label's count on its way.
struct Count {
    Label* label;
    double value;
    double end;
    // Negative when the label counts down.
    double step;
    bool percent;
    std::string pattern;
    Handler<> callback;
    int ticks = 0;

    void show() const { label->setText(format(pattern, {RefAndUpgActMg::numToString(percent, value)})); }

    void tick() {
        value += step;
        if (ticks++ % 10 == 0) g_audioManager->playRollNumSound(false, false);
        // The sign of the step tells on which side the end is passed: from 100 to 40 the step is
        // -2, and the count stops at 40 or below. If start and end are equal the step is 0, and
        // the first tick finishes.
        if (step > 0 ? value >= end : value <= end) {
            // Thirty additions of a rounded step can miss the end by a little, so the exact number
            // is put back before it is shown.
            value = end;
            label->stopAllActions();
            label->run(sequence(scaleTo(0.3f, 1), call(callback)));
        }
        show();
    }
};

std::vector<std::string> bonusesOf(const Value& level) {
    std::vector<std::string> bonuses;
    for (int number = 1; number <= 4; ++number) {
        const int type = toInt(level[numbered("effectType", number)]);
        const double value = level[numbered("effectValue", number)].number();
        // A level has up to four bonuses; a zero type or value marks an unused place.
        if (type == 0 || value == 0) continue;
        bonuses.push_back(g_clientDB->getEffectTypeStr(type).value_or("") + "+" +
                          RefAndUpgActMg::numToString(g_clientDB->isEffectInPercent(type), value));
    }
    return bonuses;
}

std::unique_ptr<Node> masterTitle(std::string_view master, int level) {
    const std::string markup = format(
        "[fontColor=ffff00]%s[/fontColor][fontColor=00ff00]%d级[/fontColor]"
        "[fontColor=ffffff]达成[/fontColor]",
        {master, level});
    auto title = std::make_unique<RichLabel>(RichLabel::Options{.text = markup, .fontSize = masterTextSize});
    title->setSize(title->getLabelSize());
    return title;
}

}  // namespace

void RefAndUpgActMg::showAndRemove(Node* node, Handler<> callback) {
    node->passOnOpacity(true);
    popUp(node, fadeOut(0.1f), std::move(callback));
}

void RefAndUpgActMg::flyTxt(const Node* container, Node* node, const Node* target, Handler<> callback) {
    // The middle of the target in its parent's coordinates, whatever its anchor: with anchor (0,
    // 0) and size 100 by 40 it lies (50, 20) from the position.
    const Vec2 middle = target->position() + Vec2{(0.5f - target->anchor().x) * target->size().width,
                                                  (0.5f - target->anchor().y) * target->size().height};
    // The target may hang elsewhere in the tree, so the way leads through world coordinates. The
    // target needs a parent, and the container should be the node's own parent, since moveTo
    // counts in that one's coordinates.
    const Vec2 goal = container->ownPoint(target->parent()->worldPoint(middle));
    popUp(node, spawn(scaleTo(0.5f, 0.5f), moveTo(0.5f, goal)), std::move(callback));
}

void RefAndUpgActMg::flyTxtByHeight(Node* node, float height, Handler<> callback) {
    popUp(node, moveBy(0.5f, {0, height}), std::move(callback));
}

std::string RefAndUpgActMg::numToString(bool percent, double value) {
    // The floor comes before the division, and the format then rounds to tenths: 357.9 becomes 357
    // and reads "3.6%".
    return percent ? format("%.1f%%", {std::floor(value) / 100}) : Value(std::floor(value)).text();
}

void RefAndUpgActMg::scrollTxt(Label* label, double start, double end, bool percent, std::string format,
                               Handler<> callback) {
    Count count{label, start, end, (end - start) / 30, percent, std::move(format), std::move(callback)};
    // An older count would end first, stop this one with it and leave its own number standing.
    label->stopAllActions();
    count.show();
    label->run(scaleTo(0.3f, 1.2f));
    // The lambda is mutable because its own copy of the count carries the value and the ticks from
    // one call to the next.
    label->run(repeatForever(sequence(wait(0.01f), call([count]() mutable { count.tick(); }))));
}

std::unique_ptr<Label> RefAndUpgActMg::createLabel(std::string text, Color color, float size) {
    return newTTFLabel({.text = std::move(text), .size = size, .color = color});
}

void RefAndUpgActMg::addNodeList(Node* parent, Vec2& position, NodeList* list) {
    if (!list) return;
    for (std::unique_ptr<Node>& entry : std::exchange(*list, {})) {
        // The text of a rich label hangs below its place.
        const auto* rich = dynamic_cast<RichLabel*>(entry.get());
        // A rich label moves the position before it is placed, another node afterwards. From 100,
        // with a height of 30, the rich label is put at 130 and hangs down to 100, the other
        // stands on 100; both leave 130 for the next.
        if (rich) position.y += rich->getLabelSize().height;
        Node* node = place(parent, std::move(entry), position);
        node->setAnchor(0.5f, 0);
        if (!rich) position.y += node->size().height;
    }
}

std::optional<int> RefAndUpgActMg::createMasterLabels(const GameObject* object, std::optional<int> oldLevel,
                                                      NodeList* list, MasterKind kind) {
    if (!object || !oldLevel || !list) return std::nullopt;
    const int level = g_petCalculateManager->getMasterLevels(*object).at(kind - 1);
    // A level that stayed or fell is returned without texts.
    if (*oldLevel >= level) return level;

    auto announce = [list](std::unique_ptr<Node> text, std::string name) {
        text->setName(std::move(name));
        showAndRemove(list->emplace_back(std::move(text)).get());
    };
    const Master& master = masters[kind - 1];
    int number = 0;
    // The bonuses go in before the title because the list is stacked upwards: the title ends on
    // top.
    for (const std::string& bonus : bonusesOf((g_clientDB->*master.levels)().find(level)))
        announce(createLabel(bonus, {0, 255, 0}, masterTextSize), numbered("flyMasterLab", ++number));
    announce(masterTitle(master.name, level), "flyMasterTitle");
    return level;
}

}  // namespace earlier
