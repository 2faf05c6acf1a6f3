/*
 * Builds a mail from a server row and settles its title and content once, in the constructor. The
 * text is decoded, then its parts are translated, and the content's further entries fill its
 * template. The attachments and the date are worked out anew from the stored fields at each call.
 */
#include "src/data/social/MailRecord.h"

#include <algorithm>

#include "src/common/Formats.h"
#include "src/common/Lookup.h"
#include "src/common/TableText.h"
#include "src/enum/ClintEnum.h"

namespace {

constexpr std::size_t mostArguments = 4;

// The server sends the id of a text, or the text itself.
std::string translated(const Value& text) {
    return tableRow("translation", text).isAbsent() ? text.text() : JsonManager::getText(text);
}

// The first entry is the template, the others fill it.
std::string filled(const Value& content) {
    if (content.empty()) return {};
    // Content that is not empty but has no entries is taken as one text without arguments.
    if (content.size() == 0) return translated(content) + "\n";
    // Of six entries, number 0 is the template, 1 to 4 become arguments and 5 is dropped.
    // Arguments are not translated.
    std::vector<Value> arguments;
    for (std::size_t i = 1; i < content.size() && i <= mostArguments; ++i)
        arguments.push_back(content.at(i).text());
    return LuaUtil::fillText(translated(content.at(0)) + "\n", arguments);
}

}  // namespace

MailRecord::MailRecord(const Value& row)
    : mailID(row["mailID"]),
      isRead(toInt(row["isRead"])),
      newMail(row["newMail"].integer() == 1),
      post_time(row["post_time"].text()) {
    if (row["postTime"].present()) postTime = row["postTime"].integer();
    // The id of a thing is the key of its row, not a field in it.
    for (const auto& [id, thing] : row["objs"].members())
        objs.push({toInt(thing["type"]), Value(id).integer(), thing["num"].integer(), std::nullopt});
    readText(row["text"]);
}

void MailRecord::readText(const Value& text) {
    Value parts = text.decoded();
    if (!parts.isMap()) {
        // It may still have something attached, so it is shown as it came.
        title = content = text.text();
        return;
    }
    title = translated(parts["title"]);
    content = filled(parts["content"]);
}

AwardList MailRecord::attachments() const {
    AwardList things;
    for (const AwardEntry& thing : objs) {
        bool known = thing.type >= ClintEnum::item && thing.type <= ClintEnum::equip;
        // An id of 0 or less is left out, but a thing of an unknown kind keeps its place as an
        // empty entry.
        if (thing.id > 0) things.push(known ? thing : AwardEntry());
    }
    return things;
}

std::string MailRecord::date() const {
    // In a text without a space find gives npos, and substr then returns the whole of it.
    if (!postTime) return post_time.substr(0, post_time.find(' '));
    std::string local = LuaUtil::time2string(*postTime, 2);
    std::ranges::replace(local, '-', '/');
    return local.substr(0, local.find(' '));
}
