#pragma once

#include <string>

// The snapshot of a player who has collected for years, made from the sample game's tables:
// 2,000 heroes and 5,000 pieces of equipment, a full team that wears eight pieces and ten
// seals at each position, twelve assists and all fates; all stages starred, every task, 100 mails,
// 100 friends, and something in every other block.
std::string largePlayer();

// Finds the sample game's tables and lets the models join the pipeline. Once, before the rest.
void startModels();
