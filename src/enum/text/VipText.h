#pragma once

namespace Text {

constexpr int diamonds = 40109;
constexpr int firstPurchaseDoubled = 40111;
constexpr int toTheShop = 40193;
constexpr int perks = 40194;
constexpr int moneyAmount = 40547;   // ¥%s
constexpr int dailyForDays = 40560;  // Daily for %d days
constexpr int claimUnderTasks = 40602;
constexpr int firstPurchaseBonus = 40603;
constexpr int extraDiamonds = 40604;  // %d extra received

}  // namespace Text
