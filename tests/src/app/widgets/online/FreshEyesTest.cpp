/*
 * Compares a screen left open while the player's state changes with the same screen opened anew,
 * in the whole client with a server behind it. A case opens the screen, notes its content, changes
 * something on the server, lets the client learn of it, and notes the content again. That must
 * differ from before and equal what a fresh opening shows. The changes are amounts, levels, and
 * commands whose replies are emptied on the way; the last test asks instead that a pop-up whose
 * choice has been carried out goes away.
 */
#include "server/Modes.h"
#include "server/Player.h"
#include "src/app/views/MainTown/LevelUpView.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/LineUp.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/card/TeamSheet.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Kit.h"
#include "src/enum/ItemId.h"
#include "src/enum/Unlock.h"
#include "tests/client/ClientHarness.h"

class ActiveFundMainNode;
class BloodPkgView;
class BloodView;
class CardAssistChooseNode;
class CardExchangeNode;
class CardFateAssistView;
class CardInfoNode;
class CardUpNode;
class ChallengeReward;
class ChallengeShopNode;
class EquipView;
class FBView;
class FormationTeamNode;
class ItemChooseNumNode;
class RoleHeadNode;
class RoleInfoView;
class SearchItemNode;
class ShopDrawNode;
class SingInView;
class TaskView;

