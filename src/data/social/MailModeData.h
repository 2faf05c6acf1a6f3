#pragma once

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/social/MailRecord.h"

// The player's mail. Every reply brings the whole list and it is sorted anew, so a screen that
// shows one mail keeps a copy of it, not its place.
struct MailModeData {
    // After every reply that changes the list.
    static constexpr char reflishMailEvent[] = "reflishMailEvent";

    Array<MailRecord> mailList;  // unread mail first

    static void join();
    void parstServer(const Value& reply);

    static bool sortMail(const MailRecord& a, const MailRecord& b) { return a.isRead < b.isRead; }
    bool isMailRed() const;  // some mail is unread
    bool isUnread(const Value& mailID) const;
};

extern MailModeData mailModeData;
