#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"

// One mail from the system, with its texts in the player's language.
struct MailRecord {
    explicit MailRecord(const Value& row);

    // The day on which it was sent, as the list shows it.
    std::string date() const;
    // What is attached, for icons. A thing of a kind that mail cannot show has the id 0.
    AwardList attachments() const;
    // The command that marks it as read and claims what is attached.
    const char* readCommand() const { return newMail ? "readSysRoleMailNew" : "readSysRoleMail"; }

    Value mailID;  // goes back as it came
    int isRead;    // 0 or 1
    bool newMail;  // of the newer kind
    std::optional<std::int64_t> postTime;
    std::string post_time;  // a date text, for mail without the number
    AwardList objs;         // what is attached
    std::string title;
    std::string content;

private:
    void readText(const Value& text);
};
