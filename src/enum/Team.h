#pragma once

// The shape of a team, one's own or another player's. Positions and slots count from 1.
namespace Team {

constexpr int positions = 6;
constexpr int assistSlots = 12;

// What each position has. The equipment slots after the levelled ones take exclusive pieces.
constexpr int equipSlots = 8;
constexpr int levelledSlots = 6;
constexpr int sealSlots = 10;

}  // namespace Team
