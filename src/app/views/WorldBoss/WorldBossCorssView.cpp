/*
 * Sets up the shared boss screen with the model, commands and prices of the cross-server hunt,
 * then adds its rewards, its servers and four bosses from a fixed list. Which boss is fought comes
 * from the model and does not change the picture.
 */
#include "src/app/views/WorldBoss/WorldBossCorssView.h"

#include "src/app/widgets/Badges.h"
#include "src/app/widgets/ModeBar.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/display/Kit.h"

namespace {

// By row of "worldBossCross", from the back to the front. Other rows have no place.
constexpr struct {
    int row;
    float scale;
    Vec2 place;
    Size touchArea;
} bosses[] = {{10004, 0.5f, {460, 680}, {280, 280}},
              {10003, 0.6f, {140, 620}, {200, 200}},
              {10002, 0.7f, {190, 330}, {260, 280}},
              {10001, 0.9f, {500, 140}, {280, 480}}};

}  // namespace

// The controls end at 390, which leaves the right side to the front boss at 500.
WorldBossCorssView::WorldBossCorssView()
    : BossScreen({.model = worldBossCorssModeData,
                  .key = ClintEnum::moudleWorldBossCross,
                  .fightType = ClintEnum::worldBossCross,
                  .background = "res/common/uiBossCrossServer/bossCrossServer_bg.png",
                  .rankings = "getWorldCrossRankings",
                  .helpRow = HelpRow::crossWorldBoss,
                  .attemptPrice = SystemRow::crossBossFightPrice,
                  .inspirePrice = SystemRow::crossBossInspirePrice,
                  .inspiredDamage = SystemRow::crossBossInspiredDamage,
                  .controlsWidth = 390}) {
    bar()->addRewards()->add<WorldCrossRed>();
    // The servers are those in the row of the boss being fought, not of all four.
    bar()->addServers(tableRow("worldBossCross", worldBossCorssModeData.bossId)["crossServer"]);
    // The list's order is the drawing order, so a later boss covers an earlier one.
    for (const auto& boss : bosses)
        addBoss(tableRow("worldBossCross", boss.row)["bossId"], boss.place, boss.scale, boss.touchArea);
}
