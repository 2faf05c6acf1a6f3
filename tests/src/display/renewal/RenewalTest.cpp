/*
 * Checks when the client fetches the player's data again by itself: after midnight, after a reply
 * that told it nothing, and when an occupation has run out. `traffic` counts, holds and changes
 * what passes between client and server. sleep moves the clock by hours, and pass lets the client
 * run for seconds, so a test sleeps first and then passes one look for the client to notice.
 * gameModeData.isOutdated() tells whether a renewal is still owed.
 */
#include "server/Modes.h"
#include "server/Player.h"
#include "src/app/views/MainTown/AwardListNode.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/enum/text/ChallengeText.h"
#include "src/enum/text/ChallengeTowerText.h"
#include "src/enum/text/FamilyText.h"
#include "tests/client/ClientHarness.h"

class BloodUpView;

namespace {

// Until the client has looked again.
constexpr double oneLook = 1.1;

struct RenewalTest : VeteranTest {
    // The server carries it out, and the client does not learn so.
    void loseNextReply(const std::string& command) {
        // The reply does arrive, but as an empty record, after the server has done its work.
        traffic.changeNext(command, [](Record& reply) { reply = Record(); });
    }
    // Counts from the level the client knows at the moment of the call, so it must be called
    // before the press. At level 10, levelShown(1) gives "Lv: 11/60".
    std::string levelShown(int more) {
        return "Lv: " + std::to_string(equipModeData.wornAt(1, 1)->equipLv + more) + "/60";
    }
};

}  // namespace

TEST_F(RenewalTest, aNewDayIsFetchedUnseenAtAMomentOfItsOwn) {
    onPlayer([](server::Player& player) { server::modeToday(player, ClintEnum::worldBoss).count = 5; });
    openFeature(ClintEnum::moudleWorldBoss);
    press("btn_commonAward");
    EXPECT_TRUE(shows(text(Text::fightsMade, 5)));
    traffic.forget();
    // Runs at each command sent, so a renewal that puts up the loading screen fails at once.
    traffic.onSend = [](const std::string& command) { EXPECT_FALSE(display.isLoading()) << command; };

    // The clock stops 36 seconds short of midnight, and 0.02 hours later it is about 36 seconds
    // past. Nothing is asked yet; the renewal comes within the six minutes that follow.
    sleep(hoursToMidnight() - 0.01);
    pass(oneLook);
    sleep(0.02);
    pass(oneLook);
    EXPECT_EQ(traffic.count("roleInfo"), 0u);
    sleep(0.1);
    pass(oneLook);
    EXPECT_EQ(traffic.count("roleInfo"), 1u);
    EXPECT_TRUE(shows(text(Text::fightsMade, 0)));
    EXPECT_EQ(display.viewCount(), 2u);
    traffic.onSend = {};

    // Whoever does something has the new day at once.
    sleep(hoursToMidnight() - 0.01);
    pass(oneLook);
    sleep(0.02);
    ask("getMailData");
    pass(oneLook);
    EXPECT_EQ(traffic.count("roleInfo"), 2u);
}

TEST_F(RenewalTest, yesterdaysRefusalIsHeardOnce) {
    ask("familySignin", {{"signinType", 1}});
    closePopUps();
    press("but_mainFamily");
    press(Text::guildHall);
    sleep(hoursToMidnight() - 0.01);
    pass(oneLook);
    sleep(0.02);
    // The client answers by itself.
    press("btn_normalGreen.png");
    // The client still has yesterday's sign-in on record and refuses without sending anything. One
    // look later the record is new, and the same press goes out.
    EXPECT_EQ(traffic.count("familySignin"), 1u);
    pass(oneLook);
    press("btn_normalGreen.png");
    EXPECT_EQ(traffic.count("familySignin"), 2u);
}

TEST_F(RenewalTest, aDeadServerIsLeftAlone) {
    // Drops each command as it is sent, so no renewal can succeed.
    traffic.onSend = [this](const std::string& command) { server.tell("drop " + command); };
    request(nullptr, "familySignin", {{"signinType", 1}});
    // Ten minutes in sixty steps of ten seconds, nine slept and one run. With six requests at
    // most, the client cannot be asking at each look.
    for (int seconds = 0; seconds < 600; seconds += 10) {
        sleep(9.0 / 3600);
        pass(1);
    }
    EXPECT_GE(traffic.count("roleInfo"), 3u);
    EXPECT_LE(traffic.count("roleInfo"), 6u);

    traffic.onSend = {};
    // A command that is answered shows that the server is back, and the renewal follows it.
    ask("getMailData");
    pass(oneLook);
    EXPECT_FALSE(gameModeData.isOutdated());
}

TEST_F(RenewalTest, aPressWaitsForNoRenewal) {
    traffic.forget();
    traffic.holdNext("roleInfo");
    passDays();
    pass(oneLook);
    EXPECT_EQ(traffic.count("roleInfo"), 1u);
    // Sent while the answer to roleInfo is still held; it must go through without waiting for that
    // answer.
    ask("changeRoleName", {{"newName", "Nell"}});
    // The answer is older than the name.
    traffic.release();
    EXPECT_EQ(roleInfoModeData.roleName, "Nell");
    pass(oneLook);
    EXPECT_FALSE(gameModeData.isOutdated());
    // The late answer did not count as the renewal, so a second one was fetched.
    EXPECT_EQ(traffic.count("roleInfo"), 2u);
}

