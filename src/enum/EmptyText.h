#pragma once

// More rows of the table "translation": what stands where a list would be empty.
namespace Text {

constexpr int nothingHereYet = 40608;
constexpr int noLoot = 40609;
constexpr int nobodyAssists = 40605;
constexpr int noFriendsYet = 40606;
constexpr int noFriendRequests = 40607;
constexpr int noGearToPutOn = 40611;

// After a new account, which is not signed in yet.
constexpr int accountMade = 40610;

}  // namespace Text
