/*
 * Draws the bingo board and the awards around it, and lets the player claim the awards of full
 * lines. The constructor sets up the fixed parts and an empty node for the line awards, which
 * stays empty until showLineAwards() is called. That method can be repeated at will, as it clears
 * the node and rebuilds it from bingoModeData.
 */
#include "src/app/views/Activity/ActiveBingo/BingoBoard.h"

#include "src/app/widgets/ItemIcon.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/ActiveBingoText.h"

class CardInfoNode;
class ItemInfoView;
class ShowHeroSkinNode;

namespace {

constexpr int side = BingoModeData::side;
constexpr float pitch = 70;

Vec2 placeOfLine(int line) {
    constexpr float right = 585, below = 500, above = 1010;
    if (line <= side) return {right, BingoBoard::placeOf(line * side).y};
    if (line <= 2 * side) return {BingoBoard::placeOf(line - side).x, below};
    return {right, line < BingoModeData::lineCount ? above : below};
}

// Awards that are not items open nothing. The debris test comes before the skin test, so a debris
// item opens its card even if it has a skinId.
void openInfo(const AwardEntry& award) {
    if (award.type != ClintEnum::item) return;
    const Value item = tableRow("item", award.id);
    if (item["isDebris"].integer() == 1)
        display.pushView<CardInfoNode>({{"id", item["awardsCard"]}});
    else if (!item["skinId"].isZero())
        display.pushView<ShowHeroSkinNode>({{"cardId", item["skinCard"]}, {"skinId", item["skinId"]}});
    else
        display.pushView<ItemInfoView>({{"id", award.id}});
}

}  // namespace

BingoBoard::BingoBoard() {
    constexpr float length = side * pitch;
    const std::optional<BingoModeData::FinalAward>& prize = bingoModeData.getFinalAwardData();
    addSprite(this, "uiBingo/Binggo_under.png", middle());
    if (prize) addSprite(this, "uiBingo/" + prize->underSkinId + ".png", middle());
    for (Vec2 way : {Vec2{0, 1}, Vec2{0, -1}, Vec2{1, 0}, Vec2{-1, 0}}) {
        // The extra 2 is half the thickness of the strip, which puts it just outside the cells.
        // The left and right strips are turned upright by 90 degrees.
        Sprite* edge = addSprite(this, "public_oneFrameWideLine3", middle() + way * (length / 2 + 2));
        edge->setSize(length, 4);
        edge->setRotation(90 * way.x);
    }
    lines_ = add<Node>();
    if (prize) addFinalAward(*prize);
}

// Cells run from left to right and then down: cell 1 is at (145, 940), cell 2 at (215, 940) and
// cell side + 1 at (145, 870).
Vec2 BingoBoard::placeOf(int cell) {
    return {145 + pitch * static_cast<float>((cell - 1) % side),
            940 - pitch * static_cast<float>((cell - 1) / side)};
}

Vec2 BingoBoard::middle() {
    return (placeOf(1) + placeOf(side * side)) * 0.5f;
}

void BingoBoard::addFinalAward(const BingoModeData::FinalAward& prize) {
    constexpr float x = 60, seconds = 1.4f;
    addSprite(this, "uiBingo/Binggo_show2.png", {x - 2, 518});
    // The icon starts at 480 and rises to 540 once; from then on it sways between 525 and 540,
    // because both moves have fixed targets.
    addButton(this, "uiBingo/" + prize.icon + ".png", {}, {x, 480}, [award = prize.award] {
        openInfo(award);
    })->run(repeatForever(sequence(moveTo(seconds, {x, 540}), moveTo(seconds, {x, 525}))));
    addBoxText(this, text(Text::grandPrize), 16, {x - 50, 455, 96, 24}, Align::Center, COLOR_JINSE);
}

void BingoBoard::showLineAwards() {
    lines_->removeAllChildren();
    for (const BingoModeData::Line& line : bingoModeData.activeBingoConfig) addLineAward(line);
}

void BingoBoard::addLineAward(const BingoModeData::Line& line) {
    ItemIcon* icon = addPlaced(lines_, std::make_unique<ItemIcon>(line.award.id, line.award.num),
                               placeOfLine(line.number), 0.65f);
    // The number of a line decides where its award stands, while its id is the key to its state
    // and its claim.
    const RewardState state = bingoModeData.lineInfoById(line.id);
    if (state == RewardState::Claimable) {
        icon->addChild(SpineManager::createSelectionGlow(), 100);
        icon->setEventListener([this, id = line.id] { claimLine(id); });
    } else if (state == RewardState::Claimed) {
        icon->passOnColor(true);
        icon->setColor({110, 110, 110});
        // The stamp belongs to lines_ and not to the icon, so the grey of the icon does not reach
        // it.
        addText(lines_, text(Text::claimed), 17, icon->position(), 0.5f, COLOR_GREEN)->setRotation(-45);
    }
}

void BingoBoard::claimLine(std::int64_t id) {
    request(this, "getActiveBingoLineAward", {{"skipID", id}}, [this] {
        // ActiveBingoView answers this event with a refresh from the server; the awards here are
        // redrawn without waiting for that.
        announce(BingoModeData::lineEvent);
        showLineAwards();
    });
}
