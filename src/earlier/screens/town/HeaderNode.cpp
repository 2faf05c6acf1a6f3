/*
 * Keeps the player's values in a bar at the top and animates their changes. The constructor looks
 * up a frame and a label for every value, hides the frames, shows those of the chosen layout and
 * fills in the numbers. Later updateUI() calls compare each new number with the one stored from
 * the call before; if asked to animate, a visible value floats its difference and counts up or
 * down to the new number. The counts run on their own timers, so they are ended when the bar
 * leaves.
 */
#include "src/earlier/screens/town/HeaderNode.h"

#include "engine/data/Log.h"
#include "engine/scene/OneLine.h"
#include "src/earlier/database/ClientDB.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/services/Local.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr float frameMargin = 12;
// Each key must have a label "lbl" + key and a frame "img" + key + "Frm" in the layout, as
// "lblGold" and "imgGoldFrm". The item map keeps views of these literals as its keys, so they must
// not be replaced by temporary strings.
constexpr std::string_view valueKeys[] = {"Lv", "Gold", "Diamond", "Hp", "Mp", "Fight", "Name", "Vip"};

struct HeaderLayout {
    std::string_view name;
    std::array<std::string_view, 4> info;
};

constexpr HeaderLayout headerList[] = {
    {"header1", {"Lv", "Hp", "Gold", "Diamond"}},    {"header2", {"Lv", "Mp", "Gold", "Diamond"}},
    {"header3", {"Lv", "Fight", "Gold", "Diamond"}}, {"header4", {"Name", "Vip", "Gold", "Diamond"}},
    {"header5", {"Hp", "Mp", "Gold", "Diamond"}},    {"header6", {"Fight", "Mp", "Gold", "Diamond"}},
};

}  // namespace

HeaderNode::HeaderNode(std::string_view layout) {
    Node* root = lazy::initCCSNodeWithJson(this, "ccs/top1.json");
    root->setAnchor(0.5f, 0.5f);
    root->setPosition(screenCentre.x, screenSize.height - size().height / 2);
    for (std::string_view key : valueKeys) {
        Label* label = layoutPart<Label>(root, "lbl" + std::string(key));
        items_[key] = {layoutPart(root, "img" + std::string(key) + "Frm"),
                       UIHelper::setTTFLableSizeAndOutline(*label, key == "Vip" ? 26 : 22, black)};
        items_[key].frame->setVisible(false);
    }
    // Read before setTopHeader(), which may move this frame.
    hpPlace_ = items_["Hp"].frame->position().x;
    setTopHeader(layout);
    updateUI();
}

// A count that is still running would go on writing to its label after the bar has left.
void HeaderNode::onExit() {
    for (auto& [key, item] : items_) {
        if (item.roll.isEnd()) continue;
        logLine("on TopHeader exit:~~ unscheduledGlobal " + std::string(key));
        item.roll.kill();
    }
}

// Nothing is hidden here, so layouts add up: "header5" after "header1" leaves Lv, Hp, Mp, Gold and
// Diamond showing.
void HeaderNode::setTopHeader(std::string_view layout) {
    const auto* found = std::ranges::find(headerList, layout, &HeaderLayout::name);
    for (std::string_view key : (found == std::end(headerList) ? headerList : found)->info) {
        items_[key].show = true;
        items_[key].frame->setVisible(true);
    }
    // Counted from the stored place and not from the present one, so that repeated calls do not
    // push the frame further left.
    setX(items_["Hp"].frame, layout == "header5" ? hpPlace_ - 140 : hpPlace_);
    if (layout == "header6") setX(items_["Fight"].frame, 10);
}

HeaderNode* HeaderNode::moveType(std::string_view move) {
    stopAllActions();
    // Stopping a slide leaves the bar halfway, so a bar that was sliding in is first put at its
    // place. The exchange tests the old move while it stores the new one.
    if (std::exchange(slidesIn_, move == "in")) setPosition(0, 0);
    if (slidesIn_) {
        setPosition(0, 225);
        run(moveTo(0.5f, {}, Easing::BackOut));
    }
    return this;
}

void HeaderNode::updateUI(bool animate) {
    const RoleVo role = g_selfModel->roleOrDefault();
    update("Lv", role.level, animate, "级");
    update("Diamond", role.diamond, animate);
    update("Gold", role.gold, animate);
    update("Hp", role.hp, animate, "/" + std::to_string(g_clientDB->getMaxHp()));
    update("Mp", role.mp, animate, "/" + std::to_string(g_clientDB->getMaxMp()));
    update("Fight", g_petManager->getTeamFightPoint(true), animate);
    // The name has no number to compare, so it does not pass through update(). It is fitted to the
    // frame less 12 on either side.
    setOneLine(*items_["Name"].lblValue,
               role.roleName.empty() ? g_localShare->get(Local::playerName).text() : role.roleName,
               items_["Name"].frame->size().width - 2 * frameMargin);
    update("Vip", g_selfModel->getMyVipLevel().value_or(0), animate);
}

void HeaderNode::update(std::string_view key, std::int64_t value, bool animate, const std::string& suffix) {
    ValueItem& item = items_[key];
    if (item.show && animate) {
        changeHeadAttrLable(item, value - item.value, suffix);
    } else {
        // A layout that is added later shows the value at once.
        item.roll.kill();
        item.lblValue->setText(lazy::intToString(value) + suffix);
    }
    // Stored even for hidden values, so that one shown later animates only its latest change. It
    // has to come last, because the difference and the start of the count are taken from the old
    // value.
    item.value = value;
}

// From 100 to 130 this floats a green "+30" for two seconds while the label counts from 100 to
// 130; a fall is red and brings its own minus sign. The item must still hold the old value.
void HeaderNode::changeHeadAttrLable(ValueItem& item, std::int64_t change, const std::string& suffix) {
    if (change == 0) return;
    addLabel(item.frame,
             {.text = (change > 0 ? "+" : "") + std::to_string(change),
              .size = 18,
              .color = change > 0 ? Color{0, 255, 0} : Color{255, 0, 0},
              .outline = 1},
             {item.frame->size().width / 2, item.frame->size().height})
        ->run(sequence(wait(2), removeSelf()));
    // An older count that ended later would leave its own number standing.
    item.roll.kill();
    item.roll = lazy::schLabel(item.lblValue, static_cast<double>(item.value),
                               static_cast<double>(item.value + change), {.suffix = suffix});
    item.lblValue->run(sequence(scaleTo(0.5f, 1.5f), scaleTo(0.5f, 1)));
}

}  // namespace earlier
