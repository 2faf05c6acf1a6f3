/*
 * Checks the chat screen by handing message frames straight to the chat model. The fixture opens
 * the view first; arrives() then builds one frame, and the tests look at the lines that are shown,
 * their place on the screen and the text left in the entry. Frames change the model at once but
 * the list only on a later step, so tests of the list step or wait before they look.
 */
#include "engine/scene/TextEntry.h"
#include "src/app/views/Chat/ChatScrollNode.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/Display.h"
#include "src/enum/text/ChatText.h"
#include "tests/client/ClientHarness.h"

class ChatView;

namespace {

// The frames are handed to the model here; those over a real socket are in the guild's TwoPlayersTest.
struct ChatScreen : VeteranTest {
    ChatScreen() { display.pushView<ChatView>(); }

    // The time stamp rises with each call, so messages come in order even within one step. By
    // default they are msgType 1; private ones pass msgType 2 with a sender's id.
    void arrives(const std::string& words, Record data = {{"msgType", 1}}, const std::string& name = "Moth") {
        chatModeData.parstServer(Record{{"code", "success"},
                                        {"data", data.set("message", words).set("time", ++time)},
                                        {"SendUserInfo", Record{{"roleName", name}}}});
    }
    Vec2 highlighted() { return middle(*waitFor("btn_normalYelloSelected")); }

    int time = 0;
};

}  // namespace

TEST_F(ChatScreen, aFloodIsShownOnceAFrameWithItsNewestFifty) {
    ChatScrollNode* list = find<ChatScrollNode>();
    // The reference turns false once its node is gone, which tells whether the list was rebuilt:
    // not during the 2000 frames, once at the step, and not again in three idle steps.
    const NodeRef<Node> before = list->children().front().get();
    const std::size_t lines = logged.size();
    for (int i = 1; i <= 2000; ++i) arrives("line " + std::to_string(i));
    EXPECT_TRUE(before);
    EXPECT_EQ(logged.size(), lines);
    step();
    EXPECT_FALSE(before);
    EXPECT_TRUE(shows("line 2000"));
    EXPECT_FALSE(shows("line 1951")) << "scrolled away";
    EXPECT_TRUE(findText("line 1951"));
    EXPECT_FALSE(findText("line 1950"));

    const NodeRef<Node> after = list->children().front().get();
    step(3);
    EXPECT_TRUE(after);
}

TEST_F(ChatScreen, whoeverReadsBackIsLeftInPeace) {
    for (int i = 1; i <= 50; ++i) arrives("line " + std::to_string(i));
    step();
    drag({200, 950}, {200, 600});
    pass(1);
    const Vec2 place = waitFor("line 43")->worldPosition();
    arrives("line 51");
    // A private message must leave the reader's place alone just as one to all does.
    arrives("to you",
            {{"msgType", 2}, {"recvOnline", 1}, {"senderID", friendModeData.friendData.hots[0].friendId}});
    step();
    EXPECT_NEAR(waitFor("line 43")->worldPosition().y, place.y, 1);
    // Back at the newest line, the list follows new messages again.
    for (int pull = 0; pull < 3; ++pull) drag({200, 550}, {200, 950});
    arrives("line 52");
    waitFor("line 52");
}

TEST_F(ChatScreen, wildTextsStayInTheirRows) {
    // Leading line breaks, format signs, a byte that is not valid UTF-8 and an endless word all
    // have to fit one row.
    arrives("\n\n\n%s%n & \xff😀" + std::string(100000, 'x'), {{"msgType", 1}}, std::string(900, 'N'));
    arrives("", {{"msgType", 1}}, "");
    arrives("mine", {{"msgType", 1}}, "Veteran");
    Node* message = waitFor(textWith("%s%n"));
    EXPECT_LE(message->size().width, 340);
    EXPECT_LT(message->size().height, 250);
    EXPECT_LE(waitFor(textWith("NNN"))->size().width, 340);
    EXPECT_EQ(waitFor(Text::me)->position().x, 445);
}

TEST_F(ChatScreen, eachConversationHasItsMessagesAndTheWorldComesFirst) {
    const Vec2 world = highlighted();
    press("Wickerwren");
    EXPECT_NE(highlighted().y, world.y);
    arrives("to all");
    arrives("to you",
            {{"msgType", 2}, {"recvOnline", 1}, {"senderID", friendModeData.friendData.hots[0].friendId}});
    waitFor("to you");
    EXPECT_FALSE(shows("to all"));

    press("public_close");
    display.pushView<ChatView>();
    EXPECT_EQ(highlighted().y, world.y);
    EXPECT_TRUE(shows("to all"));
    EXPECT_FALSE(shows("to you"));
}

TEST_F(ChatScreen, theEntryEmptiesWhenItsMessageHasComeBack) {
    // The sender is shared by all tests, so it is kept here and put back at the end. The
    // replacement reports success without a socket.
    auto usual = std::exchange(ChatModeData::sendFrame, [](const std::string&, const Handler<bool>& ended) {
        ended(true);
        return true;
    });
    typeInto("hello");
    press("send");
    arrives("hello");
    // Neither another player's equal words nor a refusal empties the entry; only the player's own
    // message does, even with altered letters.
    chatModeData.parstServer(Record{{"code", "chat_recv_not_online"}});
    EXPECT_EQ(find<TextEntry>()->text(), "hello");
    arrives("h*llo", {{"msgType", 1}}, "Veteran");
    EXPECT_EQ(find<TextEntry>()->text(), "");

    pass(2);
    typeInto("one");
    press("send");
    typeInto(" and two");
    press("send");
    // The entry has grown since "one" was sent, so the echo must not wipe it.
    arrives("one", {{"msgType", 1}}, "Veteran");
    EXPECT_EQ(find<TextEntry>()->text(), "one and two") << "too fast, so it was not sent";
    ChatModeData::sendFrame = std::move(usual);
}

TEST_F(ChatScreen, aLineHasOneToThirtyFiveCharacters) {
    press("send");
    EXPECT_TRUE(shows(Text::forbiddenWords));
    EXPECT_TRUE(chatModeData.isSend) << "nothing was handed over";
    typeInto(std::string(40, 'a'));
    EXPECT_EQ(find<TextEntry>()->text().size(), 35u);
}