TEST_F(RenewalTest, aBattleMayBeginMeanwhile) {
    openFeature(ClintEnum::moudleArena);
    traffic.holdNext("roleInfo");
    // The empty reply is what makes the client ask for roleInfo, whose answer then stays held
    // while the battle begins.
    loseNextReply("changeRoleName");
    request(nullptr, "changeRoleName", {{"newName", "Nell"}});
    pass(oneLook);
    press(Text::fight);
    // The town that has asked is gone by now.
    traffic.release();
    skipBattle();
    pass(oneLook);
    EXPECT_FALSE(gameModeData.isOutdated());
    EXPECT_EQ(roleInfoModeData.roleName, "Nell");
}

TEST_F(RenewalTest, whatALostReplyHasDoneIsSeenAtOnce) {
    press("btn_mainZhenrong");
    press("slot1");
    // Both texts are taken before the first press, since the level they count from moves with it.
    const std::string next = levelShown(1), afterNext = levelShown(2);
    loseNextReply("equipLvUp");
    press("levelUp");
    EXPECT_TRUE(shows(next));

    // Should the network be gone, then with the next reply that comes.
    server.tell("drop roleInfo");
    loseNextReply("equipLvUp");
    press("levelUp");
    // The server is already a level further, but with roleInfo dropped the client cannot know and
    // keeps the old text.
    EXPECT_TRUE(shows(next));
    ask("getMailData");
    pass(oneLook);
    EXPECT_TRUE(shows(afterNext));
}

TEST_F(RenewalTest, noPopUpKeepsItsPriceAfterALostReply) {
    onPlayer([](server::Player& player) { player.totalPay = 1000000; });
    signInAgain();
    openFeature(ClintEnum::moudlecChallengeTown);
    press(Text::sweepAll);
    press(Text::close);
    press("sweptBoxes");
    const auto chestPrice = [] { return std::to_string(*challengeTownData.reopens(true).price); };
    const std::string price = chestPrice();
    EXPECT_TRUE(shows(price));
    loseNextReply("openOnekeyBox");
    press(Text::openAgain);
    EXPECT_TRUE(shows(chestPrice()));
    // chestPrice reads the client's data anew at each call, so this proves that the data has
    // changed along with the label.
    EXPECT_NE(chestPrice(), price);

    display.closeAll();
    press("btn_mainZhenrong");
    press(Text::seals);
    press(pictureWith("blood_100"));
    press("btn_slightGreen");
    EXPECT_TRUE(display.isOpen<BloodUpView>());
    loseNextReply("bloodLvUp");
    press(Text::confirm);
    EXPECT_FALSE(display.isOpen<BloodUpView>());
}

// What is asked on the heels of a command is a part of its reply.
TEST_F(RenewalTest, aLostAnswerAfterACommandCountsAsItsReply) {
    press("but_mainMore");
    press("but_mainFriend");
    EXPECT_TRUE(friendModeData.canGetEnergy());
    // The reply to the claim itself arrives; what is lost is the list of friends that the client
    // asks for right after it.
    loseNextReply("queryFriend");
    press(Text::claimAll);
    closePopUps();
    EXPECT_FALSE(friendModeData.canGetEnergy());
    EXPECT_FALSE(shows(Text::claim));
}

// The client's own question in the morning is no such reply, since it shows no gains.
TEST_F(RenewalTest, anEndedOccupationPaysWithTheNextReply) {
    const double minutes = StarWarModeData::occupationMinutes();
    // The first wait ends six minutes after the occupation, the second an hour after midnight, so
    // that the change of day is covered as well.
    for (const double hours : {minutes / 60 + 0.1, hoursToMidnight() + 1}) {
        ask("peacePillage", {{"universe", 1}, {"starId", 600003}});
        sleep(hours);
        pass(oneLook);
        EXPECT_FALSE(gameModeData.isOutdated());
        // The renewal is done, yet the gains wait for the reply to a command, where they can be
        // shown.
        EXPECT_FALSE(find<AwardListNode>());
        ask("getMailData");
        EXPECT_TRUE(find<AwardListNode>());
        closePopUps();
    }
    // What the client has put together from the replies must equal what a new login would bring.
    expectSameAfterFreshLogin();

    // Neither a login takes it unseen, nor a fight, nor another player.
    ask("peacePillage", {{"universe", 1}, {"starId", 600003}});
    sleep(minutes / 60 + 0.1);
    otherPlayer("ann").ask("getMailData");
    changeAccount("veteran");
    ask("fight", {{"fbid", 10000101}, {"fightType", 1}});
    // Nor is it lost with the next planet.
    ask("peacePillage", {{"universe", 1}, {"starId", 600003}});
    ask("quitPillage", {{"universe", 1}, {"starId", 600003}});
    EXPECT_FALSE(find<AwardListNode>());
    ask("getMailData");
    EXPECT_TRUE(find<AwardListNode>());
}
