/*
 * Builds a pop-up with a column for each stage that the current floor's row names, and starts the
 * fight whose button is tapped. It is drawn once, in the constructor, so it closes when the floor
 * or the team's death changes instead of drawing itself anew.
 */
#include "src/app/views/ChallengeTower/ChallengeChooseNode.h"

#include "src/app/views/ChallengeTower/TowerParts.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/Columns.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/enum/text/ChallengeTowerText.h"

namespace {

constexpr float height = 440;

}  // namespace

ChallengeChooseNode::ChallengeChooseNode() {
    // Added before the plate and the buttons, so that it lies beneath them.
    auto* anywhere = add<UIBlank>(Size{Display::width, Display::height}, Vec2{});
    anywhere->luaFun = [this] { display.closeView(this); };

    closeOnceChanged(this, [] { return std::pair(challengeTownData.layer, challengeTownData.death); });

    Value floor = tableRow("towerFloor", challengeTownData.layer);
    addSprite9(this, "public_twoFrame.png", {616, height + 80}, {Display::cx, 590});
    addTitle(this, floorName(), {Display::cx, 840});
    constexpr int headings[] = {Text::easy, Text::normal, Text::elite};
    for (int place = 0; place < 3; ++place) {
        // Places 0 to 2 read the columns numbered 1 to 3. A missing stage leaves its place empty,
        // and the others don't move up.
        Value stage = tableRow("towerStage", floor[column("towerStage", place + 1)]);
        if (stage.present()) fillColumn(addColumn(this, place, 355, height), headings[place], stage);
    }
}

void ChallengeChooseNode::fillColumn(Node* column, int heading, const Value& stage) {
    addText(column, text(heading), 28, {0, height - 40}, 0.5f, COLOR_GRAYBROWN);
    float y = height - 90;
    addText(column, text(Text::rewards), 20, {0, y}, 0.5f, COLOR_GRAY);
    // Two drops stand at 306 and 262 and the star line at 218. Three bring it to 174, just above
    // the fixed caption at 142.
    for (const Price& drop : pricesInList(stage["normalDrop"]))
        addPrice(column, drop, {0, y -= 44}, {.scale = 0.45f, .fontSize = 22, .anchorX = 0.5f});
    addStarLine(column, {}, stage["star"].text(), {0, y - 44});
    fitWidth(addText(column, text(Text::powerAdvised), 18, {0, 142}, 0.5f, COLOR_GRAY), 156);
    addText(column, stage["power"].text(), 24, {0, 110}, 0.5f);
    // The id is copied, since the stage is gone by the time of a tap.
    addButton(column, "btn_normalYello.png", text(Text::fight), {0, 48}, [this, id = stage["id"].integer()] {
        request(this, "fight", {{"fbid", id}, {"fightType", ClintEnum::challengTown}}, playBattle);
    });
}
