/*
 * Replays the player's way through the screens from a list of callbacks and compares the reading
 * at its end with the earlier one. A press or step leaves its leg in next_. After the move look()
 * takes it and lengthens way_, cuts it back to an earlier sight, begins it anew or gives it up.
 * Each sight in seen_ carries its number of legs, so turning back is a mere cut. compare() replays
 * the whole way and, where that does not agree, shorter ones. presses() must run before the press
 * itself, as it reads the control as it stands.
 */
#include "FreshEyes.h"

#include <algorithm>
#include <optional>
#include <ranges>
#include <tuple>

#include "Likeness.h"
#include "engine/data/Random.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/TouchNode.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/activity/ActivePayModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/family/FamilyGiftModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/data/modes/WorldBossModeData.h"
#include "src/display/Display.h"
#include "src/display/SceneManager.h"
#include "tests/game/PictureSheet.h"
#include "tests/game/Sight.h"
#include "tests/tour/Sights.h"

namespace {

// Tips rise and go.
constexpr double untilAllIsStill = 5;

bool anOccupationHasEnded() {
    return std::ranges::any_of(starWarModeData.serverStarData, [](const PlanetOccupation& occupation) {
        return StarWarModeData::getLeftTime(occupation.end_time) <= 0;
    });
}

// Screens that rightly show something else afresh, and why.
constexpr struct {
    // Sought anywhere in the string of placeOnScreen(), so "BagView/CardUpNode" excuses the second
    // view where it follows right after the first.
    const char* view;
    const char* reason;
    bool (*applies)() = [] { return true; };
} fleeting[] = {
    {"ChatView", "the server keeps no talk"},
    {"FriendRecommedNode", "the server draws whom it suggests"},
    {"RoleChangeNameNode", "its dice draw a name"},
    {"ChallengeTowerBox", "it shows what the last opening gave"},
    {"ActiveLuckyCatView", "its reels show the last win"},
    {"HeroInfoView", "it shows pieces and manuals in turns"},
    {"BagView/CardUpNode", "of two heroes alike, the way may lead to the other"},
    {"FamilySuipianNode", "others grant a new wish unseen, and it remembers the last one",
     [] { return familyGiftModeData.myWish().total_num == 0; }},
    {"StarWarView", "who has left a planet is seen there until the next look", anOccupationHasEnded},
    {"StarWarCellInfo", "what an occupation has earned grows by the minute"},
    {"MatchBattleChooseCampNode", "it tells the season's end once"},
    {"StrongestKorvanView", "the tour writes into its model"},
    {"WarFareView", "before the first win the second stage is offered only from the second look on",
     [] { return !warfareModeData.maxWarfareId; }},
};

bool knowsRechargeRewards() {
    return !activePayModeData.activePayConfig[PayLadders::Add].empty();
}

// Where the player has left off, which outlasts the screens and ends with a login. The call that is
// returned puts him there again.
std::function<void()> choices() {
    // The captures are copies made at the time of the call, so it must come before anything
    // overwrites the models, as in compare() before the first replay.
    return [position = cardModeData.choose, planets = starWarModeData.curPageId,
            attack = worldBossModeData.chooseFight, crossAttack = worldBossCorssModeData.chooseFight,
            stage = fbModeData.curNormalStageId, eliteStage = fbModeData.curHardStageId,
            chapter = fbModeData.curPageChapterId, event = fbModeData.historyActiveId,
            warfare = warfareModeData.curStageId, isFirst = warfareModeData.assumesFirstStage] {
        cardModeData.choose = position;
        starWarModeData.curPageId = planets;
        worldBossModeData.chooseFight = attack;
        worldBossCorssModeData.chooseFight = crossAttack;
        fbModeData.curNormalStageId = stage;
        fbModeData.curHardStageId = eliteStage;
        fbModeData.curPageChapterId = chapter;
        fbModeData.historyActiveId = event;
        warfareModeData.curStageId = warfare;
        warfareModeData.assumesFirstStage = isFirst;
    };
}

std::vector<ScrollView*> listsOnScreen() {
    std::vector<ScrollView*> lists;
    for (const Seen& seen : seenNodes()) {
        if (auto* list = dynamic_cast<ScrollView*>(seen.node)) lists.push_back(list);
    }
    return lists;
}

std::vector<Vec2> scrolledTo() {
    std::vector<Vec2> offsets;
    for (const ScrollView* list : listsOnScreen()) offsets.push_back(list->offset());
    return offsets;
}

std::string wordsOn(const Node& node) {
    std::string words = node.visible() ? node.shownText() : "";
    for (const auto& child : node.children()) words += node.visible() ? wordsOn(*child) : "";
    return words;
}

}  // namespace

