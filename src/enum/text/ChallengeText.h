#pragma once

namespace Text {

constexpr int serverNumber = 10188;  // S%d
constexpr int shopItemsTab = 40092;
constexpr int shopHeroesTab = 40093;
constexpr int stageReached = 40106;
constexpr int rankingRewardsSentAt = 40144;  // %s ranking rewards are sent daily at %d:00
constexpr int fightsMade = 40146;            // Fights so far: %d
constexpr int bossRewardsByMail = 40226;
constexpr int countDone = 40254;  // %d done
constexpr int serverGroupExplained = 40430;
constexpr int guildDamageTab = 40563;
constexpr int crossGuildTab = 40564;
constexpr int clearedAt = 40566;

}  // namespace Text
