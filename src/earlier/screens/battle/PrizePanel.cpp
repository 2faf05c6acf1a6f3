/*
 * Fills the panel from a battle result: rows go into four fixed slots, boss lines are added below
 * them, and the experience bar follows for the kinds of battle that show it. All of these pass
 * through reveal, whose growing delay makes them appear in the order of the calls. The rows have
 * to be added first, since their number decides where the boss lines begin, how far the experience
 * group moves up and what getHeight tells the screen.
 */
#include "src/earlier/screens/battle/PrizePanel.h"

#include "engine/data/Log.h"
#include "src/earlier/database/ClientDB.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/screens/battle/BattleKinds.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/widgets/RichLabel.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr int rowsOfLayout = 3;
constexpr float titleHeight = 75;
constexpr float barSeconds = 1.5f;

// A level that needs nothing counts as full.
float share(std::int64_t held, std::int64_t needed) {
    // The clamp keeps a bar within its frame: 150 held of 100 needed gives 1, and a negative
    // amount gives 0.
    return needed > 0 ? std::clamp(static_cast<float>(held) / static_cast<float>(needed), 0.f, 1.f) : 1;
}

std::int64_t neededAt(const BattleResultData::Attributes& player) {
    return g_clientDB->getExpForLvup(static_cast<int>(player.level.value_or(0)));
}

}  // namespace

void PrizePanel::init() {
    int number = 0;
    for (Slot& slot : slots_) {
        slot.group = getUI(numbered("nodeDesc", ++number));
        slot.icon = getUI<Sprite>(numbered("icon", number));
        slot.value = getUI<Label>(numbered("value", number));
        slot.caption = lazy::outlinedLabel(node, numbered("lbl", number));
        slot.crit = lazy::outlinedLabel(node, numbered("lblCrit", number));
        slot.group->setVisible(false);
    }
    experience_ = getUI("nodeExp");
    lazy::outlinedLabel(node, "lblLvDesc");
}

void PrizePanel::onExit() {
    for (Slot& slot : slots_) slot.roll.kill();
}

float PrizePanel::freedHeight() const {
    // With rows 40 high, two of them used and no title, this is 40 * 1 + 75 = 115. A fourth row
    // makes the first part negative, -40, and the panel grows by that much.
    return slots_[0].group->size().height * static_cast<float>(rowsOfLayout - rowsUsed_) + offset_;
}

void PrizePanel::setData(const BattleResultData& result, bool withTitle) {
    getUI("imgTitle")->setVisible(withTitle);
    // Has to be set before the rows are added, as addRow, addBossLines and freedHeight all read
    // it.
    offset_ = withTitle ? 0 : titleHeight;
    for (const PrizeRow& row : prizeRowsOf(result)) addRow(row);
    addBossLines(bossLinesOf(result));

    shift(experience_, {0, freedHeight()});
    experience_->setVisible(false);
    const BattleResultData::Number level = result.curAttr.level;
    lazy::outlinedLabel(node, "lblLv")->setText(level ? std::to_string(*level) : "");
    if (!battleIs({BattleExpedition, BattleCorsair, BattleDailyCopy, BattleGuild, BattleCorsairBoss,
                   BattleEngergy, BattleScore, BattleMiJing}))
        showExperience(result);
}

void PrizePanel::reveal(Node* part, Handler<> shown) {
    // The first part shows at once, the next after 0.5 seconds, the third after 1. The delay is
    // fixed at the time of the call, and the callback runs when the part becomes visible, so a
    // number does not roll unseen.
    part->setVisible(revealDelay_ == 0);
    if (revealDelay_ == 0)
        shown();
    else
        part->run(sequence(wait(revealDelay_), ::show(), call(shown)));
    revealDelay_ += 0.5f;
}