// The same control, also when it stands elsewhere now.
void FreshEyes::presses(const Control& control) {
    isOnTheBars_ = control.name.starts_with("MainFootNode/") || control.name.starts_with("MainTitleNode/");
    // A list may still glide on, and then the finger meets another row.
    if (std::exchange(mayGlide_, false) && &rowOf(*control.node) != control.node) {
        // No leg is recorded, so look() has nothing to lengthen the way with. The exchange has
        // used up mayGlide_: the next press without a new swipe is recorded again.
        strays_ = true;
        return;
    }
    // It takes no press while it moves, so the next one may open or close it.
    if (control.name.starts_with("FormationView/UIButton/attributes")) return strays();
    // The looks open at the one that is worn.
    if (control.name.starts_with("CardExchangeSkin/UIButton/btn_normalYello")) return strays();
    // The player's settings outlast a login.
    if (control.name.starts_with("RoleInfoView/UIButton/public_selectBag")) return;
    // What a replay compares with is read now and kept by value, for after a new login the control
    // is another node. The callback uses the name and place of its Control and leaves the node
    // alone.
    goes(control.name, [this, control, face = faceOf(*control.node), words = wordsOn(*control.node),
                        likeness = likenessOf(*control.node), row = faceOf(rowOf(*control.node)),
                        isInList = &rowOf(*control.node) != control.node, offsets = scrolledTo()] {
        // settle() has put the lists at their beginning, so they are scrolled back to where they
        // stood at the press before the controls are gathered. They are matched by index, as far
        // as both sides have one.
        const std::vector<ScrollView*> lists = listsOnScreen();
        for (std::size_t i = 0; i < std::min(lists.size(), offsets.size()); ++i)
            lists[i]->setOffset(offsets[i]);
        game_.step(2);
        Random dice(1);
        std::vector<Control> controls = controlsOnScreen(dice);
        std::erase_if(controls, [&](const Control& other) { return other.name != control.name; });
        // Counted before the likeness is checked: of seven buttons with one name, of which a
        // single one still looks right, this is true, and the strict test of the place below
        // applies.
        const bool isOneOfMany = controls.size() > 1;
        std::erase_if(controls, [&](const Control& other) { return likenessOf(*other.node) != likeness; });
        if (controls.empty()) return false;
        // Tuples compare from left to right, and false comes before true. Likeness has passed over
        // the digits in texts, and the first three entries tell those apart: a button that reads
        // "5" as before wins from 300 points away over one at the old place that now reads "6".
        const Control& same = *std::ranges::min_element(controls, {}, [&](const Control& other) {
            const Vec2 way = other.place - control.place;
            return std::tuple(wordsOn(*other.node) != words, faceOf(*other.node) != face,
                              faceOf(rowOf(*other.node)) != row, !other.node->covers(control.place),
                              std::hypot(way.x, way.y));
        });
        // In fixed places, such as the days of a week, it must be the very one.
        if (isOneOfMany && !isInList && !same.node->covers(control.place)) return false;
        // True says that the press was made, not that it led to the right screen. compare() checks
        // the place afterwards.
        game_.press(same.node->covers(control.place) ? control.place : same.place);
        return true;
    });
}

// Each step gets a leg of its own, so that the way can be cut between steps. The legs hold a copy
// of the stop but a reference to the tourist, who must outlive them.
void FreshEyes::walk(Tourist& tourist, const Stop& stop) {
    look();
    for (std::size_t i = 0; i < stop.steps.size(); ++i) {
        const auto step = [&tourist, stop, i] { tourist.walk(stop, i, i + 1); };
        goes(stop.name, [step] {
            step();
            return true;
        });
        step();
        look();
    }
}

