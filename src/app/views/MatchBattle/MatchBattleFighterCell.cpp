/*
 * Draws one opponent of the camp match and starts the fight against them. The constructor sets the
 * hero's figure, the head and three lines of text around the node's origin, then adds either the
 * mark of defeat or a tap area. A tap leads to fight, which checks the tries left in the shared
 * model before it asks the server, and playBattle takes the reply.
 */
#include "src/app/views/MatchBattle/MatchBattleFighterCell.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/MatchBattleText.h"

MatchBattleFighterCell::MatchBattleFighterCell(const MatchOpponent& opponent) {
    auto line = [this](const std::string& words, float y, Color color) {
        addBoxText(this, words, 20, {-95, y - 15, 190, 30}, Align::Center, color);
    };
    SpineManager::addHero(this, opponent.spirit, {}, 0.46f);
    addPlayerHead(this, {opponent.spirit, opponent.medal, {}}, {0, 245}, 0.6f);
    addSprite(this, "res/common/uiChallenge/challenge_nameUnder", {0, 313})->setSize(220, 62);
    line(oneLine("S" + std::to_string(opponent.channel) + "-" + opponent.role_name, 14, 190), 327,
         COLOR_CHUN_WHITE);
    line(captionOf(Text::power) + std::to_string(opponent.honor), 299,
         LuaUtil::getColorByFightPoint(opponent.honor));
    line(text(Text::opponentPoints) + " " + std::to_string(opponent.point), -44, COLOR_JINSE);

    constexpr Vec2 body{0, 100};
    // A beaten opponent gets no tap area, so no fight can start from here. The handler keeps its
    // own copy of the opponent, as it runs after the constructor's reference may be gone.
    if (opponent.state == 1)
        addSprite(this, "uimatchcamp/" + LuaUtil::language + "/match_defeated", body);
    else
        addTapArea(this, {170, 210}, body, [this, opponent] { fight(opponent); })->setName("opponent");
}

void MatchBattleFighterCell::fight(const MatchOpponent& opponent) {
    if (matchBattleModeData.matchInfos.residual_times <= 0)
        return display.showTip(text(Text::noTriesLeftToday));
    request(this, "FightStart", opponent.fightFields(ClintEnum::matchBattle), playBattle);
}
