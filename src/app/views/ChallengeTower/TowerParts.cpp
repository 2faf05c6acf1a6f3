/*
 * Holds the parts that the tower's screen and pop-ups share; floors are read from
 * challengeTownData at the time of the call.
 */
#include "src/app/views/ChallengeTower/TowerParts.h"

#include "src/data/modes/ChallengeTownData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

void closeWithTheRun(View* popUp) {
    // The floor is kept from when the pop-up opened. Going up from 5 to 6 leaves it open, while a
    // fall from 5 to 1 closes it.
    onChange(popUp, [popUp, floor = challengeTownData.layer] {
        if (challengeTownData.layer < floor) display.closeView(popUp);
    });
}

std::string floorName() {
    Value floor = tableRow("towerFloor", challengeTownData.layer);
    return floor[LuaUtil::languageColumn("name_")].text(text(Text::allStagesCleared));
}

Node* addStarLine(Node* parent, std::string_view caption, std::string_view number, Vec2 place) {
    auto* line = parent->add<Node>();
    line->setPosition(place);
    Sprite* star = addSprite(line, "battle_endStarLight");
    star->setScale(0.36f);
    lineUp({addText(line, caption, 22, {}), star, addText(line, number, 22, {})}, {}, 0.5f, 4);
    return line;
}

Node* addColumn(Node* parent, int column, float bottom, float height) {
    constexpr float pitch = 192;
    auto* plate = parent->add<Node>();
    // Columns 0, 1 and 2 stand at -192, 0 and 192 from the middle, with plates 184 wide and so 8
    // apart.
    plate->setPosition(Display::cx + pitch * static_cast<float>(column - 1), bottom);
    addSprite9(plate, "res/common/uiTower/tower_column", {pitch - 8, height}, {0, height / 2});
    return plate;
}
