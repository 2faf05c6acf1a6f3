/*
 * Opens the profile of another player, and the detailed view of his team, from records fetched
 * from the server or altered by hand. recordOf asks for a player and open shows his record on an
 * emptied display. The tests then look at what the record allows: which buttons appear, how a
 * friend is made and removed, how the icons take turns, and how a team with gaps or a record with
 * missing parts is laid out.
 */
#include "server/World.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/common/RoleKey.h"
#include "src/data/LoginModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/card/RoleProfileData.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/enum/text/FormationText.h"
#include "tests/client/ClientHarness.h"

class HeroInfoView;
class RoleInfoDetailView;

namespace {

struct OtherPlayerTest : VeteranTest {
    // The name must exist on that game server, for the result is dereferenced at once. The key
    // stays in the member and belongs to the player asked for last.
    Record recordOf(const std::string& name, int gameServer = 1) {
        server.visit([&](server::World& world) { key = world.findByName(gameServer, name)->key(); });
        return RoleProfileData::playerRecord(ask("getRoleDataById", RoleProfileData::request(key)), key);
    }
    template <class V = HeroInfoView>
    void open(const Record& record) {
        // Without this a profile opened earlier in the same test could answer for the new one, and
        // the view counts would be off.
        display.closeAll();
        display.pushView<V>(record);
        step();
    }
    static std::string addFriend() { return text(Text::addPrefix) + text(Text::friends); }

    std::string key;
};

}  // namespace

TEST_F(OtherPlayerTest, friendsAreMadeOnOnesOwnServer) {
    open(recordOf("Veteran"));
    EXPECT_FALSE(shows(addFriend()));
    open(recordOf("Ferryman", 2));
    EXPECT_TRUE(shows("s2-Ferryman") && shows(Text::details));
    EXPECT_FALSE(shows(addFriend()));
    open(RoleProfileData::robotRecord(JsonManager::getJson("arenaRobot").at(0)));
    EXPECT_FALSE(shows(Text::details));
}

TEST_F(OtherPlayerTest, aFriendIsMadeAndRemovedAfterAQuestion) {
    TestClient ann = otherPlayer("ann");
    open(recordOf("ann"));
    press(addFriend());
    EXPECT_EQ(traffic.last("askForFriend").json(), R"({"targetID":"ann"})");
    EXPECT_TRUE(shows(Text::friendRequestSent));
    // Ann agrees through a client of her own. The list is then fetched, and the profile, open all
    // the while, has to offer the parting.
    ann.ask("agreeAskFor", {{"targetID", loginModeData.uuid}});
    ask("queryFriend");

    int refreshes = 0;
    // Attached after the friendship is made, so the count covers the removal alone, and to the
    // foot bar, since the profile closes.
    listen(display.footBar, FriendModeData::evnetFefuseAskFor, [&] { ++refreshes; });

    press(Text::unfriend);
    EXPECT_EQ(traffic.count("delFriend"), 0u);
    press(Text::confirm);
    EXPECT_EQ(traffic.last("delFriend").json(),
              R"({"friendChannel":"1","friendID":")" + LuaUtil::getUUID(key) + "\"}");
    EXPECT_FALSE(display.isOpen<HeroInfoView>());
    EXPECT_EQ(refreshes, 1);
    // From a ranking nobody asks for the list again.
    open(recordOf("ann"));
    EXPECT_TRUE(shows(addFriend()));
}

TEST_F(OtherPlayerTest, finestPiecesAndUniqueSkillsTakeTurns) {
    open(recordOf("Veteran"));
    for (bool pieces : {true, false, true}) {
        // The checks fall 2.5, 8 and 13.5 seconds after the opening and find pieces, skills and
        // pieces again.
        pass(2.5);
        EXPECT_EQ(shows(ofClass<EquipIcon>()), pieces);
        EXPECT_EQ(shows(ofClass<SkillIcon>()), !pieces);
        pass(3);
    }
}

TEST_F(OtherPlayerTest, withoutAHeroInFrontTheTeamOpensOnItsLast) {
    Record record = recordOf("Halcyon");
    // Position 1 is emptied and position 6 gets a number that leads to no hero, so 5 is the last
    // one who can be shown.
    record.set("battleAry", Record(record["battleAry"]).set("position1", 0).set("position6", 9999));
    RoleProfileData profile(record);
    auto title = [&](int position) {
        const DOCardObject* hero = profile.card(profile.teamData[position - 1].cardId);
        return heroTitle(hero->cardId, hero->evoLv, hero->lv);
    };
    open<RoleInfoDetailView>(record);
    EXPECT_TRUE(shows(title(5)));
    // To the left means onward: from 5 over 6, then from the front over 1, to 2.
    drag({320, 700}, {200, 700});
    EXPECT_TRUE(shows(title(2)));

    EXPECT_TRUE(shows(pictureWith("blood_100")));
    open<RoleInfoDetailView>(Record(record).set("bianshen", {}));
    EXPECT_FALSE(shows(pictureWith("blood_100")));
}

TEST_F(OtherPlayerTest, aRecordThatCarriesNothingStillOpensEveryPanel) {
    for (const char* missing : {"roleCard", "roleEquip", "roleBlood", "battleAry"}) {
        open(recordOf("Halcyon").set(missing, {}));
        press(Text::details);
        for (int panel : {Text::seals, Text::assists}) {
            press(panel);
            press(Text::back);
        }
        // The two are the profile and its details; both panels have closed again.
        EXPECT_EQ(display.viewCount(), 2u) << missing;
    }
}
