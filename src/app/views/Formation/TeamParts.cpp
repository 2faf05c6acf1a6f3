/*
 * Builds hero icons, the strip of positions, side buttons and slot locks for the team screens,
 * hangs each on the parent it is given, and returns all but the lock, so that the caller can add
 * contents or taps.
 */
#include "src/app/views/Formation/TeamParts.h"

#include "src/app/widgets/CardIcon.h"
#include "src/data/card/DOCardObject.h"
#include "src/display/Kit.h"

CardIcon* addTeamIcon(Node* parent, const DOCardObject* hero, Vec2 place, float scale) {
    auto* icon = addPlaced(parent, std::make_unique<CardIcon>(), place, scale);
    if (hero)
        icon->showHero(hero->cardId, hero->evoLv, hero->skin);
    else
        icon->setCardRoleId(-1);
    icon->setEventListener([] {});
    return icon;
}

ScrollView* addPositionStrip(Node* parent, float width) {
    addSprite9(parent, "public_bagUnder.png", {680, 150}, {Display::cx, 1085});
    auto* strip = parent->add<ScrollView>(Size{width, 120}, ScrollView::Direction::Horizontal);
    strip->setPosition(20, 1015);
    strip->setContentWidth(710);
    strip->setBounce(true);
    strip->setScrollBar(false);
    strip->setSwallowTouches(false);
    return strip;
}

Vec2 stripPlace(int cell) {
    // Cells are 100 apart: cell 1 has its middle at 55 and cell 7 at 655, within the strip's
    // content width of 710.
    return {static_cast<float>(100 * cell - 45), 58};
}

UIButton* addSideButton(Node* parent, std::string_view title, Side side, int row, Handler<> action) {
    // Row 0 lies at 445 and row 1 at 373, below it.
    Vec2 place{side == Side::Left ? 65.0f : 575.0f, static_cast<float>(445 - 72 * row)};
    UIButton* button = addButton(parent, "uiZhenrong/zr_botton.png", title, place, std::move(action));
    // One picture serves both edges, mirrored at the left.
    button->setFlipped(side == Side::Left);
    return button;
}

void addSlotLock(Node* slot, std::string_view level) {
    auto* lock = slot->addAt<Node>(20);
    addSprite(lock, "public_lock.png", {0, 8})->setScale(0.85f);
    addText(lock, level, 20, {0, -30}, 0.5f);
}
