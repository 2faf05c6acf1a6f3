#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/social/FriendRecord.h"

// What the server tells of the player's friends at the login and with "queryFriend".
struct FriendBlock {
    Array<FriendRecord> hots;
    Array<std::string> mpSend;  // who has had the player's gift
    Array<std::string> mpRecv;  // whose gift is waiting
};

// The player's friends, the gifts of stamina between them, and how many others have asked to
// become one. Players are named by their role keys throughout.
struct FriendModeData {
    // The badges may have changed. Nothing here listens to it.
    static constexpr char queryAskEvent[] = "queryAskEvent";
    // Raised by screens, when friends or applications have changed.
    static constexpr char evnetFefuseAskFor[] = "evnetFefuseAskFor";

    FriendBlock friendData;
    int queryNum = 0;  // applications, of which the server tells no more

    static void join();
    void initFriend(const Value& block);

    // For an applicant who was accepted and a friend who was removed: the replies do not name them.
    void takeFriend(const FriendRecord& applicant);
    void forgetFriend(std::string_view roleKey);

    int friendNum() const { return friendData.hots.length(); }
    int mpNum() const { return friendData.mpRecv.length(); }
    bool canGetEnergy() const { return mpNum() > 0; }
    bool canGetApplic() const { return queryNum > 0; }
    // Null for a stranger. Good until the next reply.
    const FriendRecord* isMyFriend(std::string_view roleKey) const;
    bool getFriendIsRevMp(const std::string& roleKey) const {
        return friendData.mpRecv.indexOf(roleKey) >= 0;
    }
    bool getFriendIsMp(const std::string& roleKey) const { return friendData.mpSend.indexOf(roleKey) >= 0; }
    // Sending to all at once is not offered: there is no friend who has had none today.
    bool getFriendIsSendMp() const;
};

extern FriendModeData friendModeData;
