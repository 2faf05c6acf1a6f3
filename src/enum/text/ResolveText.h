#pragma once

namespace Text {

constexpr int salvageTitle = 40096;
constexpr int chooseWhatToSalvage = 40097;      // Choose what to salvage: %s
constexpr int salvageReturnsMaterials = 40098;  // %s: you get back the materials you spent
constexpr int salvageAllOfAptitude = 40482;     // Salvage all grade %d heroes
constexpr int heroesOfAptitude = 40483;         // Grade %d heroes
constexpr int summonCoinsGained = 40484;
constexpr int askSalvageAll = 40485;        // This cannot be undone. Salvage all grade %d heroes?
constexpr int chooseOneOfYour = 40516;      // Choose what to salvage: %s
constexpr int salvageReturnsPages = 40517;  // %s: you get back pages and ink
constexpr int salvageButton = 40518;

}  // namespace Text
