/*
 * Chat texts: the player's own label and the channel titles.
 */
#pragma once

namespace Text {

constexpr int me = 40393;
constexpr int chatChannels = 40394;
constexpr int chatFriends = 40395;
constexpr int worldChannel = 40396;

}  // namespace Text
