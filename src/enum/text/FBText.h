#pragma once

namespace Text {

constexpr int clearEarlierStages = 10007;
constexpr int sweepFiftyTimes = 10025;
constexpr int starChest = 10026;
constexpr int needsMoreStars = 10028;
constexpr int stages = 40057;
constexpr int nextChapterOpensAt = 40252;  // The next chapter opens at level %d
constexpr int wanted = 40261;
constexpr int sweepTimes = 40262;  // Sweep x%d
constexpr int stageEnds = 40338;
constexpr int activityStages = 40344;

}  // namespace Text
