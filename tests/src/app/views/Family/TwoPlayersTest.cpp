/*
 * Plays one story of two accounts against a single server: ann founds a guild and ben joins it,
 * they give to each other's wishes, become friends and chat, and at last she puts him out. The
 * steps are methods of one fixture and run in one test, because each builds on what the earlier
 * ones left on the server. Whoever acts next signs in on the same client, so what one player did
 * reaches the other through the server. When the story is over, the log is searched for the uuids
 * of both.
 */
#include "engine/scene/TextEntry.h"
#include "src/app/views/Family/FamilyBadges.h"
#include "src/data/GameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/display/Display.h"
#include "src/enum/text/ChatText.h"
#include "src/enum/text/FamilyText.h"
#include "src/enum/text/FriendText.h"
#include "src/managers/WebsocketManager.h"
#include "tests/client/ClientHarness.h"

class FamilyListView;

namespace {

using testing::HasSubstr;
using testing::Not;

// Ann and Ben take turns at one client. In the chat, where both have to be there at once, Ben has a
// socket of his own.
struct TwoPlayers : testing::Test, ClientHarness {
    TwoPlayers() {
        server.tell("start veteran");
        launch();
    }

    void enterGuild(const std::string& account, int tile) {
        signIn(account);
        press("but_mainFamily");
        press(tile);
    }
    void enterMore(const std::string& account, const char* entry) {
        signIn(account);
        press("but_mainMore");
        press(entry);
    }
    void wish() {
        press("public_jiawuping");
        press(Text::choose);
        press(Text::confirm);
    }
    void donate() {
        press(Text::donate);
        closePopUps();
    }
    // The pause stands before the words, so two messages in a row are at least 1.1 seconds apart.
    void say(const std::string& words) {
        pass(1.1);
        find<TextEntry>()->setText(words);
        press("send");
    }
    // The words leave the entry when they have come back. Those that find the socket shut wait for it.
    void sayAndHear(const std::string& words) {
        say(words);
        // The empty entry is awaited first; the words are then looked for when they no longer
        // stand in the entry itself.
        until([this] { return find<TextEntry>()->text().empty(); });
        waitFor(words);
    }

