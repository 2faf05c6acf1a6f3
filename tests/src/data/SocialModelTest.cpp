/*
 * Covers friends, chat and mail for a player who signs in with two friends, Ann and Bo. Outgoing
 * chat frames are caught in a list instead of reaching a socket, and incoming ones are handed to
 * parstServer, so both ends of a talk are played here. Time moves only through frameScheduler,
 * which the limit on sending depends on.
 */
#include "PlayerTest.h"
#include "engine/data/Scheduler.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/social/ChatModeData.h"
#include "src/data/social/FriendModeData.h"
#include "src/data/social/MailModeData.h"
#include "src/enum/ClintEnum.h"

namespace {

struct SocialModels : PlayerTest {
    SocialModels() {
        receive(R"({"mod": "roleInfo", "rD": {"roleName": "Me"}, "friend": {"data": {"chaxun": [1, 2],
                    "hots": {"ann&1": {"roleName": "Ann"}, "bo&1": {"roleName": "Bo"}}}}})");
        listen(ChatModeData::chatListEvent);
        listen(FriendModeData::queryAskEvent);
        // Stands in for the socket. It reports the outcome through ended before it returns, so a
        // failed send is known at once.
        ChatModeData::sendFrame = [this](const std::string& frame, const Handler<bool>& ended) {
            if (socketIsOpen) frames.push(Value::parse(frame));
            ended(socketIsOpen);
            return socketIsOpen;
        };
    }
    // sendFrame is static and captures the fixture, so it must not stay set after it.
    ~SocialModels() override { ChatModeData::sendFrame = {}; }

    std::string hear(const std::string& frame) {
        happened.clear();
        chatModeData.parstServer(Value::parse(frame));
        return happened;
    }
    // Builds a friend message as the server sends it. An online of 0 says that the friend could
    // not be reached.
    std::string hearFrom(const std::string& sender, const char* message, int online = 1) {
        Record data{{"msgType", 2}, {"senderID", sender}, {"message", message}, {"recvOnline", online}};
        return hear(Value(Record{{"code", "success"}, {"data", data}}).toJson());
    }
    // Waits a second after sending, so that the next message is not refused as too frequent.
    void sayTo(const char* roleKey, const char* message) {
        chatModeData.sendMsgByFriend(roleKey, message);
        frameScheduler.step(1);
    }
    static std::string talkWith(const char* roleKey) {
        std::string talk;
        for (const ChatEntry& entry : chatModeData.shownMessages({ClintEnum::chatFriend, "", "", roleKey}))
            talk += entry.sender().roleName + ":" + entry.msg + " ";
        return talk;
    }

    bool socketIsOpen = true;
    Array<Value> frames;
};

}  // namespace

TEST_F(SocialModels, GiftsAndApplicationsAreCounted) {
    EXPECT_TRUE(friendModeData.canGetApplic());
    // Friends are known by the full key with the server, "ann&1", not by the bare name.
    EXPECT_FALSE(friendModeData.isMyFriend("ann"));
    EXPECT_EQ(receive(R"({"mod": "queryAskDB", "data": []})"), "");
    EXPECT_FALSE(friendModeData.canGetApplic());

    // The key belongs to no friend, so nothing is marked. The answer turns true once every friend
    // has been sent a gift.
    receive(R"({"mod": "sendMP", "data": {"friendID": "gone&1"}})");
    EXPECT_FALSE(friendModeData.getFriendIsSendMp());
    EXPECT_EQ(receive(R"({"mod": "sendMP", "data": {"friendID": "bo&1"}})"), "");
    EXPECT_FALSE(friendModeData.getFriendIsSendMp()) << "Ann has had none";
    receive(R"({"mod": "sendMP", "data": {"friendID": "ann&1"}})");
    EXPECT_TRUE(friendModeData.getFriendIsSendMp());

    EXPECT_EQ(receive(R"({"mod": "recvMp", "data": {"mpRecv": ["ann&1"]}})"), "queryAskEvent");
    EXPECT_TRUE(friendModeData.canGetEnergy());
    friendModeData.forgetFriend("ann&1");
    EXPECT_FALSE(friendModeData.canGetEnergy()) << "his gift goes with him";
    // With no friends left there is no gift to collect, and nobody is still waiting for one.
    EXPECT_EQ(receive(R"({"mod": "queryFriend", "data": {"hots": []}})"), "queryAskEvent");
    EXPECT_FALSE(friendModeData.canGetEnergy());
    EXPECT_TRUE(friendModeData.getFriendIsSendMp());
}

