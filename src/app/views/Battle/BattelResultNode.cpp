/*
 * Builds the screen that follows a battle, layer by layer: a shade, the hero, the banner, the
 * stars and the plates with the gains, then the sections that initByType chooses for the kind of
 * fight, and last the controls. data_ tells the kind of fight, while dataT_, made from the same
 * report, gives the numbers and awards that are shown. The order of the calls is the order of
 * drawing, so the controls must stay last for their touch shade to cover the icons. A tap ends in
 * leave, which changes to the town.
 */
#include "src/app/views/Battle/BattelResultNode.h"

#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/views/Battle/BattleDamageNode.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/battle/BattleReport.h"
#include "src/data/card/CardModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/display/SceneManager.h"
#include "src/display/SpineManager.h"
#include "src/display/TouchShade.h"
#include "src/enum/text/BattleText.h"

namespace {

// The plates stand one under the other, to the right of the hero.
constexpr float plateX = 430;
constexpr float levelY = 690;
constexpr float expY = 632;
constexpr float coinY = 574;

// Below them is room for two boards, each a title over one row, whose icons begin under it.
constexpr float titleY[] = {491, 321};
// Each row lies 67 below its title: 491 to 424 and 321 to 254. The section number given to
// addSection and addAwards is the index into both arrays.
constexpr float rowY[] = {424, 254};

constexpr float iconScale = 0.7f;
// Below this rank a rise brings no diamonds.
constexpr std::int64_t lastRewardedRank = 2000;
constexpr Vec2 heroPlace{135, 545};
constexpr Color beaten{95, 105, 150};
// Clearing this stage for the first time starts the tutorial of the second day.
constexpr std::int64_t secondDayStage = 10000203;

// The number ends at x 600 and is held to a width of 130, so it begins no further left than 470.
void addAmount(Node* parent, std::int64_t amount, float y) {
    fitWidth(addText(parent, std::to_string(amount), 24, {plateX + 170, y}, 1), 130);
}

}  // namespace

BattelResultNode::BattelResultNode(const BattleReport& report, Node& fighters)
    : data_(report), dataT_(report), fighters_(fighters) {
    // Set after a win as well as a defeat, so a later win clears it.
    firstPayModeData.isFailWin = !report.isWin;
    add<TouchShade>(180);
    if (dataT_.isWin) addEffect(BattleAssets::lanternsEffect, {Display::cx, Display::cy});
    addHero();
    addSprite(this, dataT_.isWin ? BattleAssets::winBanner : BattleAssets::loseBanner, {Display::cx, 1010});
    addStars();
    addGains();
    initByType();
    addControls();
}

void BattelResultNode::onEnter() {
    using namespace AudioManager;
    playBackgroundMusic(dataT_.isWin ? MusicConfig::FightSceneWin : MusicConfig::FightSceneLost, false);
}

void BattelResultNode::addEffect(const char* file, Vec2 place, float scale) {
    addPlaced(this, SpineManager::createAndPlay(file, "play"), place, scale);
}

// The first hero of the team stands in a golden light, or grey and with stars before the eyes.
void BattelResultNode::addHero() {
    for (std::int64_t uid : cardModeData.cardBattleAry) {
        const auto hero = cardModeData.roleCardList.get(uid);
        // A uid without a hero is passed over. The first hero found ends the method from inside
        // the loop, so one figure is drawn at most.
        if (!hero) continue;
        // Added before the figure and therefore drawn behind it, while the daze effect is added
        // afterwards and lies in front.
        if (dataT_.isWin) addEffect(BattleAssets::gloryEffect, heroPlace + Vec2{-20, 170}, 0.6f);
        Node* figure = addPlaced(this, SpineManager::createSpineBySkin(hero->skin), heroPlace, 0.75f);
        if (dataT_.isWin) return;
        figure->setColor(beaten);
        return addEffect(BattleAssets::dazeEffect, heroPlace + Vec2{0, 340});
    }
}

