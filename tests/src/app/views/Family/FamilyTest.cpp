/*
 * Tests the guild screens from the town's button inwards: joining, founding, the hall, shop,
 * wishes and the hunt. The fixture opens a tile by its caption, after which the tests press
 * buttons and look at the screen, the requests sent and the client's shared guild objects. The
 * server can be told to refuse a command, its player can be changed behind the client's back, and
 * replies can be edited on the way. Comparisons after a fresh login check that what the client
 * worked out is also what the server holds.
 */
#include "engine/scene/TextEntry.h"
#include "server/Modes.h"
#include "server/World.h"
#include "src/app/views/Family/FamilyBadges.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/common/LuaUtil.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/family/FamilyModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/display/Display.h"
#include "src/enum/LabelColor.h"
#include "src/enum/text/FamilyText.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/TableInPlace.h"

class FamilyCreatView;
class FamilyInfoView;
class FamilyListView;
class FamilySetNotic;
class FamilySetView;
class FamilyShopNode;
class FamilyView;

namespace {

struct Guild : VeteranTest {
    void open(int tile) {
        press("but_mainFamily");
        press(tile);
    }
    // Signing in again makes the client learn of the change, and ends in the town, so a screen
    // that a test needs has to be opened anew. Where the client must stay ignorant of a change,
    // the tests call onPlayer alone.
    void given(const std::function<void(server::Player&)>& change) {
        onPlayer(change);
        signInAgain();
    }
    void openOwnCard() {
        open(Text::guildHall);
        press(Text::members);
        press(textWith("Veteran Lv."));
    }
    void leave() {
        openOwnCard();
        press(Text::leaveGuild);
    }
    // Edits the block "familyInfo" of the next reply to "getFamilyInfo".
    void tellOfGuild(const char* field, const Value& value) {
        // The change is made when the reply arrives, after this method has returned, hence the
        // capture by copy. For the field's name only the pointer is copied, so it should be a
        // literal. The block is copied, altered and put back whole, which keeps its other fields.
        traffic.changeNext("getFamilyInfo", [=](Record& reply) {
            reply.set("familyInfo", Record(reply["familyInfo"]).set(field, value));
        });
    }

    // The hunt's two arrows are pressed by position, not by name.
    const Vec2 previousStage{45, 660};
    const Vec2 nextStage{595, 660};
};

}  // namespace

TEST_F(Guild, leavingEndsInTheTownAndAnOpenGuildTakesThePlayerAtOnce) {
    // An empty member list in the reply must not keep the client from clearing its guild and
    // closing every view.
    traffic.changeNext("leaveFamily", [](Record& reply) { reply.set("memberList", {}); });
    leave();
    EXPECT_EQ(traffic.last("leaveFamily").json(),
              R"({"memberId":")" + std::to_string(roleInfoModeData.roleID) + "\"}");
    EXPECT_EQ(display.viewCount(), 0u);
    EXPECT_FALSE(familyObject.hasFamily());

    press("but_mainFamily");
    press(Text::joinGuild);
    EXPECT_EQ(traffic.last("joinFamily").json(), R"({"fId":"1002"})");
    EXPECT_EQ(display.viewCount(), 1u);
    press(Text::guildHall);
    EXPECT_TRUE(shows("Leader: Halcyon"));
    EXPECT_FALSE(shows(Text::settings));
    press(Text::members);
    press(textWith("Halcyon Lv."));
    EXPECT_FALSE(shows(Text::removeMember));
}

