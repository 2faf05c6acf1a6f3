/*
 * Builds a scrolling column of four touch tiles, each of which opens a guild view. Three of them
 * go through fetch, which sends a command and pushes the view from the request's callback; the
 * shop tile pushes its view at once. addTile returns the tile, so that the constructor can hang a
 * badge on its corner.
 */
#include "src/app/views/Family/FamilyView.h"

#include "src/app/views/Family/FamilyBadges.h"
#include "src/app/views/Family/FamilySuipianNode.h"
#include "src/display/Kit.h"
#include "src/enum/text/FamilyText.h"

class FamilyFightNode;
class FamilyInfoView;
class FamilyShopNode;

namespace {

constexpr int tiles = 4;
constexpr Size tileSize{620, 240};
constexpr float tileScale = 0.95f;
constexpr float areaHeight = titleBarBottom - footBarTop;
constexpr int mostMovesOfATap = 5;

}  // namespace

// V is only named here, so a forward declaration of the view is enough to open it.
template <class V>
Handler<> FamilyView::fetch(const char* command) {
    return [this, command] { request(this, command, {}, [] { display.pushView<V>(); }); };
}

FamilyView::FamilyView() {
    addBackground(this, "uiFamily/family_bg");
    auto* area = add<ScrollView>(Size{Display::width, areaHeight});
    area->setPosition(0, footBarTop);
    area->setBounce(true);

    addTile(area, 1, fetch<FamilyInfoView>("getMemberList"))->add<FamilyInfoRed>()->putOnCorner();
    addTile(area, 2, fetch<FamilySuipianNode>("getWishlist"));
    addTile(area, 3, [] { display.pushView<FamilyShopNode>(); });
    addTile(area, 4, fetch<FamilyFightNode>("getFamilyCopyInfo"))->add<FamilyStageRed>()->putOnCorner();
    // Who has come into the guild since the login has not heard of its hunt, for which the dots stand.
    if (familyStageModeData.curStageId == 0) request(this, "getFamilyCopyInfo");
}

Node* FamilyView::addTile(Node* area, int number, Handler<> open) {
    constexpr Vec2 middle{tileSize.width / 2, tileSize.height / 2};
    // Centres the tile in its quarter of the area: number 1 lies at 7/8 of the height, number 4 at
    // 1/8.
    float y = areaHeight * (1 - (static_cast<float>(number) - 0.5f) / tiles);
    auto* tile = addPlaced(area, std::make_unique<TouchPanel>(tileSize), {Display::cx, y}, tileScale);
    tile->setAnchor(0.5f, 0.5f);
    // The scroll area beneath must get the touches too, or a drag that begins on a tile could not
    // scroll. The handler therefore tells a tap by its moves: a release after 5 still opens, one
    // after 6 does not.
    tile->setSwallowTouches(false);
    tile->onTouch = [open](TouchPhase phase, const Touch& touch) {
        if (phase == TouchPhase::Release && touch.moves <= mostMovesOfATap) open();
    };
    addSprite(tile, "uiFamily/family_method" + std::to_string(number), middle);
    addSprite(tile, "uiFamily/family_bigFrame", middle);

    constexpr Vec2 plate{135, 190};
    addSprite9(tile, "uiChallenge/challenge_nameUnder", {230, 50}, plate);
    // The captions are read by offset, so the four text ids from guildHall on must stay
    // consecutive and in the order of the tiles.
    fitWidth(addText(tile, text(Text::guildHall + number - 1), 28, plate, 0.5f, COLOR_GRAYBROWN), 190);
    return tile;
}