void BattelResultNode::addStars() {
    addSprite(this, "battle_endStarUnder.png", {plateX, 800});
    for (int slot = 0; slot < 3; ++slot) {
        // With star at 2, slots 0 and 1 are lit. The third is drawn dark if needAllStar is set and
        // is left out otherwise.
        const bool lit = slot < dataT_.star;
        if (!lit && !dataT_.needAllStar) continue;
        // Each star stands 80 further right, 15 higher and 0.15 larger than the one before: x is
        // 345, 425 and 505, with scales of 0.7, 0.85 and 1.
        const auto step = static_cast<float>(slot);
        addSprite(this,
                  lit ? "res/commonNo/uiPublic/battle_endStarLight.png"
                      : "res/commonNo/uiPublic/battle_endStarDark.png",
                  {plateX - 85 + 80 * step, 783 + 15 * step})
            ->setScale(0.7f + 0.15f * step);
    }
}

void BattelResultNode::addGains() {
    addSprite(this, "battle_endExpUnder.png", {plateX, levelY});
    addSprite(this, "battle_endCoinUnder.png", {plateX, expY});
    addSprite(this, "battle_endCoinUnder.png", {plateX, coinY});
    addItemPicture(this, ClintEnum::exp, {plateX - 150, expY}, iconScale);
    addAmount(this, dataT_.gainExp, expY);
    // A coin of 0 stands for no currency, and the third plate then stays blank.
    if (dataT_.coin == 0) return;
    addItemPicture(this, dataT_.coin, {plateX - 150, coinY}, iconScale);
    // Gold has a text of its own; any other value is taken as an item's id and shows that item's
    // name.
    const std::string name =
        dataT_.coin == ClintEnum::gold ? text(Text::gold) : rewardName({ClintEnum::item, dataT_.coin});
    // The name begins at x 315 and is held to 150, so it ends by 465, just short of where the
    // longest amount begins.
    fitWidth(addText(this, name, 22, {plateX - 115, coinY}), 150);
    addAmount(this, dataT_.gainCoin, coinY);
}

// A floor of the tower, a plunder, a camp match and a featured replay tell no more than the plates do.
void BattelResultNode::initByType() {
    // There is no default, so a kind that is not listed adds no section.
    switch (data_.fightType) {
        case ClintEnum::fightNormal:
        case ClintEnum::fightHard:
        case ClintEnum::fightActivity:
            return pveResult();
        case ClintEnum::zhanyi:
            return warFareResult();
        case ClintEnum::jingjichang:
        case ClintEnum::zhanbao:
        case ClintEnum::arenaCross:
            return arenaResult();
        case ClintEnum::worldBoss:
        case ClintEnum::worldBossCross:
            return worldBossResult();
        case ClintEnum::korvan:
            return korvanResult();
        case ClintEnum::familyStage:
            return familyStageResult();
    }
}

void BattelResultNode::pveResult() {
    addLevelLine(24);
    addAwards(0, Text::battleRewards, COLOR_QUALITY_E, dataT_.normalAwardList);
    addBonus();
}

void BattelResultNode::warFareResult() {
    addLevelLine(22);
    addAwards(0, Text::spoils, COLOR_QUALITY_E, dataT_.normalAwardList);
}

void BattelResultNode::arenaResult() {
    if (dataT_.roseInRank()) {
        addSection(0, Text::newRank, COLOR_QUALITY_E);
        // The old rank ends 50 left of the centre and the new one begins 50 right of it, which
        // keeps the arrow free however many digits they have.
        addText(this, std::to_string(dataT_.oldRank), 36, {Display::cx - 50, rowY[0]}, 1);
        addSprite(this, "public_arrow1", {Display::cx, rowY[0]});
        addText(this, std::to_string(dataT_.newRank), 36, {Display::cx + 50, rowY[0]}, 0, COLOR_GREEN);
        addSection(1, Text::rankReward, COLOR_QUALITY_E);
        if (dataT_.newRank <= lastRewardedRank)
            addItemPicture(this, ClintEnum::diamond, {Display::cx - 40, rowY[1]}, iconScale);
    }
    // A win in arenaCross writes the number even when it is 0; in the other arena fights it must
    // be above 0.
    if (dataT_.isWin && (dataT_.gainDia > 0 || data_.fightType == ClintEnum::arenaCross))
        addText(this, std::to_string(dataT_.gainDia), 30, {Display::cx, rowY[1]});
}

