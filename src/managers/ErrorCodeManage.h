#pragma once

#include <string>
#include <string_view>

// What players read when the server refuses something.
namespace ErrorCodeManage {

// The text for a reply's `code`; empty for codes that players are told nothing about. Where
// paying more would help, the recharge feature opens as well.
std::string showString(std::string_view code);

}  // namespace ErrorCodeManage
