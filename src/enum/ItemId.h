#pragma once

// The rows of the table "item" that the client names itself, beside the currencies and draw
// tickets of ClintEnum.
namespace ItemId {

// Money of single features.
constexpr int towerBadge = 1010009;
constexpr int warfareMedal = 1010012;
constexpr int crossArenaCoin = 1010017;
constexpr int warfareTicket = 9030002;

// What the eating ranking counts.
constexpr int iceCream = 2010002;

// From the smallest to the largest: what raises a hero's level, and its transfiguration.
constexpr int experienceItems[] = {9010001, 9010002, 9010003, 9010004, 9010005};
constexpr int potions[] = {9040001, 9040002, 9040003, 9040004, 9040005};

}  // namespace ItemId
