#pragma once

namespace Text {

constexpr int salvageTitle = 40096;
constexpr int chooseWhatToSalvage = 40097;      // Choose what to salvage: %s
constexpr int salvageReturnsMaterials = 40098;  // %s: salvage returns the materials spent on them
constexpr int salvageAllOfAptitude = 40482;     // Salvage all rank %d heroes
constexpr int heroesOfAptitude = 40483;         // Rank %d heroes
constexpr int summonCoinsGained = 40484;
constexpr int askSalvageAll = 40485;        // This cannot be undone. Salvage all rank %d heroes?
constexpr int chooseOneOfYour = 40516;      // Choose one of your %s
constexpr int salvageReturnsPages = 40517;  // %s: salvage returns pages and ink
constexpr int salvageButton = 40518;

}  // namespace Text