TEST_F(SocialModels, OneMessageGoesOutEachSecond) {
    // A message to a stranger is dropped without starting the wait, since the world message right
    // after it still goes out.
    chatModeData.sendMsgByFriend("stranger&1", "no");
    chatModeData.sendMsgByWorld("all");
    happened.clear();
    // Refused because the world message has just been sent. The second that sayTo lets pass is
    // what allows "hi".
    sayTo("ann&1", "too soon");
    EXPECT_EQ(happened, "tip:发送过于频繁，请稍后再试");
    sayTo("ann&1", "hi");
    std::string from = R"("senderID":")" + loginModeData.uuid + R"(","channel":1})";
    ASSERT_EQ(frames.length(), 2);
    // The frames are compared as text, so the order of their fields counts. SendUserInfo goes with
    // a world message and not with a friend message.
    EXPECT_EQ(
        frames[0].toJson(),
        R"({"msgType":1,"message":"all","SendUserInfo":{"spirit":0,"medal":0,"roleName":"Me"},)" + from);
    EXPECT_EQ(frames[1].toJson(), R"({"msgType":2,"message":"hi","recvID":"ann&1",)" + from);
    // Sending stores nothing locally; a message enters the lists when the server sends it back.
    EXPECT_TRUE(chatModeData.chatWorldList.empty() && chatModeData.chatFriendList.empty());
}

// An echo names the sender but not the receiver, so sent messages wait in order until an answer
// tells which one it belongs to.
TEST_F(SocialModels, AnEchoIsFiledUnderWhomItWasFor) {
    std::string me = gameModeData.playerKey();
    sayTo("bo&1", "cut off");
    socketIsOpen = false;
    // The failed send also drops "cut off", whose answer can no longer come. Otherwise the later
    // answers would be matched to the wrong friend.
    sayTo("bo&1", "lost");
    socketIsOpen = true;
    sayTo("bo&1", "unheard");
    sayTo("ann&1", "darn");
    sayTo("ann&1", "never answered");
    sayTo("bo&1", "hi");
    chatModeData.curChatFriend = ChatTarget{ClintEnum::chatWorldMyChannel, "", "", ""};
    // Answers the oldest waiting message, "unheard". The censored "****" matches no text and so
    // goes to the next one, "darn" to Ann. The echo "hi" has an exact match, so "never answered"
    // is passed over and it is filed under Bo.
    EXPECT_EQ(hear(R"({"code": "chat_recv_not_online"})"), "tip:好友不在线");
    EXPECT_EQ(hearFrom(me, "****"), "chatListEvent");
    hearFrom("ann&1", "hello");
    hearFrom(me, "hi");
    // Names are looked up when the talk is shown, so older messages carry the new one.
    roleInfoModeData.roleName = "I";
    EXPECT_EQ(talkWith("ann&1"), "I:**** Ann:hello ");
    EXPECT_EQ(talkWith("bo&1"), "I:hi ");

    // No sent message is waiting any more, so the receiver is unknown and the echo is dropped.
    EXPECT_EQ(hearFrom(me, "from elsewhere"), "");
    EXPECT_EQ(hearFrom("stranger&1", "psst"), "");
    EXPECT_EQ(hearFrom("ann&1", "late", 0), "tip:好友不在线");
    for (const char* frame :
         {"no JSON", R"({"code": "success"})", R"({"code": "no", "data": {"msgType": 1}})"})
        EXPECT_EQ(hear(frame), "") << frame;
    EXPECT_EQ(chatModeData.chatFriendList.size(), 2u);
}

