#pragma once

namespace Text {

constexpr int signInMonth = 40196;   // Month %d of the year
constexpr int yourVipLevel = 40197;  // Your VIP level: %d

}  // namespace Text
