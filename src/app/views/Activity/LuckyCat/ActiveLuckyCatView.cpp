/*
 * Runs a paid draw and plays its result on six reels. A click sets the reels spinning, hides the
 * button and sends the request. A win arrives through the model's award event, which starts the
 * reveal; the stop of the leftmost reel ends it and brings the button back. A request that brings
 * no win stops the reels on their old digits. If it is unclear whether the try was counted,
 * isInDoubt_ turns clicks into questions to the server until the model has been fetched again.
 */
#include "src/app/views/Activity/LuckyCat/ActiveLuckyCatView.h"

#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/views/Activity/LuckyCat/ActiveLuckyCatNumNode.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/ChannelGroup.h"
#include "src/data/GameModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/ActiveCatModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActivityText.h"
#include "src/enum/text/LuckyCatText.h"

namespace {

std::string inLanguage(std::string_view picture) {
    return "uiLuckyCat/" + LuaUtil::language + std::string(picture);
}

}  // namespace

ActiveLuckyCatView::ActiveLuckyCatView() {
    addSprite(this, "uiLuckyCat/LuckyCat_bg.png", {Display::cx, Display::cy});
    addSprite(this, inLanguage("/LuckyCat_luckycat.png"), {Display::cx, 1015})->setScale(0.85f);
    addSprite(this, inLanguage("/LuckyCat_neverlose.png"), {525, 850})->setRotation(12);
    addCloseButton(this, {595, 1025});
    if (!LuaUtil::IS_CHECK)
        addHelpButton(this, helpRowOfBuild(HelpRow::luckyCat, HelpRow::luckyCatWz, HelpRow::luckyCatKy),
                      {45, 1025});
    addBoxText(this, text(Text::luckyCatExplained), 24, {40, 662, 560, 40}, Align::Center);
    addCounter();

    const Vec2 buttonPlace{Display::cx, 432};
    addSprite(this, inLanguage("/LuckyCat_getdown.png"), buttonPlace);
    UIButton* button =
        addButton(this, inLanguage("/LuckyCat_getup.png"), {}, buttonPlace, [this] { onClick(); });
    // Worked out from the try count on each call, so the button follows the model: after 2 tries
    // it gives the cost of the third.
    button->price = [] {
        return ActiveCatModeData::getCatConfigByTimes(activeCatModeData.catTimes + 1)["cost"].integer();
    };
    tryButton_ = button;

    facts_ = add<Node>();
    // A redraw during the reveal could show the outcome early, so it is skipped; endReveal() makes
    // up for it.
    follow(
        this, [] { return vipModeData.vipLv; },
        [this] {
            if (!isRevealing_) updateUI();
        });
    listen(this, ActiveCatModeData::luckyCatAwardEvent, [this] { updateGoldNum(); });
    // The next round has prices and an end of its own.
    const auto isOver = [] { return gameModeData.isPast(activeCatModeData.endTimeStr); };
    // The state at opening is kept in before, so a view opened after the end closes when a new end
    // time lies ahead. A hidden button means that a try is under way; since before does not
    // change, a later tick closes the view once the button is back.
    every(this, 1, [this, isOver, before = isOver()] {
        if (isOver() != before && tryButton_->visible()) display.closeView(this);
    });
}

void ActiveLuckyCatView::addCounter() {
    for (std::size_t place = 0; place < reels_.size(); ++place) {
        const Vec2 at{Display::cx + 80 * (static_cast<float>(place) - 2.5f), 571};
        addSprite(this, "uiLuckyCat/LuckyCat_reel.png", at);
        reels_[place] = add<ActiveLuckyCatNumNode>(digits_[place] - '0');
        reels_[place]->setPosition(at);
    }
}

void ActiveLuckyCatView::updateUI() {
    facts_->removeAllChildren();
    addText(facts_, timeLine(Text::activityEnds, activeCatModeData.endTimeStr), 20, {Display::cx, 958}, 0.5f);
    addTerms();
    addLog();
}