TEST_F(Guild, theListMarksFullGuildsAndKeepsWildNamesInTheirRows) {
    // A line break, a percent sign, bytes that are not valid UTF-8, an emoji and far too much text
    // in one name. The break has to become a space, and the line has to be cut to 280 with an
    // ellipsis.
    const std::string wild = "a\nb %s \xff\xfe😀" + std::string(5000, 'W');
    display.pushView<FamilyListView>(Record{{"familyList", Record{{"7", Record{{"f_name", "No level"}}},
                                                                  {"8", Record{{"f_level", 1},
                                                                               {"f_name", wild},
                                                                               {"role_name", wild},
                                                                               {"cnt", "20"},
                                                                               {"upperLimit", 20}}}}}});
    // The count comes as text and the limit as a number, and still they must compare as equal for
    // the full guild to turn red. The guild without a level gets no row.
    EXPECT_EQ(waitFor("20/20")->color(), COLOR_RED);
    EXPECT_FALSE(shows(textWith("No level")));
    // Two lines, because the guild and its leader both bear the wild name.
    ASSERT_EQ(textWith("a b %s").all().size(), 2u);
    for (Node* line : textWith("a b %s").all()) {
        EXPECT_LE(line->size().width, 280);
        EXPECT_TRUE(line->shownText().ends_with("W…"));
    }
}

TEST_F(Guild, foundingChecksTheNameAndThenThePrice) {
    leave();
    given([](server::Player& player) { player.diamond = 299; });
    display.pushView<FamilyCreatView>();
    // The purse is one diamond short throughout, yet the three bad names must bring their own
    // tips: the price matters only once the name is good.
    for (auto [name, tip] : {std::pair("", Text::nameMissing),
                             {"a/b", Text::forbiddenWords},
                             {"a\\b", Text::forbiddenWords},
                             {"Owls", Text::tooFewDiamonds}}) {
        // Lets the last tip fade. Two neighbouring cases expect the same words, and an old tip
        // would pass for a new one.
        pass(5);
        find<TextEntry>()->setText(name);
        press(Text::create);
        EXPECT_TRUE(shows(tip)) << name;
    }
    EXPECT_EQ(traffic.count("createFamily"), 0u);

    given([](server::Player& player) { player.diamond = 300; });
    display.pushView<FamilyCreatView>();
    typeInto("Owls");
    press(Text::create);
    EXPECT_TRUE(display.isOpen<FamilyView>());
    EXPECT_EQ(roleInfoModeData.diamond, 0);
}

TEST_F(Guild, aTouchOnATileIsATapUpToFiveMoves) {
    press("but_mainFamily");
    const Vec2 place = middle(*waitFor(Text::guildShop));
    // Six moves come first because the touch with five opens the shop, which the loop does not
    // close. The first move already lands 6 away, and the touches end 11 and 10 away.
    for (int moves : {6, 5}) {
        touchDown(place);
        for (int move = 1; move <= moves; ++move) touchMove(place + Vec2{static_cast<float>(5 + move), 0});
        touchUp(place + Vec2{static_cast<float>(5 + moves), 0});
        EXPECT_EQ(display.isOpen<FamilyShopNode>(), moves == 5);
    }
}

TEST_F(Guild, signingInIsLoggedAndPutsTheBadgesOut) {
    open(Text::guildHall);
    EXPECT_TRUE(find<FamilySignRed>());
    const std::int64_t diamonds = roleInfoModeData.diamond;
    press(Text::bigBuild);
    closePopUps();
    EXPECT_EQ(traffic.last("familySignin").json(), R"({"signinType":2})");
    // The big build costs 50 diamonds. It also has to put out both badges, the one in the hall and
    // the one on the tile.
    EXPECT_EQ(roleInfoModeData.diamond, diamonds - 50);
    EXPECT_FALSE(find<FamilyInfoRed>()) << "neither here nor on the tile";
    EXPECT_TRUE(shows("Juniper: Build, Guild EXP+10"));
    scrollTo("Veteran: Big build, Guild EXP+50");

    press(Text::dailySignIn);
    EXPECT_TRUE(shows(Text::signedInToday));
    // The second press is answered on the client by a tip, so the count of requests stays at one.
    EXPECT_EQ(traffic.count("familySignin"), 1u);
    auto contributions = [] {
        std::int64_t sum = 0;
        for (const FamilyMember& member : familyModeData.memberList) sum += member.add_exp;
        return Record{{"exp", familyObject.familyExp}, {"of all", sum}};
    };
    // The guild's experience and the members' summed contributions are both raised on the client
    // by a sign-in, and both must match the server's. The member list is asked for by name, as the
    // sum is taken over it.
    expectSameAfterFreshLogin(contributions, {"getMemberList"});
}