// An open screen shows what it would show if it were opened anew, whatever a reply has changed.
namespace {

// Both ways of opening close everything first, so that nothing from an earlier case is mixed into
// what is read.
struct FreshEyesTest : VeteranTest {
    void open(const Value& feature) {
        display.closeAll();
        openFeature(feature);
        pass(0.1);
    }
    template <class V>
    void open(const ViewData& data) {
        display.closeAll();
        display.pushView<V>(data);
        // A view may ask the server for data when it opens; its content is complete after the
        // answer.
        awaitReplies();
        pass(0.1);
    }
};

// All words and pictures.
std::string contentOf(const Node& node) {
    // A hidden node hides its children too, so the whole branch is left out.
    if (!node.visible()) return {};
    // Each visible node adds at least a line break, so a node more or less shows even when it has
    // neither text nor picture. The order of the children counts as well.
    std::string all = node.shownText() + node.shownPicture() + "\n";
    for (const auto& child : node.children()) all += contentOf(*child);
    return all;
}

TEST_F(FreshEyesTest, amountsFollowThePlayersMeans) {
    const std::int64_t uid = cardModeData.cardBattleAry[0];
    const std::pair<const char*, std::function<void()>> screens[] = {
        {"warfare", [&] { open(ClintEnum::moudleWarFare); }},
        {"wheel", [&] { open(ClintEnum::moudleActiveWheel); }},
        {"bingo", [&] { open(ClintEnum::moudleActiveBingo); }},
        {"wheel's shop", [&] { open<ChallengeShopNode>(ClintEnum::moudleActiveWheel); }},
        {"mystery shop", [&] { open(ClintEnum::moudleMysteryShop); }},
        {"summons", [&] { open<ShopDrawNode>({}); }},
        {"gear", [&] { open<EquipView>(0); }},
        {"hero",
         [&] {
             open<CardUpNode>({{"cardId", uid}});
         }},
        {"hero's skills",
         [&] {
             open<CardUpNode>({{"cardId", uid}, {"tab", 1}});
         }},
        {"hero's description",
         [&] {
             open<CardInfoNode>({{"id", uid}});
         }},
        {"profile", [&] { open<RoleInfoView>({}); }},
        {"where to get it",
         [&] {
             open<SearchItemNode>({{"id", ItemId::warfareTicket}});
         }},
    };
    // Grows from case to case so that each screen sees amounts it was not opened with: gold is
    // 1001 for the first, 1002 for the second, and so on.
    int more = 0;
    for (const auto& [name, openScreen] : screens) {
        SCOPED_TRACE(name);
        setClockToNoon();  // so that no second ends before the last look
        openScreen();
        const std::string before = shownTexts();
        onPlayer([&](server::Player& player) {
            player.gold = 1000 + ++more;
            player.diamond = 500 + more;
            // Raises what the player already holds. The line after it adds the ticket on top, and
            // also covers a player who had none.
            for (auto& [item, count] : player.items) count += more;
            player.items[ItemId::warfareTicket] += more;
        });
        // The change was made behind the client's back; this reply is what brings it over.
        ask("roleInfo");
        const std::string after = shownTexts();
        // Without this check a screen that shows none of the changed amounts would pass the
        // comparison below unnoticed.
        EXPECT_NE(after, before);
        openScreen();
        EXPECT_EQ(after, shownTexts());
    }
}

// A sweep on the way to a missing item may bring it, with the screen still open underneath.
TEST_F(FreshEyesTest, aNewLevelIsSeen) {
    // Payment and fund come before the cases, since the fund's own screen is among those opened.
    // The new sign-in brings the changed player to the client.
    onPlayer([](server::Player& player) { player.totalPay = 5000; });
    signInAgain();
    ask("buyFund");
    const std::int64_t uid = cardModeData.cardBattleAry[0];
    // Pairs a level with a screen that changes on reaching it. Where the level comes from game
    // data it is read from there, so the case follows when the data moves.
    const struct {
        int level;
        std::function<void()> openScreen;
    } cases[] = {
        {JsonManager::moudel(Unlock::worldBoss),
         [&] {
             display.closeAll();
             press("btn_mainChallenge");
         }},
        {JsonManager::moudel(Unlock::uniqueSkill),
         [&] {
             open<CardUpNode>({{"cardId", uid}});
         }},
        {JsonManager::moudel(Unlock::gearAwakening), [&] { open<EquipView>(0); }},
        {20, [&] { open<ChallengeShopNode>(ClintEnum::moudleArena); }},
        {25, [&] { open<ActiveFundMainNode>({}); }},
        {58, [&] { open(ClintEnum::moudleWarFare); }},
        {TeamSheet::assistOpensAt(1), [&] { open<CardFateAssistView>({}); }},
    };
    for (const auto& [level, openScreen] : cases) {
        SCOPED_TRACE(level);
        // Sets the level on the server, fetches it, and takes away the news of a new level, which
        // would otherwise be on top when the content of the top view is read.
        const auto reach = [&](int now) {
            onPlayer([now](server::Player& player) { player.level = now; });
            ask("roleInfo");
            if (auto* news = find<LevelUpView>()) news->remove();
        };
        // Goes to one below the boundary, whatever level the last case left, so that the screen is
        // opened on the near side and the single step to the level is what changes it.
        reach(level - 1);
        openScreen();
        const std::string before = contentOf(*display.topView());
        reach(level);
        const std::string after = contentOf(*display.topView());
        EXPECT_NE(after, before);
        openScreen();
        EXPECT_EQ(after, contentOf(*display.topView()));
    }
}

TEST_F(FreshEyesTest, whatALostReplyHasDoneIsSeen) {
    // Prepared before the sign-in, because that is when the client takes over the day's count.
    onPlayer([](server::Player& player) { server::modeToday(player, ClintEnum::jingjichang).count = 20; });
    signInAgain();
    // The values used by the commands are picked from the models now, while nothing has been
    // changed, and the cases below keep copies of them.
    const auto [assistSlot, assistant] = *roleFateModeData.fataAssiset.rbegin();
    const std::string worn = std::to_string(bloodModeData.bloodBattle[1].begin()->second);
    const std::string spare = std::to_string(sealsToSell().front());
    // The chapter before that of the next stage, so one the player has already been through.
    const std::int64_t chapter = fbModeData.getNextNormalStageId().chapter - 1;
    const struct {
        const char* command;
        Record fields;
        std::function<void()> openScreen;
    } cases[] = {
        {"getTimesAward", {{"scoreID", 1}}, [&] { open<ChallengeReward>(ClintEnum::moudleArena); }},
        {"receiveSign", {{"receivetype", 0}}, [&] { open<SingInView>({}); }},
        {"dailyTaskAward", {{"taskId", 2000001}}, [&] { open<TaskView>({}); }},
        {"getbox",
         {{"chapterid", std::to_string(chapter)}, {"boxNum", "silverBox"}},
         [&] {
             // The chapter on show follows from this stage. It is set within the opening step so
             // that the second opening leads to the same chapter as the first.
             fbModeData.curNormalStageId = fbModeData._getStageListByChapter(chapter)[0].temp["id"].integer();
             open<FBView>({});
         }},
        {"bloodBattleAryXie", {{"uniqid", worn}}, [&] { open<BloodView>(1); }},
        {"sellBloodByAry", {{"sellList", Value::list({spare})}}, [&] { open<BloodPkgView>({}); }},
        {"assistList", {{"pos", assistSlot}, {"cardUid", assistant}}, [&] { open<CardFateAssistView>({}); }},
        {"exchangeCard", {{"oldPos", 0}, {"newPos", 1}}, [&] { open<FormationTeamNode>({}); }},
        {"changeRoleName", {{"newName", "Nell"}}, [&] { open<RoleInfoView>({}); }},
        {"changeSpirit", {{"skinId", *heroFrameModeData.allSkin.rbegin()}}, [&] { open<RoleInfoView>({}); }},
        {"changeFrame",
         {{"photoFrameId", *heroFrameModeData.allFrameList.rbegin()}},
         [&] { open<RoleHeadNode>({}); }},
    };
    for (const auto& [command, fields, openScreen] : cases) {
        SCOPED_TRACE(command);
        // Set before each of the two readings, so that a running countdown makes no difference
        // between them.
        setClockToNoon();
        openScreen();
        const std::string before = contentOf(*display.topView());
        // The server has carried out the command, but the client receives an empty record and
        // cannot tell what happened. It must be registered before the request is sent.
        traffic.changeNext(command, [](Record& reply) { reply = Record(); });
        request(nullptr, command, fields);
        awaitReplies();
        // The client has to fetch its state again by itself; the test asks for nothing here.
        EXPECT_TRUE(awaitRenewal());
        // Clears what the failed reply put on top, so that the top view is the screen under test
        // again.
        closePopUps();
        setClockToNoon();
        const std::string after = contentOf(*display.topView());
        EXPECT_NE(after, before);
        openScreen();
        EXPECT_EQ(after, contentOf(*display.topView()));
    }
}

TEST_F(FreshEyesTest, aChoiceMadeByACommandWhoseReplyWasLostIsOver) {
    constexpr int cake = 2010009;
    // As many as the command below uses, so none is left to choose from afterwards.
    onPlayer([](server::Player& player) { player.items[cake] = 2; });
    signInAgain();
    const std::int64_t hero = cardModeData.cardBattleAry[1];
    const auto [assistSlot, assistant] = *roleFateModeData.fataAssiset.rbegin();
    // Pairs a command with the pop-up in which a player would make that choice. The command is
    // sent by the test and not through the pop-up, which therefore has to learn from the renewed
    // state that its choice is over.
    const struct {
        const char* command;
        Record fields;
        std::function<void()> openPopUp;
    } cases[] = {
        {"exchangeCardListAll",
         {{"pList", LineUp::teamWith(0, hero)}},
         [&] {
             open<CardExchangeNode>(Value::list({false, hero}));
         }},
        {"assistList",
         {{"pos", assistSlot}, {"cardUid", std::to_string(assistant)}},
         [&] { open<CardAssistChooseNode>(assistSlot); }},
        {"useItem",
         {{"itemId", cake}, {"itemNum", 2}},
         [&] {
             open<ItemChooseNumNode>({{"type", "useItem"}, {"id", std::to_string(cake)}});
         }},
    };
    for (const auto& [command, fields, openPopUp] : cases) {
        SCOPED_TRACE(command);
        openPopUp();
        // Ends the test at once if the pop-up did not open; otherwise the count of zero below
        // would be reached without proving anything.
        ASSERT_EQ(display.viewCount(), 1u);
        traffic.changeNext(command, [](Record& reply) { reply = Record(); });
        request(nullptr, command, fields);
        awaitReplies();
        EXPECT_TRUE(awaitRenewal());
        closePopUps();
        // One view was open before the command, so zero means that the pop-up went as well as the
        // messages.
        EXPECT_EQ(display.viewCount(), 0u);
    }
}

}  // namespace
