#pragma once

namespace Text {

constexpr int askSweepAll = 40488;  // Spend %d energy? Sweeps: %d

}  // namespace Text