TEST_F(Guild, aSignInThatTheServerHasNotToldOfHasNoBadgeButIsSent) {
    open(Text::guildHall);
    // Unset is a third state beside signed and not signed. It must show no badge, but the button
    // may not take it for signed: the request goes out and the server decides.
    familyObject.isSigned.reset();
    EXPECT_FALSE(familyModeData.canSign());
    press(Text::dailySignIn);
    EXPECT_EQ(traffic.count("familySignin"), 1u);
}

TEST_F(Guild, theExperienceBarIsInWholePercentAndFullWithoutARow) {
    familyObject.familyLevel = 1;
    // Just short of the next level the share must stay at 0.99 and not show a full bar. Level 99
    // has no row to divide by, and there the share is exactly 1.
    familyObject.familyExp = 1499;
    EXPECT_DOUBLE_EQ(familyObject.expShare(), 0.99);
    familyObject.familyLevel = 99;
    EXPECT_EQ(familyObject.expShare(), 1);
}

TEST_F(Guild, aManagerPostsANoticeAndSetsWhoMayJoin) {
    open(Text::guildHall);
    press(Text::guildNotice);
    // The first press opens the editor; the second, with nothing typed, sends nothing and leaves
    // it open for the text.
    press(Text::guildNotice);
    EXPECT_EQ(traffic.count("updFamilyNotice"), 0u);
    typeInto(" Hunt at 8 & 9 ");
    server.tell("refuse updFamilyNotice input_word_not_valid");
    // The first of these presses meets the refusal, and the editor must stay open with its text.
    // The second goes through and closes it. The spaces and the ampersand have to come back
    // unchanged.
    press(Text::guildNotice);
    press(Text::guildNotice);
    EXPECT_FALSE(display.isOpen<FamilySetNotic>());
    EXPECT_TRUE(shows(" Hunt at 8 & 9 "));

    press(Text::settings);
    // The limit starts at 18. Ten less gives 8, and another ten less stops at 1 instead of going
    // below, where a single step down changes nothing either. From there +10 gives 11 and one more
    // gives 12, the level that is saved.
    for (auto [button, level] : {std::pair("-10", "8"),
                                 {"-10", "1"},
                                 {"shop_bottonReduce", "1"},
                                 {"+10", "11"},
                                 {"shop_bottonAdd", "12"}}) {
        press(button);
        EXPECT_TRUE(shows(level)) << button;
    }
    press(Text::anyoneMayJoin);
    press(Text::save);
    EXPECT_EQ(traffic.last("updFamilyConfig").json(), R"({"newAutoJoin":1,"newLvLimit":12})");
    EXPECT_FALSE(display.isOpen<FamilySetView>());
}

TEST_F(Guild, aManagerNamedInDigitsHasAllRightsButTheNoticeInSomeBuilds) {
    // Has to come before the guild is opened, since it applies to the next reply only. The right
    // arrives as the text "1" and must count like a true value.
    tellOfGuild("isZuzhang", "1");
    press("but_mainFamily");
    ask("getMemberList");
    // The build's name is swapped only while the view is constructed and put back straight after,
    // so that later tests do not inherit it. The view is pushed directly, hence the member list is
    // requested by hand.
    const std::string build = std::exchange(SDK, "wzKYSDK");
    display.pushView<FamilyInfoView>();
    SDK = build;
    waitFor(Text::guildRequests);
    EXPECT_FALSE(shows(Text::guildNotice));
    press(Text::members);
    press(textWith("Moth Lv."));
    EXPECT_TRUE(shows(Text::removeMember));
}