void FreshEyes::look() {
    // All of this is taken before the first return, so that nothing from this move is counted for
    // the next. hasActed() belongs here too, since it moves its mark in the traffic.
    const bool hasActed = this->hasActed();
    const bool strays = std::exchange(strays_, false);
    const bool isOnTheBars = std::exchange(isOnTheBars_, false);
    const Leg leg = std::exchange(next_, {});
    if (townModeData.mainMoudle["moudle"].present()) afterBattle_ = townModeData.mainMoudle;
    if (runningScene()->name() != "MainTownScene") {
        seen_.clear();
        knowsTheWay_ = false;
        return;
    }
    // A new scene takes the language of the moment. After a change within a scene language_ stays
    // cleared until another scene comes, even if the player switches back.
    if (std::exchange(scene_, runningScene()) != runningScene())
        language_ = LuaUtil::language;
    else if (language_ != LuaUtil::language)
        language_.clear();

    const std::string place = placeOnScreen();
    const std::string before = std::exchange(place_, place);
    Reading now = Reading::ofScreen(game_);
    // What has just opened may look as it did at another time, and stand on something else.
    const bool hasOpened = place.size() > before.size();
    const auto seenBefore = hasOpened ? seen_.end() : std::ranges::find(seen_, now, &Sight::reading);
    if (display.viewCount() == 0 && std::ranges::count(place, '|') == 1) {
        setOut({});
    } else if (afterBattle_["moudle"].present()) {
        // Its opening becomes the first leg, since a replay fights no battle that would lead
        // there.
        setOut({{"the end of a battle", [this, feature = afterBattle_] {
                     game_.openFeature(feature);
                     return true;
                 }}});
    } else if (isOnTheBars && leg.go && display.viewCount() == 1 && !hasActed &&
               before.find("/" + classOf(*display.topView())) == before.npos) {
        // They stand in the town too.
        setOut({leg});
    } else if (seenBefore != seen_.end()) {
        turnBackTo(Sight(*seenBefore));
    } else if (knowsTheWay_ && leg.go && !hasActed && !strays) {
        // Here the move has changed nothing for the player and has not strayed, so repeating it
        // does no more than lead on.
        way_.push_back(leg);
    } else {
        // A page may have been turned, or something chosen, here or before this came up.
        if (strays) {
            const auto changed = std::ranges::find_if(
                seen_, [&](const Sight& sight) { return sight.place == place || sight.place == before; });
            seen_.erase(changed, seen_.end());
            hasStrayed_ = true;
        }
        // Another view of the same class may have taken the place of the one that was there.
        const bool hasStayed = knowsTheWay_ && place == before;
        // Either the screen has stayed where it was, or it has gone back to a view seen before.
        // Then the very same view must be on top, and nothing may have strayed since the way
        // began.
        const auto isThere = [&](const Sight& sight) {
            return sight.place == place &&
                   (hasStayed || (place != before && !hasStrayed_ && sight.view == display.topView()));
        };
        const auto lastThere = std::ranges::find_if(seen_ | std::views::reverse, isThere);
        // After a purchase on a screen that stays open, the last sight of that place is found and
        // its legs still lead here, while the new reading is stored below. What has opened without
        // a leg has no known way.
        knowsTheWay_ = !hasOpened && lastThere != seen_.rend();
        if (knowsTheWay_) turnBackTo(Sight(*lastThere));
    }
    afterBattle_ = {};
    if (knowsTheWay_) seen_.push_back({place, display.topView(), std::move(now), way_.size()});
}

void FreshEyes::setOut(std::vector<Leg> way) {
    way_ = std::move(way);
    seen_.clear();
    // Belongs to the beginning of the way: walkAgain() restores these choices before the first
    // leg.
    choose_ = choices();
    day_ = gameModeData.dayNumber();
    knowsTheWay_ = true;
    hasStrayed_ = false;
}

// Callers pass a copy, because a sight inside seen_ would be moved or erased while its legs are
// still being compared.
void FreshEyes::turnBackTo(const Sight& sight) {
    way_.resize(sight.legs);
    std::erase_if(seen_, [&](const Sight& other) { return other.legs > sight.legs; });
    knowsTheWay_ = true;
}

// Each call looks at what was sent since the last one. Should the log have shrunk from 40 entries
// to 10, the smaller number is the start and nothing is left to look at.
bool FreshEyes::hasActed() {
    const auto& all = game_.traffic.all();
    const auto since = std::span(all).subspan(std::min(std::exchange(sent_, all.size()), all.size()));
    return std::ranges::any_of(since, &Traffic::Exchange::changesThePlayer);
}

