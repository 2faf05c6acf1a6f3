/*
 * Visits the guild: the list for those without one, then hall, shop, wishes and hunt. The steps
 * guildless and ordinary change the member list before the guild button is pressed; the remaining
 * stops use the player's own guild as it is.
 */
#include "server/World.h"
#include "src/enum/text/FamilyText.h"
#include "tests/tour/Tour.h"

namespace {

const Step guild = "but_mainFamily";
// Takes the player to be the first member, so erasing that entry leaves him without a guild. The
// player must be in a guild when this runs.
const Step guildless = given([](server::Player& player) {
    auto& members = server::guildOf(player)->members;
    members.erase(members.begin());
});
// Swaps only the keys of the first and last members, so each takes over the other's entry and with
// it the rank. The player thus becomes an ordinary member, and the guild keeps its size.
const Step ordinary = given([](server::Player& player) {
    auto& members = server::guildOf(player)->members;
    std::swap(members.front().roleKey, members.back().roleKey);
});

const Tour stops({
    {"list", {guildless, guild}},
    {"create", {onward, "btn_normalYello", typed("Night Owls")}},
    {"hub", {guild}},
    {"hall", {onward, Text::guildHall}},
    {"hall-of-a-member", {ordinary, guild, Text::guildHall}},
    {"notice", {guild, Text::guildHall, Text::guildNotice}},
    {"settings", {guild, Text::guildHall, Text::settings}},
    {"approvals", {guild, Text::guildHall, Text::guildRequests}},
    {"members", {guild, Text::guildHall, Text::members}},
    {"member", {onward, textWith("Moth Lv.")}},
    {"ranking", {guild, Text::guildHall, Text::guildRanking}},
    {"shop", {guild, Text::guildShop}},
    {"wishes", {guild, Text::wishingWall}},
    {"wish-choice", {onward, "public_jiawuping"}},
    {"wish-chosen", {onward, Text::choose}},
    {"wish-made", {onward, Text::confirm}},
    {"hunt", {guild, Text::guildHunt}},
    {"hunt-cleared", {onward, Vec2{45, 660}}},
    {"hunt-claimed", {onward, Text::claim, popUpsClosed()}},
    {"hunt-ranking", {guild, Text::guildHunt, pictureWith("btn_commonRank")}},
    {"hunt-result", {guild, Text::guildHunt, Text::challenge, battleResult()}},
});

}  // namespace