TEST_F(Guild, aDeclinedApplicantLeavesTheListAndARefusalDoesNotChangeIt) {
    open(Text::guildHall);
    press(Text::guildRequests);
    // The refused acceptance must leave the applicant in the list; only the decline that succeeds
    // removes him, and him alone.
    server.tell("refuse familyAudit isMemberCeiling");
    press(Text::accept);
    EXPECT_TRUE(shows(textWith("Quillon")));
    press(Text::decline);
    EXPECT_EQ(traffic.last("familyAudit").fields["isAllow"].toJson(), "false");
    EXPECT_FALSE(shows(textWith("Quillon")));
    EXPECT_TRUE(shows(textWith("Nightjar")));
}

TEST_F(Guild, theRankingTabWaitsForItsReply) {
    open(Text::guildHall);
    // The refusal keeps the hall's first tab in place. The next press is answered, and only then
    // does the ranking take over.
    server.tell("refuse getFamilyRanking common_game_db");
    press(Text::guildRanking);
    EXPECT_TRUE(shows(Text::dailySignIn));
    press(Text::guildRanking);
    EXPECT_FALSE(shows(Text::dailySignIn));
    EXPECT_TRUE(shows("Lv.6 Night Ferry"));
}

TEST_F(Guild, theShopSellsUpToTheLimitAndNamesWhatIsLacking) {
    open(Text::guildShop);
    // One press more than the daily limit of two. The third must be stopped on the client, and so
    // must the later purchase with 99 coins, which is why the final count of requests is still
    // two.
    for (int i = 0; i < 3; ++i) {
        press(Text::buy);
        closePopUps();
    }
    EXPECT_TRUE(shows(Text::noTriesLeft));
    EXPECT_EQ(waitFor(text(Text::dailyLimit) + ": 0/2")->color(), COLOR_RED);
    EXPECT_EQ(traffic.last("buyFamilyGoods").json(), R"({"buyNum":1,"goodsID":1})");
    expectSameAfterFreshLogin([] { return Record{{"bought", familyModeData.boughtOf(1)}}; });

    given([](server::Player& player) { player.items[ClintEnum::familyCoin] = 99; });
    open(Text::guildShop);
    press(Target(Text::buy).nth(2));
    EXPECT_TRUE(shows("Not enough Guild Coins"));
    EXPECT_EQ(traffic.count("buyFamilyGoods"), 2u);
}

TEST_F(Guild, aWishWithoutARuleIsShownBareAndDonatingTakesCoins) {
    given([](server::Player& player) { player.items[ClintEnum::familyCoin] = 0; });
    open(Text::wishingWall);
    press(Text::donate);
    EXPECT_TRUE(shows("Not enough Guild Coins"));
    EXPECT_EQ(traffic.count("donate"), 0u);

    press("public_jiawuping");
    press(Text::choose);
    EXPECT_TRUE(shows(Text::confirm));
    // Replaces the rule for wishes by an empty list. The wall is then renewed by asking for it
    // again, and a wish has to appear without a price, a reward or a button, none of which can be
    // worked out.
    const TableInPlace table("system", R"([{"id": 106, "value1": "[]"}])");
    ask("getWishlist");
    waitFor(textWith("Moth wishes for"));
    for (int gone : {Text::donate, Text::donorsGet, Text::confirm}) EXPECT_FALSE(shows(gone)) << text(gone);
}

TEST_F(Guild, theOwnWishOverrulesAnotherChoice) {
    open(Text::wishingWall);
    press("public_jiawuping");
    press(Text::choose);
    press(Text::confirm);
    // Looks the first icon up anew on each call, so no pointer is kept across presses that may
    // rebuild the view.
    const auto slot = [] { return dynamic_cast<ItemIcon*>(ofClass<ItemIcon>().all().front()); };
    const std::int64_t wished = slot()->itemId;
    EXPECT_EQ(traffic.last("sendWish").json(), R"({"fragmentId":)" + std::to_string(wished) + "}");
    press(slot()->worldPosition());
    // Once the wish has been sent, choosing another fragment must leave the slot as it was.
    press(Target(Text::choose).nth(2));
    EXPECT_EQ(slot()->itemId, wished);
}

