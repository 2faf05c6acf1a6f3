/*
 * Shows one warfare stage at a time, with its rewards, its drops and the buttons to fight or sweep
 * it. The stage's id lies in the model, and updateStage() turns it into curStageConfig_, from
 * which the picture, the buttons and the arrows are set. Opening, an arrow, an award event or a
 * change of the player's level all lead through updateStage().
 */
#include "src/app/views/WarFare/WarFareView.h"

#include "src/app/views/WarFare/WarFareSaodangNode.h"
#include "src/app/views/WarFare/WarfareSweeps.h"
#include "src/app/widgets/Badges.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/ModeBar.h"
#include "src/app/widgets/PageArrows.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/RewardSlot.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/enum/text/WarFareText.h"

class ChallengeRankNode;

namespace {

const std::string folder = "res/common/uiHistoricalBattles/";
constexpr float titleY = 892;
constexpr float buttonY = 250;

}  // namespace

WarFareView::WarFareView() {
    addBackground(this, folder + "historical_bg.png");
    addBar();
    addSprite(this, folder + "historical_strategyInfo", {Display::cx, 335});
    stage_ = add<Node>();
    arrows_ = addPageArrows(this, {Display::cx, titleY}, 215, [this](int way) { turn(way); });
    sweep_ = addButton(this, "btn_normalRed.png", text(Text::sweep), {200, buttonY}, [this] { sweep(); });
    // Gets no place here, because showButtons() moves it, and the cost line with it, for each
    // stage.
    challenge_ = addButton(this, "btn_normalYello.png", text(Text::challenge), {}, [this] { fight(); });
    for (UIButton* button : {sweep_, challenge_}) button->price = samePrice;
    cost_ = addWarfareCost(this, 1, {});
    levelLimit_ = addText(this, {}, 26, {Display::cx, buttonY - 15}, 0.5f, COLOR_YELLOW_DEEP);

    listen(this, WarfareModeData::eventAward, [this] { updateStage(); });
    // Stays last: updateStage() uses the arrows, the buttons, the cost line and the level text,
    // whose pointers hold nothing usable until the lines above have set them.
    follow(
        this, [] { return roleInfoModeData.level; }, [this] { updateStage(); });
}

void WarFareView::addBar() {
    ModeBar* bar = addModeBar(this, ClintEnum::moudleWarFare, HelpRow::warfare);
    bar->addShop();
    // The mode's key is added to the reply, so that the ranking view is told whose ranking it
    // gets.
    bar->addRequest("btn_commonRank.png", "getWarfareRanking", [](const Value& reply) {
        display.pushView<ChallengeRankNode>(Record(reply).set("moudle", ClintEnum::moudleWarFare));
    });
    bar->addRewards()->add<WarfareRed>();
}

void WarFareView::updateStage() {
    // Runs before curStageId is read below, and returns the furthest stage that the forward arrow
    // may reach.
    std::int64_t nextStageId = warfareModeData.prepareStage();
    curStageConfig_ = tableRow("warfareStage", *warfareModeData.curStageId);
    stage_->removeAllChildren();
    if (curStageConfig_.present()) showStage();
    showButtons();
    // Back needs a stage before this one in the table. Forward also depends on progress: with
    // nextStageId 7 the arrow shows on stage 5 and is gone on stage 7.
    arrows_->show(!curStageConfig_["front"].isZero(), *warfareModeData.curStageId < nextStageId);
}

void WarFareView::showStage() {
    const Value& row = curStageConfig_;
    addTitle(stage_, text(Text::stageNumber, row["name"]), {Display::cx, titleY});
    addSprite(stage_, folder + row["warfareImage"].text(), {Display::cx, 725});
    addSprite(stage_, folder + LuaUtil::language + "/" + row["warfareName"].text(), {Display::cx, 562});
    addPrices(stage_, {{ClintEnum::gold, row["silver"].integer()}, {ClintEnum::exp, row["exp"].integer()}},
              {Display::cx, 478}, {.caption = captionOf(Text::rewards), .fontSize = 22, .anchorX = 0.5f});
    showDrops();
}

void WarFareView::showDrops() {
    AwardList drops = RewardSlot::fromList(curStageConfig_["firstDrop"]);
    // Counted before the normal drops are appended to the same list. With two first drops and
    // three normal ones the row has five places, and only places 0 and 1 get the caption.
    auto firsts = static_cast<std::size_t>(drops.length());
    for (const AwardEntry& drop : RewardSlot::fromList(curStageConfig_["normalDrop"])) drops.push(drop);
    RewardRow* row = addRewards(stage_, drops, {Display::cx, 392},
                                {.pitch = 104, .scale = 0.9f, .centred = true, .width = 560});
    for (std::size_t place = 0; place < firsts; ++place) {
        // A place in the row may have no icon, and then gets no caption.
        if (Icon* icon = row->icons()[place])
            addText(icon, text(Text::firstClear), 22, {0, -66}, 0.5f, COLOR_JINSE);
    }
}

void WarFareView::showButtons() {
    int level = toInt(curStageConfig_["openLv"]);
    bool locked = roleInfoModeData.level < level;
    // Without a table row nothing can be fought, whatever the level, so both buttons and the cost
    // stay hidden.
    bool open = curStageConfig_.present() && !locked;
    bool beaten = warfareModeData.offersSweep(*warfareModeData.curStageId);
    // A beaten stage has two buttons, the sweep at 200 and the challenge at 440; otherwise the
    // challenge stands alone in the middle.
    float x = beaten ? 440 : Display::cx;
    sweep_->setVisible(open && beaten);
    challenge_->setVisible(open);
    challenge_->setPosition(x, buttonY);
    cost_->setVisible(open);
    cost_->setPosition(x, buttonY - 56);
    levelLimit_->setText(locked ? text(Text::opensAtLevel, level) : "");
}

void WarFareView::turn(int way) {
    // The columns "front" and "next" link the stages by id, and 0 ends the chain. The ids
    // themselves need not be consecutive.
    Value stage = curStageConfig_[way < 0 ? "front" : "next"];
    if (stage.isZero()) return;
    warfareModeData.curStageId = stage.integer();
    updateStage();
}

void WarFareView::fight() {
    // Stops here with a tip, before anything is sent; the reply to the request goes straight to
    // playBattle.
    if (warfareModeData.costOf(1).lacks()) return display.showTip(text(Text::tooFewDiamonds));
    request(this, "fight", {{"fbid", curStageConfig_["id"].integer()}, {"fightType", ClintEnum::zhanyi}},
            playBattle);
}

void WarFareView::sweep() {
    // The pop-up opens only once the sweep is answered, as it is built from the record.
    sweepWarfare(this, curStageConfig_["id"].integer(), 1,
                 [](const Value& record) { display.pushView<WarFareSaodangNode>(record); });
}
