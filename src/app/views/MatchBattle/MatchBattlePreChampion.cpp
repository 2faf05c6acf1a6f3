/*
 * Lists past seasons, one row each, with the camps' champions side by side and the camps' names in
 * a strip below the list. The constructor turns the reply into seasons through the model, and the
 * list calls addSeason to fill a row, which calls addChampion for each camp that has one. A
 * champion's index in the season picks the column, and the names below use the same columnOf, so
 * both arrays must hold the camps in the same order.
 */
#include "src/app/views/MatchBattle/MatchBattlePreChampion.h"

#include "src/app/views/MatchBattle/CampMatch.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/RoleKey.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/MatchBattleText.h"

namespace {

constexpr Rect listPlace{10, 200, 620, 775};
constexpr float rowHeight = 272;
constexpr float columnWidth = 198;

// The middle of a camp's column in the list.
float columnOf(std::size_t camp) {
    // Camp 1 stands in the middle of the list and the others a column's width to either side: 620
    // / 2 = 310, so camps 0, 1 and 2 get 112, 310 and 508.
    return listPlace.width / 2 + (static_cast<float>(camp) - 1) * columnWidth;
}

void addLine(Node* parent, const std::string& words, Vec2 middle, Color color, float height = 28) {
    constexpr float width = columnWidth - 24;
    addBoxText(parent, words, 19, {middle.x - width / 2, middle.y - height / 2, width, height}, Align::Center,
               color);
}

void addChampion(Node* cell, const Value& champion, float x) {
    std::string server = LuaUtil::getUUIDChannel(champion["role_id"].text());
    addLine(cell,
            withLevel(oneLine(withServer(server, champion["role_name"].text()), 19, columnWidth),
                      champion["level"]),
            {x, 48}, COLOR_CHUN_WHITE, 52);
    if (champion["spirit"].present())
        addPlayerHead(cell, {champion["spirit"], champion["medal"], {}}, {x, -16}, 0.75f);
    addLine(cell, captionOf(Text::campPoints) + champion["points"].text(), {x, -74}, COLOR_JINSE);
    addLine(cell, captionOf(Text::power) + MatchBattleModeData::shortPower(champion["honor"]), {x, -102},
            LuaUtil::getColorByFightPoint(champion["honor"]));
}

void addSeason(Node* cell, const MatchBattleModeData::Season& season) {
    addSprite9(cell, "public_twoFrame.png", {listPlace.width - 6, rowHeight - 8}, {listPlace.width / 2, 0});
    addText(cell, text(Text::seasonNumber, season.number), 26, {listPlace.width / 2, 102}, 0.5f,
            COLOR_GRAYBROWN);
    addSprite(cell, "public_lineCut", {listPlace.width / 2, 78});
    for (std::size_t camp = 0; camp < season.champions.size(); ++camp) {
        // A camp without a champion holds no map here. Its column stays blank, and the later camps
        // keep their places.
        if (season.champions[camp].isMap()) addChampion(cell, season.champions[camp], columnOf(camp));
    }
}

}  // namespace

MatchBattlePreChampion::MatchBattlePreChampion(const ViewData& reply) {
    addBackground(this, CampMatch::background);
    addHeadline(this, text(Text::campMatch));
    addList(this, listPlace, rowHeight, MatchBattleModeData::pastSeasons(reply), addSeason);
    addSprite9(this, "public_twoFrame.png", {listPlace.width - 6, 54}, {Display::cx, 168});
    // These names are children of the view and not of a row, so the list's own x is added: camp 0
    // stands at 10 + 112 = 122.
    for (std::size_t camp = 0; camp < MatchBattleModeData::camps.size(); ++camp)
        addLine(this, CampMatch::campName(MatchBattleModeData::camps[camp]),
                {listPlace.x + columnOf(camp), 168}, COLOR_GRAYBROWN);
}