void BattelResultNode::worldBossResult() {
    addDamage(COLOR_QUALITY_E);
    addBonus();
}

void BattelResultNode::korvanResult() {
    // The damage takes section 0, so the awards for clearing go to section 1, and without any that
    // section is left out.
    addDamage(COLOR_QUALITY_E);
    if (!dataT_.normalAwardList.empty())
        addAwards(1, Text::clearReward, COLOR_TIANLAN, dataT_.normalAwardList, 115);
}

void BattelResultNode::familyStageResult() {
    addDamage(COLOR_CHUN_WHITE);
}

void BattelResultNode::addLevelLine(float fontSize) {
    // A level whose row has no userExp shows the experience alone: "Lv.30  (450)" in place of
    // "Lv.30  (450/900)".
    const Value needed = tableRow("level", roleInfoModeData.level)["userExp"];
    const std::string line = "Lv." + std::to_string(roleInfoModeData.level) + "  (" +
                             std::to_string(roleInfoModeData.exp) +
                             (needed.present() ? "/" + needed.text() : "") + ")";
    fitWidth(addText(this, line, fontSize, {plateX, levelY}, 0.5f), 350);
}

void BattelResultNode::addSection(int section, int title, Color color, bool isEmpty) {
    // An empty section is just a bar behind the title. A board is 160 high with its centre 51
    // below the title, so section 0 spans 360 to 520 and section 1 spans 190 to 350, which leaves
    // 10 between them.
    if (isEmpty)
        addSprite9(this, "battle_endCoinUnder.png", {600, 46}, {Display::cx, titleY[section]});
    else
        addSprite9(this, BattleAssets::resultBoard, {600, 160}, {Display::cx, titleY[section] - 51});
    addText(this, text(title), 24, {95, titleY[section]}, 0, color);
}

void BattelResultNode::addAwards(int section, int title, Color color, const AwardList& awards, float x) {
    addSection(section, title, color, awards.empty());
    // The notice goes on the title's own line, because an empty section has no board below it.
    if (awards.empty()) addText(this, text(Text::noLoot), 22, {545, titleY[section]}, 1);
    addRewards(this, awards, {x, rowY[section]}, {.pitch = 100, .scale = 0.9f});
}

void BattelResultNode::addBonus() {
    // Without a bonus the whole section is left out, whereas addAwards would still show the title
    // with the notice of no loot.
    if (!dataT_.activeAwardList.empty())
        addAwards(1, Text::battleBonus, COLOR_TIANLAN, dataT_.activeAwardList);
}

void BattelResultNode::addDamage(Color color) {
    addSection(0, Text::damageDone, COLOR_QUALITY_E);
    addText(this, Value(dataT_.damage).text(), 40, {Display::cx, rowY[0]}, 0.5f, color);
}

void BattelResultNode::addControls() {
    addText(this, text(Text::tapToGoOn), 24, {Display::cx, 110}, 0.5f);
    // It lies over the icons, which would open their pop-ups.
    add<TouchShade>(0)->onTouch = [this](TouchPhase phase, const Touch&) {
        // Only the release counts, so the press and the moves of the same tap do nothing.
        if (phase == TouchPhase::Release) leave();
    };
    // The button for the statistics is added after the shade, so it lies above it and receives its
    // own taps.
    if (!data_.hasDamage) return;
    auto* statistics = add<UIButton>("res/common/uiZhenrong/zr_botton.png", text(Text::damageStatistics),
                                     COLOR_CHUN_WHITE, 21.0f);
    statistics->setPosition(570, 130);
    statistics->setButtonEndEvent([this] { add<BattleDamageNode>(data_, fighters_); });
}

void BattelResultNode::leave() {
    // exchange sets the flag and gives back its old value, so a second tap before the scene has
    // changed stops here.
    if (std::exchange(leaving_, true)) return;
    // Set before the change of scene, so that the flag is already there when the town starts.
    if (data_.fbid == secondDayStage && data_.isFirst == true) townModeData.serverDayGuide = true;
    g_sceneManager.changeScene("MainTownScene");
}
