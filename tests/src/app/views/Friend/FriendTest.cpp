/*
 * Runs the friends screen from its open list: gifts of energy one by one or all at once,
 * applications, suggestions and the removal of a friend. The buttons change the client's data as
 * the replies come in. All tests but that of the suggestions end with expectKept, which compares
 * this data with what a fresh login brings, so that client and server agree.
 */
#include "src/common/RoleKey.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/FormationText.h"
#include "src/enum/text/FriendText.h"
#include "tests/client/ClientHarness.h"

namespace {

struct Friends : VeteranTest {
    Friends() {
        press("but_mainMore");
        press("but_mainFriend");
    }

    // Four numbers are compared: friends, gifts sent, gifts waiting and applicants.
    void expectKept() {
        expectSameAfterFreshLogin([] {
            return Record{{"friends", friendModeData.friendNum()},
                          {"sent", friendModeData.friendData.mpSend.length()},
                          {"waiting", friendModeData.mpNum()},
                          {"applicants", friendModeData.queryNum}};
        });
    }
};

}  // namespace

TEST_F(Friends, aGiftIsSentAndTakenOnceInItsRow) {
    EXPECT_EQ(traffic.count("queryFriend"), 1u);
    EXPECT_TRUE(shows("Friends: 8/50"));
    // The press takes the first button, so the first row has to belong to the first friend of the
    // list; both requests must name him.
    const std::string account = LuaUtil::getUUID(friendModeData.friendData.hots[0].friendId);
    const std::size_t sendable = Target(Text::sendEnergy).all().size();
    const std::size_t claimable = Target(Text::claim).all().size();

    press(Text::sendEnergy);
    EXPECT_EQ(traffic.last("sendMP").json(), R"({"friendID":")" + account + "\"}");
    EXPECT_TRUE(shows(Text::energySent));
    press(Text::claim);
    closePopUps();
    EXPECT_EQ(traffic.last("recvMp").json(), R"({"friendArr":[")" + account + "\"]}");
    EXPECT_EQ(Target(Text::sendEnergy).all().size(), sendable - 1);
    EXPECT_EQ(Target(Text::claim).all().size(), claimable - 1);
    expectKept();
}

TEST_F(Friends, allGiftsAtOnceLeadToTheFriends) {
    // One gift goes by hand first, so that sending to all meets a friend who has had his.
    press(Text::sendEnergy);
    for (int all : {Text::sendAll, Text::claimAll}) {
        // Each round starts from another tab, for the action itself has to lead back to the first.
        press(Text::friendRequests);
        press(all);
        closePopUps();
        EXPECT_EQ(find<TabCtrl>()->choose(), 0);
        EXPECT_TRUE(shows("Moth Lv.59"));
    }
    for (int gone : {Text::sendAll, Text::claimAll, Text::sendEnergy, Text::claim})
        EXPECT_FALSE(shows(gone)) << text(gone);
    expectKept();
}

TEST_F(Friends, applicationsAreShownAfterTheirReplyAndAnswered) {
    server.tell("refuse queryAskDB common_game_db");
    press(Text::friendRequests);
    EXPECT_EQ(find<TabCtrl>()->choose(), 0);
    EXPECT_TRUE(shows("Moth Lv.59"));

    // The refusal was for one request; this one succeeds and the tab opens.
    press(Text::friendRequests);
    press(Text::accept);
    EXPECT_EQ(friendModeData.friendNum(), 9) << "the chat must know him at once";
    EXPECT_TRUE(shows("Friends: 9/50"));
    press(Text::decline);
    // Of three applicants one was accepted and one declined.
    EXPECT_EQ(Target(Text::accept).all().size(), 1u);
    press(Text::friends);
    EXPECT_TRUE(shows("Friends: 9/50"));
    scrollTo("Tinder Lv.11");
    expectKept();
}

TEST_F(Friends, suggestionsAreRefreshedEveryFiveSeconds) {
    press(Text::suggestedFriends);
    press(Text::refresh);
    // Opening the tab made this one request; the press right after it was still locked.
    EXPECT_EQ(traffic.count("getRecommend"), 1u);
    const std::size_t inView = Target(Text::addFriendButton).all().size();
    server.tell("refuse askForFriend kFriend_AgreeTargetMax");
    // The first request is refused and its row stays; the second succeeds and its row goes.
    for (std::size_t left : {inView, inView - 1}) {
        press(Text::addFriendButton);
        EXPECT_EQ(Target(Text::addFriendButton).all().size(), left);
    }

    pass(5);
    server.tell("refuse getRecommend common_game_db");
    // The lock has run out. The first press is refused and locks nothing, the second succeeds, the
    // third is locked: two more requests, three in all.
    for (int i = 0; i < 3; ++i) press(Text::refresh);
    EXPECT_EQ(traffic.count("getRecommend"), 3u) << "only a refresh that succeeds locks the next";
    EXPECT_EQ(Target(Text::addFriendButton).all().size(), inView);
}

TEST_F(Friends, askingAnApplicantLeavesHisApplicationOpen) {
    ask("askForFriend", {{"targetID", "Newt"}});
    // The number of applicants is among those compared, so an application dropped on one side
    // would show.
    expectKept();
}

TEST_F(Friends, aFriendWhoIsRemovedInTheProfileLeavesTheList) {
    // The first picture in the list belongs to Wickerwren.
    press(pictureWith("heroIcon_"));
    press(Text::unfriend);
    press(Text::confirm);
    EXPECT_TRUE(shows("Friends: 7/50"));
    EXPECT_FALSE(shows(textWith("Wickerwren")));
    expectKept();
}
