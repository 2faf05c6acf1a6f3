/*
 * Shows a hero's frame, portrait and marks. The ways in all go through updataCard(), which loads
 * the table row, picks the frame and sets the skin; balls, star and stripe are put on by further
 * calls. For an own hero, cardObj is filled first, because updataCard() takes evolution and skin
 * from it. Without a row, only an empty frame is shown.
 */
#include "src/app/widgets/CardIcon.h"

#include "engine/scene/Sprite.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/data/card/CardModeData.h"
#include "src/display/Display.h"
#include "src/display/Follow.h"
#include "src/display/Sprites.h"

class CardInfoNode;

namespace {

constexpr int starOrder = 3;
// Far above the star, so the cover hides it too.
constexpr int coverOrder = 3000;

}  // namespace

std::string skinPortrait(const Value& skinRow) {
    std::string icon = skinRow["icon"].text();
    // This one icon is taken from the item folder; all others are looked for among the heroes.
    return (icon == "item_3019000" ? "res/commonNo/icon/item/" : "res/commonNo/icon/hero/") + icon;
}

CardIcon::CardIcon() {
    setScale(0.9f);
}

CardIcon::CardIcon(const Value& card, std::optional<int> frameLv) : CardIcon() {
    updataCard(card, frameLv);
}

void CardIcon::updataCard(const Value& card, std::optional<int> frameLv, bool byAptitude) {
    cardId = card.integer();
    start(tableRow("card", cardId));
    if (row_.isAbsent()) {
        showFrame("zr_frame3");
        return;
    }
    if (byAptitude) {
        std::int64_t aptitude = row_["aptitude"].integer();
        // Aptitude 15 gives zr_frame4 and 18 gives zr_frame7. Outside that range no frame is
        // chosen here.
        if (aptitude >= 15 && aptitude <= 18) showFrame("zr_frame" + std::to_string(aptitude - 11));
    } else {
        // frameLv counts from 1 and showEvolution() from 0, so 3 becomes 2. Without frameLv the
        // own hero's evolution counts, or else 0.
        showEvolution(frameLv ? *frameLv - 1 : cardObj ? cardObj->evoLv : 0);
    }
    setSkin(cardObj ? Value(cardObj->skin) : Value());
    // Empty frames have returned above and so get no cover.
    if (LuaUtil::IS_CHECK) {
        mark(cover_, LuaUtil::newSprite("commonNo/icon/hero/heroIcon_99999999.png"), {}, coverOrder);
    }
}

void CardIcon::setCardRoleId(const Value& uid, std::optional<int> frameLv, bool byAptitude) {
    cardObj = cardModeData.roleCardList.get(uid.integer());
    roleCardId = cardObj ? cardObj->roleCardId : 0;
    if (cardObj) {
        updataCard(cardObj->cardId, frameLv, byAptitude);
        // The lambda holds its own reference to the hero, so the reading stays valid even when
        // cardObj is replaced.
        follow(
            this, [hero = cardObj] { return hero->skin; }, [this](std::int64_t skin) { setSkin(skin); });
        return;
    }
    updataCard(0);
    // Must follow updataCard(0), which sets the frame of an empty icon.
    if (uid.integer() == -1) showFrame("zr_frame1");
    showBalls(0);
}

void CardIcon::showHero(const Value& card, int evolution, const Value& skin, const Value& transfiguration) {
    // updataCard() takes the 1 off again: evolution 2 goes in as 3 and is shown as 2.
    updataCard(card, evolution + 1);
    if (row_.isAbsent()) return;
    if (!skin.isZero()) setSkin(skin);
    setBall(evolution);
    if (!transfiguration.isZero()) showBianshengStar(transfiguration);
}

void CardIcon::setSkin(const Value& skin) {
    // The default skin comes from row_, so the card's row must be loaded before.
    showPicture(skinPortrait(tableRow("skin", skin.isZero() ? row_["skinDefault"] : skin)));
}

void CardIcon::showOther() {
    if (cardObj) setBall(cardObj->evoLv);
}

void CardIcon::showBianshengStar(const Value& transfiguration) {
    Value id = transfiguration;
    // Without an id, the own hero's entry is looked up by roleCardId; if there is none, the star
    // is left as it is.
    if (id.isZero()) {
        auto own = cardModeData.biansheng.find(roleCardId);
        if (own == cardModeData.biansheng.end()) return;
        id = own->second;
    }
    int level = toInt(tableRow("transfiguration", id)["starLv"]);
    mark(star_, UiUtil::getBSStarIcon(level), {48, -45}, starOrder);
}

void CardIcon::setBattleAndAssist() {
    if (!cardObj) return;
    // Assist is asked first, so it wins if both should hold.
    const char* stamp = cardObj->isInAssistSelf()   ? "beibao_zhuzhen"
                        : cardObj->isInBattleSelf() ? "beibao_yishangzheng"
                                                    : nullptr;
    if (stamp) addStripe(stamp, 0.65f);
}

void CardIcon::setGray() {
    Sprite* cover = addSprite(this, "uiPublic/public_twoFrame.png");
    cover->setScale(1.16f);
    cover->setOpacity(170);
    setEventListener([] {});
}

void CardIcon::openInfo() {
    // The unique id goes first; the card id serves for heroes that are not the player's own.
    display.pushView<CardInfoNode>({{"id", roleCardId > 0 ? roleCardId : cardId}});
}
