#pragma once

#include <string>
#include <string_view>

namespace LuaUtil {
// The two halves of a role key, "ACCOUNT&SERVER".
std::string getUUID(std::string_view roleKey);
std::string getUUIDChannel(std::string_view roleKey);
}  // namespace LuaUtil
