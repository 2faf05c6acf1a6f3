#pragma once

namespace Text {

constexpr int sell = 40266;
constexpr int saleTotal = 40268;
constexpr int sealStrength = 40489;
constexpr int opensAtSealStrength = 40503;
constexpr int raiseToLevel = 40504;  // Raise to level %s
constexpr int sealNeverLosesLevel = 40505;
constexpr int levelPrefix = 40506;

}  // namespace Text
