/*
 * Holds the scripts of the guided lessons and decides which one runs and where it goes on.
 * gotoGuide() either resumes a script at the battle that interrupted it or takes a new one and
 * resets the cursor; setList() builds a script's steps, and nextStep() moves the cursor past
 * lessons of the opening that have no point. Steps are built from the player's data at the moment
 * of the call. They count from 1, 0 means not yet begun, and the table of lessons refers to the
 * opening by these numbers.
 */
#include "src/app/views/Guide/GuideScripts.h"

#include <algorithm>

#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/enum/ClintEnum.h"

// Declared only: the scripts need these views as template arguments and do not touch their
// members.
class CardExchangeNode;
class CardUpNode;
class ChallengeChooseNode;
class ChallengeTowerView;
class ChallengeView;
class EquipExchangeNode;
class EquipView;
class FBBoxRew;
class FBChooseNode;
class FBView;
class FormationView;
class GuideView;
class SevenDaysView;
class ShopDrawNode;
class ShopView;

namespace {

constexpr int overlayOrder = 4999;  // under tips and the list of awards
constexpr int carnival = 1001;
constexpr int weapon = 1;  // the first kind of equipment
constexpr int copperBox = 0;
constexpr int goldBox = 2;
constexpr char firstChapter[] = "100001";
// The unique ids of the hero that a role begins with, and of the first that is summoned.
constexpr std::int64_t firstHero = 1;
constexpr std::int64_t secondHero = 2;

// A step as the scripts write it.
struct Step : GuideStep {
    // Works on a copy, so that calls can be chained within a list. A Step adds no fields, so
    // nothing is lost when it is stored as a GuideStep.
    Step telling(int row) {
        story = row;
        return *this;
    }
    Step closingOthers() {
        isCloseOther = true;
        return *this;
    }
    Step tracked(std::string_view event) {
        isDadian = event;
        return *this;
    }
};

template <class V>
Step toView(std::string_view btn, const ViewData& data = {}) {
    return {{.touchType = GuideStep::ToView, .btn = btn, .view = GuideStep::open<V>, .viewValue = data}};
}

Step svr(std::string_view btn, std::string_view command, const Record& fields = {}) {
    return {{.touchType = GuideStep::Svr, .btn = btn, .svr = command, .svrVal = fields}};
}

Step function(std::string_view btn, std::string_view action, int first = 0, int second = 0) {
    return {{.touchType = GuideStep::Function,
             .btn = btn,
             .fun = action,
             .funVal1 = first,
             .funVal2 = second,
             .delayTime = 0.3}};
}

Step runViewByType(std::string_view btn, const char* feature) {
    return {{.touchType = GuideStep::RunViewByType,
             .btn = btn,
             .value = Record{{"isGuide", true}, {"moudle", feature}}}};
}

template <class V>
GuideStep runView() {
    // Has no button of its own: it follows a Svr step whose tap went into the request, as towerBtn
    // does with getTowerInfos.
    return {.touchType = GuideStep::RunView, .view = GuideStep::open<V>};
}

GuideStep control(GuideStep::TouchType type) {
    return {.touchType = type};
}

std::int64_t chosenHero() {
    auto hero = cardModeData.chosenHero();
    // 0 stands for no hero at the chosen position.
    return hero ? hero->roleCardId : 0;
}

std::int64_t unwornWeapon() {
    std::int64_t last = 0;
    for (const auto& [uid, piece] : equipModeData.equipList) {
        // A later match replaces an earlier one; 0 remains if no weapon is free.
        if (piece->inCard == 0 && piece->getConfig()["eType"].integer() == weapon) last = uid;
    }
    return last;
}

// The first piece of the last position that wears any.
std::int64_t wornPiece() {
    std::int64_t last = 0;
    for (const DOEquipButtleAryObj& position : equipModeData.equipBattleAry) {
        auto worn = std::ranges::find_if(position.pos, [](std::int64_t uid) { return uid > 0; });
        // With piece 7 at the first position and 9 at the third, 9 is returned. 0 means that
        // nothing is worn.
        if (worn != position.pos.end()) last = *worn;
    }
    return last;
}

// The numbers beside the steps must agree with the table of lessons: a step added or taken out
// shifts all the ranges after it.
std::vector<GuideStep> opening() {
    // All three battles below use this one stage. Only a list built again after a victory can name
    // the stage that follows.
    const std::int64_t stage = fbModeData.getNextNormalStageId().stage;
    const Record fight{{"fbid", stage}, {"fightType", ClintEnum::fightNormal}};
    const std::string worn = std::to_string(wornPiece());
    return {
        // 1
        toView<FBView>("pve"),
        toView<FBChooseNode>("guideBtn", {{"fbid", stage}}).telling(20011),
        svr("pveBtn", "fight", fight),
        control(GuideStep::ChangeScene),
        // 5
        toView<FBView>("pve").closingOthers(),
        toView<FBBoxRew>("fbBox1", {{"boxId", copperBox}, {"chapterId", firstChapter}}),
        svr("FBBoxRew", "getbox", {{"boxNum", "copperBox"}, {"chapterid", firstChapter}}).telling(20021),
        // 8
        toView<FormationView>("formation").closingOthers().telling(20031),
        toView<CardUpNode>("xiulian", {{"cardId", chosenHero()}}),
        svr("levelUpThree", "cardLvUp", {{"lvNumber", 5}, {"card_Id", chosenHero()}}),
        // 11
        toView<FBView>("pve").closingOthers(),
        toView<FBChooseNode>("guideBtn", {{"fbid", stage}}).telling(20041),
        svr("pveBtn", "fight", fight),
        control(GuideStep::ChangeScene),
        // 15
        toView<ShopView>("shopButton"),
        toView<ShopDrawNode>("drawPicture").telling(20051),
        function("drawDiamond", "onClickOut").tracked("Click_Recruit"),
        function("drawOne", "drawCard", ShopModeData::DiamondSummon, 1).tracked("Clike_Diamond Recruit"),
        control(GuideStep::Suspend),
        // 20
        toView<FormationView>("formation").telling(20061),
        toView<CardExchangeNode>("nillFormationCard", Value::list({false, 0})),
        svr("changeBtn", "exchangeCardListAll",
            {{"pList", Value::list({secondHero, firstHero, 0, 0, 0, 0})}}),
        control(GuideStep::CloseView),
        // 24
        toView<EquipExchangeNode>("changeEquip", {{"equiptype", weapon}}).telling(20071),
        svr("equipBtn", "equipByBattleAry", {{"pos", cardModeData.choose}, {"uniqid", unwornWeapon()}}),
        control(GuideStep::CloseView),
        // 27
        toView<EquipView>("changeEquip", Value::list({worn})),
        svr("equipLvFive", "equipLvUp", {{"ct", 5}, {"equipid", worn}}),
        // 29
        toView<FBView>("pve").closingOthers().telling(20081),
        toView<FBChooseNode>("guideBtn", {{"fbid", stage}}),
        svr("pveBtn", "fight", fight),
        control(GuideStep::ChangeScene),
        // 33
        toView<FBView>("pve").closingOthers(),
        toView<FBBoxRew>("fbBox3", {{"boxId", goldBox}, {"chapterId", firstChapter}}),
        svr("FBBoxRew", "getbox", {{"boxNum", "goldBox"}, {"chapterid", firstChapter}}),
        control(GuideStep::CloseView),
    };
}

// The fight has no stage, only fbid 0, and names its opponent by a rank that is read when the list
// is built.
std::vector<GuideStep> arenaAndSkills() {
    return {
        toView<ChallengeView>("challenge").telling(21011),
        runViewByType("arenaBtn", ClintEnum::moudleArena).telling(21021),
        svr("guideArenaChoose", "fight",
            {{"fbid", 0}, {"fightType", ClintEnum::jingjichang}, {"rank", arenaModeData.guideArenaFightId}}),
        control(GuideStep::ChangeScene),
        toView<FormationView>("formation").closingOthers().telling(21041),
        toView<CardUpNode>("xiulian", {{"cardId", chosenHero()}}),
        function("cardSkillUp", "changeSkill"),
    };
}

std::vector<GuideStep> eliteStages() {
    // Looked up once, so that the stage opened and the stage fought are the same.
    const std::int64_t stage = fbModeData.getNextHardStageId().stage;
    return {
        toView<FBView>("pve").closingOthers().telling(21051),
        function("chooseJYBtn", "changeJYFBType"),
        toView<FBChooseNode>("guideBtn", {{"fbid", stage}}),
        svr("pveBtn", "fight", {{"fbid", stage}, {"fightType", ClintEnum::fightHard}}),
        control(GuideStep::ChangeScene),
        toView<FBView>("pve", {{"tab", 1}}),
    };
}

std::vector<GuideStep> tower() {
    return {
        toView<ChallengeView>("challenge").telling(21071),
        svr("towerBtn", "getTowerInfos"),
        runView<ChallengeTowerView>(),
        toView<ChallengeChooseNode>("towerChoose1"),
    };
}

std::vector<GuideStep> secondDay() {
    return {
        svr("7day", "getTaskInfoSeven"),
        runView<SevenDaysView>(),
        function("2dayBtn", "refChooseFun", 2),
    };
}

template <int Number>
bool lacksStage() {
    // Stages count up by one. Were the first one 100, lacksStage<2> would hold at 100 and no
    // longer at 101.
    return Value(roleInfoModeData.fbid).integer() < FBModeData::minNormalStageId + Number - 1;
}

template <int Box>
bool canClaim() {
    constexpr std::int64_t chapter = FBModeData::minNormalChapterId;
    // A box in state 2 does not count although it is still earned. The steps name their chapter by
    // firstChapter, which has to mean the same chapter as this one.
    return fbModeData.isBoxEarned(chapter, Box) && fbModeData.chapterOf(chapter).boxState(Box) != 2;
}

bool heroIsUntrained() {
    // all_of() is true for an empty list, hence the first test. A single hero above level 1 makes
    // the lesson pointless.
    return !cardModeData.roleCardList.empty() &&
           std::ranges::all_of(cardModeData.roleCardList,
                               [](const auto& hero) { return hero.second->lv <= 1; });
}

bool lacksSecondHero() {
    return cardModeData.roleCardList.size() < 2;
}

// The lesson's line-up replaces the whole team, which must not have grown past it.
bool firstHeroStandsAlone() {
    const auto& team = cardModeData.cardBattleAry;
    // The second hero must be owned, and the first must be the only one placed: in a team of six,
    // one place holds 1 and five hold 0.
    return cardModeData.roleCardList.get(secondHero) && std::ranges::count(team, firstHero) == 1 &&
           std::ranges::count(team, 0) == team.length() - 1;
}

bool weaponIsUnworn() {
    // Any piece worn at any position rules this out, not only a weapon.
    return unwornWeapon() > 0 && wornPiece() == 0;
}

bool weaponIsUntrained() {
    // Judges only the piece that wornPiece() picks, the same one that steps 27 and 28 name.
    auto piece = equipModeData.equipList.get(wornPiece());
    return piece && piece->equipLv <= 1;
}

bool teamNeedsCare() {
    // Step 20 opens the screen on which steps 21 to 28 take place, so it is due whenever one of
    // those three lessons is.
    return firstHeroStandsAlone() || weaponIsUnworn() || weaponIsUntrained();
}

// The steps of the opening script that belong together, and when they have a point.
constexpr struct {
    // Ranges include both ends, rise, and leave no gap from 1 to 36; nextStep() relies on that
    // order.
    int first;
    int last;
    bool (*isDue)();
} lessons[] = {
    {1, 4, lacksStage<1>},          {5, 7, canClaim<copperBox>}, {8, 10, heroIsUntrained},
    {11, 14, lacksStage<2>},        {15, 19, lacksSecondHero},   {20, 20, teamNeedsCare},
    {21, 23, firstHeroStandsAlone}, {24, 26, weaponIsUnworn},    {27, 28, weaponIsUntrained},
    {29, 32, lacksStage<3>},        {33, 36, canClaim<goldBox>},
};

bool secondDayIsDue() {
    // gotoGuide() clears serverDayGuide when it marks the guide as over.
    return townModeData.serverDayGuide && !roleInfoModeData.endShopAry.contains(carnival);
}

GuideScript takeScript() {
    std::vector<int>& reached = townModeData.levelsToTeach;
    // Levels wait in a queue and each call takes one. With 14 and 15 waiting, the first call gives
    // Level14 and the next Level15; with none waiting, the role's present level counts.
    const int level = reached.empty() ? roleInfoModeData.level : reached.front();
    if (!reached.empty()) reached.erase(reached.begin());
    if (level == 14) return GuideScript::Level14;
    if (level == 15) return GuideScript::Level15;
    if (level == 17) return GuideScript::Level17;
    // A level without a script of its own ends here too, and has still been taken from the queue.
    return secondDayIsDue() ? GuideScript::SecondDay : GuideScript::Opening;
}

bool returnsFromBattle() {
    const std::vector<GuideStep> list = GuideScripts::setList(townModeData.guideScript);
    const int cursor = townModeData.nowId;
    // The cursor can hold a mark such as guideOver instead of a step, so its range is tested
    // before it is used. Step 4 lies at index 3.
    return cursor >= 1 && cursor <= std::ssize(list) &&
           list[static_cast<std::size_t>(cursor - 1)].touchType == GuideStep::ChangeScene;
}

bool startsScript(int level) {
    const int cursor = townModeData.nowId;
    // Also one that a new login has cut short: the screens of its next step are gone.
    if (cursor < TownModeData::guideIdle || !townModeData.levelsToTeach.empty()) return true;
    // Here the role's own level decides, and the answer is final; the line below goes by the level
    // that the caller passes.
    if (roleInfoModeData.level == 14) return cursor < TownModeData::guideOver;
    return level == 15 || level == 17 || secondDayIsDue();
}

}  // namespace

