#pragma once

#include <string_view>

#include "engine/data/Value.h"
#include "src/earlier/outside/SceneSwitcher.h"

namespace earlier {

// Names of events and messages.
namespace CHAT_MSG {
constexpr std::string_view WHISPER = "CHAT_WHISPER";
constexpr std::string_view MESSAGE = "CHAT_MESSAGE";
constexpr std::string_view READ_STATUS = "CHAT_READ_STATUS";
}  // namespace CHAT_MSG
namespace TOPUP_MSG {
constexpr std::string_view TOPUP = "TOPUP";
}
namespace CITY_MSG {
constexpr std::string_view NEW_CHANGE_VIEW = "NEW_CHANGE_VIEW";
}

// What the scene named "CityScene" offers besides being a scene.
class Town {
public:
    struct Message {
        std::string_view name;
        ViewTarget target;
        Value data;
    };

    virtual ~Town() = default;
    virtual void onChangeView(const Message& message) = 0;
    // The layer behind the view.
    virtual Node* getBgLayer() = 0;
};

// Keeps the chat's messages.
class ChatManager {
public:
    virtual ~ChatManager() = default;

    // Null when the button has left the screen.
    virtual void setChatButton(Node* button) = 0;
    virtual void setChatButtonVisible(bool visible) = 0;
    // Hands out each waiting broadcast once, as a record with `message`; absent when none waits.
    virtual Value getNextBroadcastMsg() = 0;
    virtual bool isMsgUnread() = 0;
};

// The part of the whisper layer that shows a conversation.
class ChatWhisper : public Node {
public:
    virtual void showChatWhisper(const Value& whisper) = 0;
};

// Keeps the player's tasks and achievements.
class ActivityManager {
public:
    virtual ~ActivityManager() = default;

    // Its `achieveDB` holds `data`, the records by id with their state in `s`, and the list of the
    // `completed` ids.
    virtual Value getDailyData() = 0;
    // Whether a reward waits among the daily tasks (1) or the achievements (2).
    virtual bool isDailyTaskPrize(int tab) = 0;
};

inline ChatManager* g_chatManager = nullptr;
inline ActivityManager* g_activityManager = nullptr;

}  // namespace earlier
