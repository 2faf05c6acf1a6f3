#pragma once

namespace Text {

constexpr int askSweepAll = 40488;  // Spend %d energy on %d sweeps?

}  // namespace Text