void PrizePanel::addRow(const PrizeRow& row) {
    if (rowsUsed_ == std::ssize(slots_)) return logLine("The prize panel has no room for " + row.caption);
    Slot& slot = slots_[rowsUsed_++];
    slot.caption->setText(row.caption);
    slot.icon->setVisible(row.picture && setPicture(*slot.icon, *row.picture));
    const int crit = static_cast<int>(row.crit.value_or(0));
    slot.crit->setVisible(row.crit.has_value());
    slot.crit->setText(UIHelper::getCritString(crit).value_or(""));
    slot.crit->setColor(UIHelper::getCritColor(crit).value_or(Color()));
    // The row is centred as it will read in the end.
    slot.value->setText(std::to_string(row.value));
    // rowsUsed_ already counts this row, so 1 means the first.
    if (battleKind() == BattleDailyCopy && rowsUsed_ == 1) centreFirstRow();

    slot.value->setText("0");
    shift(slot.group, {0, offset_});
    // The slot can be held by reference because slots_ is an array inside the panel; the value is
    // copied because the row is gone by the time a delayed callback runs.
    reveal(slot.group, [&slot, value = static_cast<double>(row.value)] {
        slot.roll = lazy::schLabel(slot.value, 0, value, {.plain = true});
    });
}

void PrizePanel::centreFirstRow() {
    constexpr float toIcon = 35;
    constexpr float toNumber = 32;
    const Slot& slot = slots_[0];
    const float caption = slot.caption->size().width;
    // x is where the caption ends. On a screen 640 wide, a caption of 120 and a number of 53 make
    // 240 with the gaps, so x is 200 + 120 = 320, the icon goes to 355 and the number to 387,
    // ending at 440.
    const float x =
        (screenSize.width - (caption + slot.value->size().width + toIcon + toNumber)) / 2 + caption;
    setX(slot.caption, x);
    setX(slot.icon, x + toIcon);
    setX(slot.value, x + toIcon + toNumber);
}

void PrizePanel::addBossLines(const std::vector<std::string>& lines) {
    if (lines.empty()) return;
    const Node* firstRow = slots_[0].group;
    // The last row has already moved up by offset_. An unused first row has not, so the offset is
    // added there, and the lines begin one row height above its position.
    float y = rowsUsed_ > 0 ? slots_[rowsUsed_ - 1].group->position().y
                            : firstRow->position().y + firstRow->size().height + offset_;
    auto hang = [&](Node* line, Size size) {
        y -= 5;
        line->setPosition(screenCentre.x - size.width / 2, y);
        y -= size.height;
        reveal(line);
    };
    for (const std::string& markup : lines) {
        auto* line =
            node->add<RichLabel>(RichLabel::Options{.fontSize = 22, .dimensions = {screenSize.width, 0}});
        line->enableLabelOutline(black, 2);
        line->setLabelString(markup);
        hang(line, line->getLabelSize());
    }
    Label* note = node->addChild(newTTFLabel({.text = "（奖励已通过奖励中心发放）",
                                              .size = 22,
                                              .color = {255, 102, 0},
                                              .outline = 2,
                                              .anchor = {0, 1}}));
    hang(note, note->size());
    // getHeight takes the lower of this and freedHeight as the panel's foot: a node 300 high with
    // 80 freed and lines that end at 50 counts as 250.
    linesEnd_ = y;
}

void PrizePanel::showExperience(const BattleResultData& result) {
    const std::int64_t held = g_selfModel->roleOrDefault().exp;
    const std::int64_t gained = result.changeAttr.exp.value_or(0);
    const float now = share(held, neededAt(result.curAttr));
    Node* gain = getUI("imgExpAdd");
    Node* bar = getUI("imgExpBar");
    getUI("lblExp")->setVisible(false);

    lazy::fadeEver(gain, 0.8f);

    // The bar grows from the moment at which it is seen.
    if (result.changeAttr.level > 0) {
        // The role's experience is already the new one. With 100 needed for the old level, 50
        // gained and 30 held now, 20 went into the old level, so the bar starts at 0.8, fills up,
        // and begins again from 0.
        const std::int64_t lastLevel = neededAt(result.preAttr);
        gain->setScale(1, 1);
        bar->setScale(share(lastLevel - (gained - held), lastLevel), 1);
        const auto startAnew = [gain, bar, now] {
            gain->setScale(now, 1);
            bar->setScale(0, 1);
        };
        reveal(experience_, [=] {
            bar->run(sequence(scaleTo(barSeconds, 1, 1.f), call(startAnew), scaleTo(barSeconds, now, 1.f)));
        });
    } else {
        gain->setScale(now, 1);
        // Without a new level, 80 held after a gain of 30 with 200 needed lets the bar grow from
        // 0.25 to 0.4.
        bar->setScale(share(held - gained, neededAt(result.curAttr)), 1);
        reveal(experience_, [=] { bar->run(scaleTo(barSeconds, now, 1.f)); });
    }
}

}  // namespace earlier
