#pragma once

// More rows of the table "translation": what stands where a list would be empty.
namespace Text {

constexpr int nobodyAssists = 40605;
constexpr int noFriendsYet = 40606;
constexpr int noFriendRequests = 40607;

}  // namespace Text