    void foundAndJoin();
    void giveToWishes();
    void becomeFriends();
    void chat();
    void removeBen();
};

void TwoPlayers::foundAndJoin() {
    signIn("ann");
    press("but_mainFamily");
    press(text(Text::create) + text(Text::guildWord));
    // The space, the ampersand and the percent sign have to come through unchanged, in the request
    // below and in the row where ben finds the guild.
    typeInto("Owls & 100%");
    press(Text::create);
    EXPECT_EQ(traffic.last("createFamily").json(), R"({"fName":"Owls & 100%"})");
    EXPECT_EQ(display.viewCount(), 1u);
    EXPECT_TRUE(find<FamilyStageRed>()) << "for a hunt of which the login has not told";
    press(Text::guildHall);
    // With this setting an application waits for an answer. That is why ben still stands before
    // the list of guilds after applying, and why ann finds a request to accept.
    press(Text::settings);
    press(Text::askToJoin);
    press(Text::save);

    signIn("ben");
    press("but_mainFamily");
    press(Target(Text::applyToGuild).beside("Lv.1 Owls & 100%"));
    EXPECT_TRUE(display.isOpen<FamilyListView>()) << "he has to wait";

    enterGuild("ann", Text::guildHall);
    press(Text::guildRequests);
    press(Text::accept);
    EXPECT_EQ(traffic.last("familyAudit").fields["isAllow"].toJson(), "true");
    EXPECT_FALSE(shows(Text::accept));
    press("public_close");
    EXPECT_TRUE(shows("2/20"));
    press(Text::members);
    EXPECT_TRUE(shows(textWith("ben Lv.")));
}

// Three visits leave one gift for each: ann wishes, ben gives to her and wishes himself, ann gives
// to him. The last visit shows that her gift reached him.
void TwoPlayers::giveToWishes() {
    enterGuild("ann", Text::wishingWall);
    wish();
    EXPECT_FALSE(shows(Text::donate)) << "not to her own";
    // The dialogue picks the fragment, so its number is read from the request that was sent.
    const std::int64_t fragment = traffic.last("sendWish").fields["fragmentId"].integer();

    enterGuild("ben", Text::wishingWall);
    donate();
    wish();

    enterGuild("ann", Text::wishingWall);
    donate();
    EXPECT_TRUE(shows("To collect: 1"));
    // Read after her gift to ben, so that whatever this costs her stays out of the difference.
    const std::int64_t held = itemModeData.getItemNumberById(fragment);
    press(Text::claim);
    closePopUps();
    EXPECT_EQ(itemModeData.getItemNumberById(fragment), held + 1);
    // With nothing left to collect the client answers by itself; the count of requests stays at
    // one.
    press(Text::claim);
    EXPECT_TRUE(shows(Text::nothingToCollect));
    EXPECT_EQ(traffic.count("receiveDonation"), 1u);

    enterGuild("ben", Text::wishingWall);
    EXPECT_TRUE(shows("To collect: 1"));
}

void TwoPlayers::becomeFriends() {
    enterMore("ann", "but_mainFriend");
    press(Text::addFriendButton);
    typeInto("ben");
    press(Text::addFriendButton);
    EXPECT_TRUE(shows(Text::friendRequestSent));

    // Ben's visit does both halves: he accepts her and sends the energy that she claims on her
    // next sign-in.
    enterMore("ben", "but_mainFriend");
    press(Text::friendRequests);
    press(Text::accept);
    press(Text::friends);
    press(Text::sendEnergy);

    enterMore("ann", "but_mainFriend");
    const auto energy = roleInfoModeData.energy;
    press(Text::claim);
    closePopUps();
    EXPECT_GT(roleInfoModeData.energy, energy);
}

void TwoPlayers::chat() {
    const std::string ben = otherPlayer("ben").uuid;
    // Builds what ben's socket sends. Type 1 speaks to the channel; for type 2 the caller adds
    // recvID, the key of the player who is to hear it.
    const auto frame = [&](int type, const char* words) {
        return Record{{"msgType", type}, {"message", words}, {"senderID", ben}, {"channel", 1}};
    };
    enterMore("ann", "but_mainChat");
    sayAndHear("Anybody?");
    {
        // Ben is in the chat as long as this object lives. Once the block has ended, a private
        // message finds him gone.
        TestChat bens(server);
        sayAndHear("Hello, isles");
        bens.send(frame(1, "Hello, Ann"));
        EXPECT_EQ(bens.receive()["data"]["message"].text(), "Hello, Ann");
        waitFor("Hello, Ann");

        press(Target("ben"));
        EXPECT_FALSE(shows("Hello, Ann"));
        say("The key is under the mat");
        waitFor(Text::me);
        EXPECT_EQ(bens.receive()["data"]["message"].text(), "The key is under the mat");
        bens.send(frame(2, "Which mat?").set("recvID", gameModeData.playerKey()));
        waitFor("Which mat?");
        // Both private sentences contain " mat", so one search shows that neither was written to
        // the log.
        EXPECT_THAT(logged, Each(Not(HasSubstr(" mat"))));

        server.tell("closeChat");
        until([] { return !WebsocketManager::isconn(); });
    }
    press(Text::worldChannel);
    sayAndHear("Back again");
    // The words from before the break are still in the channel after the new connection.
    EXPECT_TRUE(shows("Hello, Ann"));
    press(Target("ben"));
    say("Still there?");
    // The Chinese line says that the friend is not online. The words stay in the entry, so ann
    // need not type them again.
    waitFor("好友不在线");
    EXPECT_EQ(find<TextEntry>()->text(), "Still there?");
}

void TwoPlayers::removeBen() {
    enterGuild("ann", Text::guildHall);
    press(Text::members);
    press(textWith("ben Lv."));
    press(Text::removeMember);
    EXPECT_FALSE(shows(textWith("ben Lv.")));
    // Putting out another member must not clear ann's own guild on this client.
    EXPECT_TRUE(familyObject.hasFamily());
    press(Text::build);
    EXPECT_TRUE(shows("1/20"));

    signIn("ben");
    press("but_mainFamily");
    EXPECT_TRUE(display.isOpen<FamilyListView>());
}

}  // namespace

TEST_F(TwoPlayers, meetInAGuildAsFriendsAndInTheChat) {
    foundAndJoin();
    giveToWishes();
    becomeFriends();
    chat();
    removeBen();
    for (const char* account : {"ann", "ben"})
        EXPECT_THAT(logged, Each(Not(HasSubstr(otherPlayer(account).uuid))));
}
