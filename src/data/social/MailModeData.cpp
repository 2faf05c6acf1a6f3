/*
 * Rebuilds the mail list from any reply that carries one, puts unread mail first and then raises
 * an event. The snapshot and the mail commands share one parser, so no mail is ever updated
 * singly.
 */
#include "src/data/social/MailModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/data/ModelRegistry.h"

MailModeData mailModeData;

void MailModeData::join() {
    models.add("MailModeData", mailModeData)
        .reply("getMailData readSysRoleMail readAllSysRoleMail readSysRoleMailNew readAllSysRoleMailNew",
               &MailModeData::parstServer)
        .snapshot("mail", &MailModeData::parstServer);
}

void MailModeData::parstServer(const Value& reply) {
    Value rows = reply["sysRoleMail"];
    // A reply without the list changes nothing and raises no event, whereas an empty list clears
    // the mails and does raise it.
    if (!rows.present()) return;
    Array<MailRecord> received(rows.begin(), rows.end());
    // Nearly all mails compare equal, which makes the sort swap a lot: let it swap pointers.
    Array<MailRecord*> order;
    for (MailRecord& mail : received) order.push(&mail);
    order.sort([](const MailRecord* a, const MailRecord* b) { return sortMail(*a, *b); });
    mailList.clear();
    // The pointers lead into `received`, which must not grow or shrink between the sort and this
    // loop.
    for (MailRecord* mail : order) mailList.push(std::move(*mail));
    dataEvent.dispatchEventSync({reflishMailEvent, true});
}

bool MailModeData::isMailRed() const {
    return std::ranges::any_of(mailList, [](const MailRecord& mail) { return mail.isRead == 0; });
}

bool MailModeData::isUnread(const Value& mailID) const {
    return std::ranges::any_of(
        mailList, [&](const MailRecord& mail) { return mail.isRead == 0 && mail.mailID.sameId(mailID); });
}