void FreshEyes::compare() {
    // What is open stays in the language in which it was built.
    if (!knowsTheWay_ || townModeData.isGuideOpen || language_ != LuaUtil::language) return;
    game_.awaitRenewal();
    if (const int today = gameModeData.dayNumber(); std::exchange(day_, today) != today) {
        knowsTheWay_ = walkAgain(way_.size(), false);
        if (!knowsTheWay_) return;
    }
    // Mail comes unannounced, and a payment opens recharge rewards that only their own screen asks for.
    game_.ask("getMailData");
    if (knowsRechargeRewards()) game_.ask("getActivePayInfos", {{"activeId", 0}});
    // walkAgain() ends with the same call, so both readings are taken with pop-ups closed and
    // lists at their beginning.
    settle();
    const std::string place = placeOnScreen();
    const auto isFleeting = [&](const auto& row) {
        return place.find(row.view) != place.npos && row.applies();
    };
    if (std::ranges::any_of(fleeting, isFleeting)) return;
    const Reading shown = Reading::ofScreen(game_);
    const Image picture = game_.app().screenshot();
    const double before = steadySeconds();
    // A press on a position or a figure may lead to another hero than it did.
    const int position = cardModeData.choose;
    const std::function<void()> chosen = choices();

    // No value means no verdict: a leg failed, another screen came up or another hero was chosen.
    // An empty list means that both agree. Each call also cuts way_ to the given legs.
    const auto differences = [&](std::size_t legs) -> std::optional<std::vector<std::string>> {
        if (!walkAgain(legs, true) || placeOnScreen() != place || cardModeData.choose != position) return {};
        return shown.differences(Reading::ofScreen(game_), steadySeconds() - before);
    };
    const std::vector<Leg> way = way_;
    auto lines = differences(way.size());
    // Taken after the first replay, from which the lines of a failure come too: later tries
    // replace them just when they find no difference.
    const Image afresh = game_.app().screenshot();
    // What was chosen on a way from which the player has turned back lasts.
    if (lines && !lines->empty()) {
        // Goes the same way with the choices as they were on the shown screen. They are kept if
        // that settles the difference, else the old ones return.
        const auto before = std::exchange(choose_, chosen);
        const auto others = differences(way.size());
        if (others && others->empty())
            lines = others;
        else
            choose_ = before;
    }
    // What was done since may have ended choices that were made on this screen.
    for (const Sight& sight : std::exchange(seen_, {}) | std::views::reverse) {
        if (lines && lines->empty()) break;
        // Each try has cut way_, so the next must be shorter. With five legs and sights of this
        // place at 4, 4 and 2 legs, it tries 4, skips the other 4 and tries 2.
        if (sight.place != place || sight.legs >= way_.size()) continue;
        const auto others = differences(sight.legs);
        if (others && others->empty()) lines = others;
    }
    knowsTheWay_ = lines.has_value();
    if (!lines) return;
    seen_.push_back({place, display.topView(), shown, way_.size()});
    ++compared_;
    if (lines->empty()) return;

    PictureSheet sheet;
    sheet.add("shown", picture);
    sheet.add("afresh", afresh);
    const std::string test = testing::UnitTest::GetInstance()->current_test_info()->name();
    const std::string name = "eyes-" + test.substr(0, test.find('/')) + "-" + std::to_string(compared_);
    sheet.save(Harness::screenshotPath(name));
    std::string story = place + " is not what a fresh login shows (" + name + ")";
    for (const Leg& leg : way) story += "\n    by way of " + leg.name;
    for (const std::string& line : *lines) story += "\n    " + line;
    ADD_FAILURE() << story;
}

bool FreshEyes::walkAgain(std::size_t legs, bool afresh) {
    way_.resize(legs);
    // The login tells nothing of these, so their badges stay dark until the player looks there.
    const bool knewRechargeRewards = knowsRechargeRewards();
    if (afresh)
        game_.signInAgain();
    else
        g_sceneManager.changeScene("MainTownScene");
    // Must come after the login, which ends these choices, and before the first leg, which may
    // depend on them.
    choose_();
    settle();
    const double patience = std::exchange(game_.patience, 0);
    bool arrives = true;
    try {
        if (knewRechargeRewards) game_.ask("getActivePayInfos", {{"activeId", 0}});
        for (const Leg& leg : way_) {
            // Once a leg has failed the later ones are not called.
            arrives = arrives && leg.go();
            game_.pass(0.4);
            game_.until([this] { return !game_.isLocked(); }, "The end of the lock");
        }
    } catch (const ClientHarness::Lost&) {
        arrives = false;
    }
    game_.patience = patience;
    if (arrives) settle();
    return arrives;
}

// What is read of a list is its beginning.
void FreshEyes::settle() {
    game_.closePopUps();
    game_.pass(untilAllIsStill);
    // By now the lists no longer glide away from where they are put. One that is 400 high with
    // content of 1000 gets 400 - 1000 = -600.
    for (ScrollView* list : listsOnScreen())
        list->setOffset({0, list->size().height - list->contentSize().height});
    game_.pass(0.2);
}
