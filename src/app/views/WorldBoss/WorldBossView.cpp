/*
 * Sets up the shared boss screen for the boss of the player's own server, with controls over the
 * full width. It adds the rewards and the summon button, each with its badge, then the current
 * boss and, for one of them, a speech bubble.
 */
#include "src/app/views/WorldBoss/WorldBossView.h"

#include "src/app/widgets/Badges.h"
#include "src/app/widgets/ModeBar.h"
#include "src/data/modes/WorldBossModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/enum/text/WorldBossText.h"

class BloodSummonView;

// A reward for the count of today's attacks can be claimed.
class WorldBossAwardRed : public RedDotNode {
public:
    WorldBossAwardRed() : RedDotNode([] { return worldBossModeData.showsBadge(); }) {}
};

namespace {

// The one boss that has something to say.
constexpr std::int64_t cloudWhale = 10002;

void openSealSummon() {
    AudioManager::playEffect("res/sound/ui_bloodOpen.mp3");
    display.pushView<BloodSummonView>();
}

}  // namespace

WorldBossView::WorldBossView()
    : BossScreen({.model = worldBossModeData,
                  .key = ClintEnum::moudleWorldBoss,
                  .fightType = ClintEnum::worldBoss,
                  .background = "res/common/uiBoss/boss_bg.png",
                  .rankings = "getWorldRankings",
                  .helpRow = HelpRow::worldBoss,
                  .attemptPrice = SystemRow::bossFightPrice,
                  .inspirePrice = SystemRow::bossInspirePrice,
                  .inspiredDamage = SystemRow::bossInspiredDamage,
                  .controlsWidth = Display::width}) {
    bar()->addRewards()->add<WorldBossAwardRed>();
    bar()->addButton("btn_commonBloodAward.png", openSealSummon)->add<WorldBossBloodRed>();

    // Two ids are in play: the model's bossId is a row of "worldBoss", and the "bossId" in that
    // row is the card to draw.
    if (!LuaUtil::IS_CHECK)
        addBoss(tableRow("worldBoss", worldBossModeData.bossId)["bossId"], {Display::cx, 400}, 0.75f,
                {400, 360}, true);
    // Compared with the row's id, not with the card's.
    if (worldBossModeData.bossId == cloudWhale) {
        // Upside down, so that its tail points at the boss.
        addSprite(this, "res/common/uiBoss/boss_qipao", {490, 805})->setScale(1, -1);
        // The words hang on the screen and not on the bubble, whose flip would turn them over too.
        // Their box has its middle at 378 + 112 = 490, the bubble's own x.
        addBoxText(this, text(Text::soQuiet), 20, {378, 784, 224, 62}, Align::Center, COLOR_BROWN_DEEP)
            ->setOutline({}, 0);
    }
}
