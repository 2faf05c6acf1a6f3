/*
 * Cuts a role key at its first "&"; a key without one is all account, no server.
 */
#include "src/common/RoleKey.h"

std::string LuaUtil::getUUID(std::string_view roleKey) {
    return std::string(roleKey.substr(0, roleKey.find('&')));
}

std::string LuaUtil::getUUIDChannel(std::string_view roleKey) {
    std::size_t border = roleKey.find('&');
    return std::string(border == roleKey.npos ? "" : roleKey.substr(border + 1));
}
