#pragma once

#include <optional>
#include <string_view>

class DOCardObject;

// Adds to an attribute of a hero what it gains by standing in the team: from the equipment
// and the seals of its position, the player's active fates, the assist heroes and the team
// mastery. For the attributes that grow with the level the bonuses are percentages of the
// hero's own value, given as `base`; for the others they count as they are.
double addTeamBonus(double value, std::string_view attribute, const DOCardObject& hero,
                    std::optional<double> base = std::nullopt);
