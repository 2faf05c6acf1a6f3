#pragma once

#include <functional>
#include <map>
#include <optional>
#include <span>
#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/common/Handler.h"
#include "src/data/social/ChatEntry.h"

// A conversation that the chat's screen can open.
struct ChatTarget {
    int type = 0;              // ClintEnum::chatWorldMyChannel or chatFriend
    std::string friendName;    // the caption of its button
    std::string friendId;      // of friends: the role's id
    std::string friendLongId;  // and the role key
};

// The chat with the player's server and with each friend. Its frames go over a socket, not through
// the gateway. Nothing is stored on sending: the player's own messages come back like anybody's.
struct ChatModeData {
    static constexpr char chatListEvent[] = "chatListEvent";  // a message was stored; true for an own one
    static constexpr int WORLD_CHAT = 1;
    static constexpr int FRIEND_CHAT = 2;
    static constexpr double delayTime = 1;  // seconds between two messages
    static constexpr std::size_t limitChatLength = 50;

    // Hands a frame to the socket, which lies in a layer above; false when it was shut and the frame
    // waits for it. The handler learns once whether the frame went out.
    static std::function<bool(const std::string&, Handler<bool>)> sendFrame;

    // False while the next message has to wait: until the last one went out or failed, and then some.
    bool isSend = true;
    // Oldest first. Only the newest are kept, as many as the screen shows.
    Array<ChatEntry> chatWorldList;
    std::map<std::string, Array<ChatEntry>> chatFriendList;  // by role key

    // Kept here by the screen.
    std::optional<ChatTarget> curChatFriend;  // the open conversation
    ChatTarget selectData;                    // the highlighted button
    bool firstInChat = false;                 // the open screen has made its first choice

    static void join();
    // Takes a frame from the socket.
    void parstServer(const Value& frame);
    void sendMsgByWorld(const std::string& text);
    void sendMsgByFriend(const std::string& roleKey, const std::string& text);

    // The messages of a conversation. Good until the next frame.
    std::span<const ChatEntry> shownMessages(const ChatTarget& target) const;

private:
    // A message to a friend whose echo is still to come. The echo does not say whom it was for.
    struct Sent {
        std::string addressee;
        std::string text;
    };

    bool maySend() const;
    // `sent` runs when the message goes out, which may be later or never.
    void send(Record frame, Handler<> sent = {});
    void takeFriendMessage(const Value& data);
    // Whom the message was for that the service has just answered; empty when that is not known.
    std::string takeAddressee(const std::string& text);

    Array<Sent> unanswered_;
};

extern ChatModeData chatModeData;
