/*
 * Shows players the mail that has arrived and pays out its rewards when it is read. Each command
 * answers with the whole list of arrived mail, so the client sees the new read marks at once. Mail
 * with a later time stays in the box but can be neither listed nor opened.
 */
#include <algorithm>
#include <ranges>

#include "server/Command.h"
#include "server/Mailbox.h"

namespace server {

namespace {

// Those whose time has come.
auto arrived(Player& player) {
    // A view of the stored mails and not a copy, so marking one as read through it changes the
    // mailbox itself. The time is taken once for the whole pass.
    return player.state<Mailbox>().mails |
           std::views::filter([now = player.world().now()](const Mail& mail) { return mail.time <= now; });
}

Record mailBlock(Player& player) {
    std::vector<Value> rows;
    for (const Mail& mail : arrived(player)) rows.push_back(mail.record());
    return {{"sysRoleMail", Value::list(rows)}};
}

void getMailData(Call& call) {
    call.reply = mailBlock(call.player);
}

void open(Player& player, Mail& mail) {
    // The exchange sets the mark and returns the old one, so rewards are paid on the first reading
    // only.
    if (!std::exchange(mail.read, true)) player.gainAll(mail.rewards);
}

void readMail(Call& call) {
    // Needs a name of its own: searching a temporary filter view would give no usable iterator,
    // and a const one cannot be walked.
    auto mails = arrived(call.player);
    const auto mail = std::ranges::find(mails, call.number("mailID"), &Mail::id);
    require(mail != mails.end(), badRequest);
    open(call.player, *mail);
    getMailData(call);
}

void readAllMail(Call& call) {
    for (Mail& mail : arrived(call.player)) open(call.player, mail);
    getMailData(call);
}

void snapshot(Call& call) {
    call.reply.set("mail", mailBlock(call.player));
}

void welcome(Player& player) {
    sendMail(player, {"50001", "50002", {}, Value::parse("[[0,1010001,50],[0,1010002,5000]]")});
}

// The veteran has one mail of each kind, from the last days.
void settle(World& world) {
    const Mail mails[] = {
        {"50003", "50004", {12}, Value::parse("[[0,1010001,120],[0,1010002,30000]]")},
        {"50005", "50006", {482150}, Value::parse("[[0,1010008,150],[0,4030002,5]]")},
        {"50007", "50008", {"Lamplighters"}},
        {"50009", "50010", {}, Value::parse("[[1,116008,1],[2,60012,2],[0,1010001,200],[0,2010001,3]]")},
        {"50011", "50012", {300}},
        {"50013", "50014", {}, Value::parse("[[0,1010002,12000]]")},
        {"50015", "50016", {23}, Value::parse("[[0,1010002,50000],[0,9010002,10]]")}};
    Player& veteran = world.veteran();
    std::vector<Mail>& box = veteran.state<Mailbox>().mails;
    welcome(veteran);
    // Marked directly and not through open, so the veteran is not paid the rewards.
    box.back().read = true;
    for (const Mail& mail : mails) sendMail(veteran, mail);
    std::int64_t daysAgo = std::ssize(box);
    // The count falls before it is used: of eight mails the first moves back 7 days and the last
    // stays at the present.
    for (Mail& mail : box) mail.time -= --daysAgo * 24 * hour;
}

constexpr Command commands[] = {{"getMailData", getMailData},
                                {"readSysRoleMail", readMail},
                                {"readSysRoleMailNew", readMail},
                                {"readAllSysRoleMailNew", readAllMail}};

}  // namespace

extern const Feature mailFeature{
    .commands = commands, .snapshot = snapshot, .settle = settle, .welcome = welcome};

}  // namespace server
