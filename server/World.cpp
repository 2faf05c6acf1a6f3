#include "server/World.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <random>

namespace server {

Account* World::accountById(std::string_view uuid) {
    const auto account = accounts_.find(uuid);
    return account == accounts_.end() ? nullptr : &account->second;
}

Account* World::accountByName(std::string_view name, bool ofChannel) {
    for (auto& [uuid, account] : accounts_) {
        if (account.name == name && account.ofChannel == ofChannel) return &account;
    }
    return nullptr;
}

Account& World::addAccount(std::string_view name, bool ofChannel) {
    // The id is all that a client shows to be let in, so it must not be guessable.
    std::random_device source;
    std::string uuid;
    while (uuid.size() < 32) uuid += "0123456789abcdef"[source() % 16];
    Account& account = accounts_[uuid];
    account.uuid = uuid;
    account.name = name;
    account.ofChannel = ofChannel;
    return account;
}

Seat* World::seat(std::string_view roleKey) {
    const std::size_t mark = roleKey.find('&');
    Account* account = accountById(roleKey.substr(0, mark));
    if (!account || mark == roleKey.npos) return nullptr;
    const auto role = account->roles.find(Value(roleKey.substr(mark + 1)).integer());
    return role == account->roles.end() ? nullptr : &role->second;
}

Seat* World::seatOfRole(std::int64_t roleId) {
    for (auto& [uuid, account] : accounts_) {
        for (auto& [server, seat] : account.roles) {
            if (seat.player.roleId == roleId) return &seat;
        }
    }
    return nullptr;
}

bool World::nameTaken(std::int64_t server, std::string_view roleName) const {
    for (const auto& [uuid, account] : accounts_) {
        const auto role = account.roles.find(server);
        if (role != account.roles.end() && role->second.player.name == roleName) return true;
    }
    return false;
}

std::int64_t World::now() const {
    using namespace std::chrono;
    return duration_cast<seconds>(system_clock::now().time_since_epoch()).count();
}

std::string World::date(std::int64_t seconds) const {
    const std::time_t time = seconds;
    std::tm date{};
    localtime_r(&time, &date);
    char text[32];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &date);
    return text;
}

std::int64_t World::draw(const Value& chances) {
    std::int64_t sum = 0;
    for (const Value& row : chances) sum += std::max<std::int64_t>(0, row.entry(1).integer());
    std::int64_t left = sum > 0 ? static_cast<std::int64_t>(pick(static_cast<std::size_t>(sum))) : 0;
    for (const Value& row : chances) {
        left -= std::max<std::int64_t>(0, row.entry(1).integer());
        if (left < 0) return row.entry(2).integer();
    }
    return 0;
}

}  // namespace server
