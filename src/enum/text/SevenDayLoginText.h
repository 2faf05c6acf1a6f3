#pragma once

namespace Text {

constexpr int logInOnDays = 40471;  // Login day %d
constexpr int loginTab = 40494;
constexpr int rechargeTab = 40495;
constexpr int rechargeOnDays = 40496;  // Top-up day %d

}  // namespace Text