std::vector<GuideStep> GuideScripts::setList(GuideScript script) {
    switch (script) {
        case GuideScript::Opening:
            return opening();
        case GuideScript::Level14:
            return arenaAndSkills();
        case GuideScript::Level15:
            return eliteStages();
        case GuideScript::Level17:
            return tower();
        case GuideScript::SecondDay:
            return secondDay();
    }
    // For a script that no case names. With an empty list returnsFromBattle() finds no step and
    // answers false.
    return {};
}

int GuideScripts::nextStep(GuideScript script, int cursor) {
    int next = cursor + 1;
    // The other scripts have no lessons to skip and simply run on, past their end as well.
    if (script != GuideScript::Opening) return next;
    for (const auto& lesson : lessons) {
        // One pass is enough, because a skipped lesson leads to the first step of the one tested
        // next. After step 4, with the box claimed and a hero trained, next goes from 5 to 8 to 11
        // and stays there if the second stage is lacking. A lesson is judged only at its first
        // step, so one already begun is played to its end. If the last is skipped as well, the
        // result is 37, one past the list.
        if (next == lesson.first && !lesson.isDue()) next = lesson.last + 1;
    }
    return next;
}

GuideScripts::Progress GuideScripts::progress() {
    Progress now{roleInfoModeData.fbid, roleInfoModeData.jyid, arenaModeData.fightCt, {}};
    // One entry for each lesson, in the order of the table, whether it is due or not.
    for (const auto& lesson : lessons) now.dueLessons.push_back(lesson.isDue());
    return now;
}

void GuideScripts::gotoGuide(int level) {
    // A second call would otherwise set the cursor of the running script back to 0.
    if (townModeData.isGuideOpen) return;
    // Must come before startsScript(), which takes any cursor below guideIdle for a script cut
    // short and would begin anew instead of going on after the battle.
    if (returnsFromBattle()) return display.showOver<GuideView>(overlayOrder);
    if (startsScript(level)) {
        // Called only once a start is certain, since it uses up a waiting level.
        townModeData.guideScript = takeScript();
        // Stands before step 1, so that nextStep() can already skip the first lesson.
        townModeData.nowId = 0;
        display.showOver<GuideView>(overlayOrder);
    } else if (roleInfoModeData.level != 14) {
        // Nothing is left to teach at this point. Level 14 is left out because startsScript()
        // refuses there only when the cursor has already reached guideOver.
        townModeData.nowId = TownModeData::guideOver;
        townModeData.serverDayGuide = false;
    }
}
