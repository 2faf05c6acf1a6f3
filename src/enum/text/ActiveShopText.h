/*
 * Activity shop texts; the daily, weekly, monthly and lifetime limits stand in Text.h.
 */
#pragma once

namespace Text {

constexpr int activityLimit = 40103;
constexpr int activityShop = 40294;

}  // namespace Text