TEST_F(Guild, earlierStagesOfferTheirRewardOnce) {
    open(Text::guildHunt);
    EXPECT_TRUE(shows("65%"));
    // Stage 6 is the one being fought, so the arrow forward must not lead beyond it. One step back
    // lies stage 5, beaten and with its reward unclaimed, which is the id sent below.
    press(nextStage);
    EXPECT_TRUE(shows("Stage 6"));
    press(previousStage);
    EXPECT_TRUE(shows("match_defeated"));
    EXPECT_FALSE(shows(Text::challenge));
    press(Text::claim);
    closePopUps();
    EXPECT_EQ(traffic.last("getDuplicateAward").json(), R"({"stageID":10000005})");
    EXPECT_TRUE(shows(Text::claimed));
    EXPECT_FALSE(shows(Text::claim));
    expectSameAfterFreshLogin([] { return Record{{"open", familyStageModeData.isRedForStageAward()}}; });
}

TEST_F(Guild, aFightWoundsTheBossAndLeadsBackToTheHunt) {
    open(Text::guildHunt);
    press(Text::challenge);
    EXPECT_EQ(traffic.last("fight").json(), R"({"fbid":10000006,"fightType":13})");
    skipBattle();
    waitFor("Free tries: 2");
    EXPECT_FALSE(shows("65%"));
    EXPECT_TRUE(find<FamilyStageRewardRed>());
    press("btn_commonAward");
    press(Text::claim);
    EXPECT_FALSE(find<FamilyStageRewardRed>());
}

TEST_F(Guild, aBossThatAnotherHasFelledStartsNoBattle) {
    open(Text::guildHunt);
    // Only the server moves on; the client still believes that the boss of stage 6 stands. The
    // press must therefore end in a renewed page with a reward to claim, and not in a battle, and
    // the three free tries must remain.
    onPlayer([](server::Player& player) { ++server::guildOf(player)->stage; });
    press(Text::challenge);
    EXPECT_TRUE(shows("Stage 6"));
    EXPECT_TRUE(shows(Text::claim));
    press(nextStage);
    EXPECT_TRUE(shows("Stage 7"));
    EXPECT_TRUE(shows("Free tries: 3"));
    EXPECT_TRUE(townModeData.isOpen) << "and nothing would be renewed";
}

TEST_F(Guild, attemptsAreBoughtAtRisingPricesUpToTheLimit) {
    // All three free tries are used up before the hunt opens. Without a try there is no badge, and
    // it returns once tries have been bought.
    onPlayer([](server::Player& player) { server::modeToday(player, ClintEnum::familyStage).used = 3; });
    open(Text::guildHunt);
    EXPECT_FALSE(find<FamilyStageCalAwardRed>()) << "although a reward waits on another page";
    press(Text::challenge);
    EXPECT_TRUE(shows(Text::noTriesLeftToday));

    const std::int64_t diamonds = roleInfoModeData.diamond;
    // The last price is shown but not paid, for the sixth press meets the limit. Five purchases
    // cost 50 + 100 + 150 + 200 + 300 = 800 and give the five tries expected below.
    for (const char* price : {"50", "100", "150", "200", "300", "300"}) {
        EXPECT_TRUE(shows(price));
        press("public_jiawuping");
    }
    EXPECT_TRUE(shows(Text::noPurchasesLeft));
    EXPECT_TRUE(shows("Free tries: 5"));
    EXPECT_TRUE(find<FamilyStageCalAwardRed>());
    EXPECT_EQ(roleInfoModeData.diamond, diamonds - 800);
}