void ActiveLuckyCatView::addTerms() {
    constexpr float left = 65, right = 350, upper = 348, lower = 308;
    addPane(facts_, {40, 282, 560, 92});
    // The row for the try to come. When the table has none, the price and the highest win are left
    // out.
    const Value next = ActiveCatModeData::getCatConfigByTimes(activeCatModeData.catTimes + 1);
    if (next.present()) {
        addPrice(facts_, {ClintEnum::diamond, next["cost"].integer()}, {left, upper},
                 {.caption = captionOf(Text::price), .scale = 0.4f});
        addPrice(facts_, {ClintEnum::diamond, next["maxAward"].integer()}, {left, lower},
                 {.caption = captionOf(Text::winUpTo), .scale = 0.4f, .color = COLOR_JINSE});
    }

    const int most = ActiveCatModeData::getMaxCatTimes();
    addText(facts_,
            captionOf(Text::triesLeft) + progressText(std::max(most - activeCatModeData.catTimes, 0), most),
            20, {right, upper});
    // Names the next VIP level while the table has one, say 4 to a player at 3, and the player's
    // own level at the top.
    const int vip = vipModeData.vipLv + (tableRow("vip", vipModeData.vipLv + 1).present() ? 1 : 0);
    addText(facts_,
            "VIP" + std::to_string(vip) + " " + captionOf(Text::tries) +
                tableRow("vip", vip)["luckyCatNum"].text(),
            20, {right, lower});
}

// From the bottom up, and scrolled to the top, where the last entry stands.
void ActiveLuckyCatView::addLog() {
    addPane(facts_, {40, 138, 560, 136});
    const std::vector<ActiveCatModeData::Win> wins(activeCatModeData.logList.rbegin(),
                                                   activeCatModeData.logList.rend());
    addList(facts_, {55, 146, 530, 120}, 30, wins, [](Node* cell, const ActiveCatModeData::Win& win) {
        lineUp({cell->add<UILabel>(oneLine(win.role_name, 20, 250), 20.0f, COLOR_GREEN),
                cell->add<UILabel>(text(Text::won)), addItemPicture(cell, ClintEnum::diamond, {}, 0.32f),
                cell->add<UILabel>(std::to_string(win.cat_award))},
               {265, 0}, 0.5f, 3);
    });
}

void ActiveLuckyCatView::onClick() {
    using enum ActiveCatModeData::Try;
    if (isRevealing_) return;
    if (isInDoubt_) return askAgain();
    const ActiveCatModeData::Try next = activeCatModeData.nextTry();
    if (next != Send)
        return display.showTip(text(next == NoneLeft ? Text::noTriesLeft : Text::tooFewDiamonds));

    for (ActiveLuckyCatNumNode* reel : reels_) reel->fastUpdate();
    // Hiding the button bars a second paid try while this one is open, and holds off the closing
    // timer.
    tryButton_->setVisible(false);
    request(this, "activeLuckyCatAward", {{"activeId", activeCatModeData.curActiveId}}, {},
            [this](Outcome, const Value& reply) {
                // A reveal already owns the reels and the button; stopping them here would replace
                // its targets.
                if (isRevealing_) return;
                stopReels();
                // A reply with a code is the server's own answer; without one the try may still
                // have been counted.
                if (!reply["code"].present()) askAgain();
            });
}

// Each try costs more than the one before, and nothing else tells how many were made.
void ActiveLuckyCatView::askAgain() {
    // Set before asking and cleared in the callback, so if no answer comes, the next click asks
    // again instead of paying.
    isInDoubt_ = true;
    request(this, "getActiveLuckyCatInfos", {{"activeId", activeCatModeData.curActiveId}}, [this] {
        isInDoubt_ = false;
        updateUI();
    });
}

void ActiveLuckyCatView::updateGoldNum() {
    constexpr double firstReelDelay = 3, delayStep = 0.6;
    isRevealing_ = true;
    // A minus sign is no digit for a reel, hence the floor of 0. A win of 1234 is then padded to
    // 001234.
    digits_ = std::to_string(std::max<std::int64_t>(activeCatModeData.lastAdd, 0));
    if (digits_.size() < reels_.size()) digits_.insert(0, reels_.size() - digits_.size(), '0');
    for (std::size_t place = 0; place < reels_.size(); ++place) {
        // Place 5 is told to stop at once, as 3 - 0.6 * 5 = 0, and place 0 after 3 seconds, so
        // place 0 is the last and its handler can end the reveal.
        after(this, firstReelDelay - delayStep * static_cast<double>(place), [this, place] {
            reels_[place]->update2Num(digits_[place] - '0', [this, place] {
                if (place == 0) endReveal();
            });
        });
    }
}

void ActiveLuckyCatView::endReveal() {
    isRevealing_ = false;
    tryButton_->setVisible(true);
    updateUI();
}

// Here digits_ still holds the last result, or the eights of the start. No handler is passed, so
// the button returns at once.
void ActiveLuckyCatView::stopReels() {
    for (std::size_t place = 0; place < reels_.size(); ++place)
        reels_[place]->update2Num(digits_[place] - '0');
    tryButton_->setVisible(true);
}