// The messages arrive with the newest first, so keeping the last fifty to arrive would be wrong.
// Times 60 to 11 remain, shown from the oldest.
TEST_F(SocialModels, TheNewestFiftyMessagesAreKept) {
    for (int time = 60; time > 0; --time)
        hear(R"({"code": "success", "data": {"msgType": 1, "time": )" + std::to_string(time) + "}}");
    auto shown = chatModeData.shownMessages({ClintEnum::chatWorldMyChannel, "", "", ""});
    ASSERT_EQ(shown.size(), 50u);
    EXPECT_EQ(shown.front().time, 11);
    EXPECT_EQ(shown.front().sender().roleName, "") << "an unknown sender is not the player";
}

TEST_F(SocialModels, EveryMailGetsItsTexts) {
    setTable(
        "translation",
        R"([{"id": 10000, "info_cn": "?", "info_tw": "?", "info_en": "?"}, {"id": 7, "info_cn": "%s is %d.", "info_tw": "%s is %d.", "info_en": "%s is %d."}])");
    // A number that has a translation row is replaced by its text, and otherwise stays as it is.
    // The title is not filled in. Content takes at most four values, so the fifth is lost, and
    // text without values keeps its percent signs. Text that is not JSON serves as both title and
    // content.
    struct {
        const char *text, *title, *content;
    } cases[] = {
        {R"({"title": "7", "content": [7, "Ann", 3]})", "%s is %d.", "Ann is 3.\n"},
        {R"({"title": "8", "content": ["%s%s%s%s%s", 1, 2, 3, 4, 5]})", "8", "1234\n"},
        {R"({"title": "Sale", "content": ["50% off %n"]})", "Sale", "50% off %n\n"},
        {R"({"title": "Empty", "content": []})", "Empty", ""},
        {"no JSON", "no JSON", "no JSON"},
    };
    for (const auto& c : cases) {
        MailRecord mail(Record{{"text", c.text}});
        EXPECT_EQ(mail.title, c.title);
        EXPECT_EQ(mail.content, c.content);
    }
    EXPECT_EQ(MailRecord(Record{{"post_time", "2024-01-31 10:00:00"}}).date(), "2024-01-31");
    // The time is noon UTC on 15 January, and the last digit is cut off because the local day
    // depends on the time zone.
    EXPECT_EQ(MailRecord(Record{{"postTime", 1705320000}}).date().substr(0, 9), "2024/01/1");
}

TEST_F(SocialModels, UnreadMailComesFirst) {
    listen(MailModeData::reflishMailEvent);
    // The unread mail comes last in the reply and must move to the front. Its broken text does not
    // stop its objs from being read.
    receive(R"({"mod": "roleInfo", "mail": {"sysRoleMail": [{"isRead": "1"}, {"isRead": 1},
                {"mailID": "3", "isRead": "0", "text": "{", "objs": {"116008": {"type": 1, "num": 2}}}]}})");
    EXPECT_EQ(mailModeData.mailList.at(0).objs, (AwardList{{ClintEnum::card, 116008, 2, std::nullopt}}));
    // Without a list in the reply the mails stay as they were, and the badge stays on.
    EXPECT_EQ(receive(R"({"mod": "readSysRoleMail"})"), "");
    EXPECT_TRUE(mailModeData.isMailRed());
    EXPECT_EQ(receive(R"({"mod": "readAllSysRoleMailNew", "sysRoleMail": [{"isRead": 1}]})"),
              "reflishMailEvent");
    EXPECT_FALSE(mailModeData.isMailRed());
}
