#pragma once

namespace Text {

constexpr int signInMonth = 40196;   // %d rewards
constexpr int yourVipLevel = 40197;  // Your VIP level: %d

}  // namespace Text
