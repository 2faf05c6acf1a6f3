/*
 * Fills the cells of the ranking lists and their reward lists, one cell from one entry per call.
 * The rows of players pick a head with headOf, climberHead or defaultHead and hand it to
 * addRankRow with the texts; guilds and reward tiers start from a bare plate and set their parts
 * on it by hand. Nothing is kept between calls, but headOf reads the player's own data from
 * roleInfoModeData while the cell is being filled.
 */
#include "src/app/views/Challenge/RankRows.h"

#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/RewardSlot.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ChallengeText.h"

namespace RankRows {

namespace {

constexpr float linesLeft = 135;
constexpr Vec2 rankPlace{480, 0};
// Shared by both reward rows, so that their columns stand equally far apart.
constexpr float rewardPitch = 110;

PlayerHead defaultHead(const Value& entry) {
    return {{}, entry["medal"], {}};
}

// An entry without a portrait shows the player's own, and opens nothing.
PlayerHead headOf(const Value& entry) {
    if (entry["spirit"].present()) return entry;
    return {roleInfoModeData.spirit, roleInfoModeData.medal, {}};
}

// "spiritStr" marks somebody who has no profile.
PlayerHead climberHead(const Value& entry) {
    // "spiritStr" is tested first, so it wins even where the entry has a "spirit" too.
    return entry["spiritStr"].present() ? defaultHead(entry) : headOf(entry);
}

// The 380 given to withLevel must stay equal to the width of the box.
void addNameAlone(Node* cell, const std::string& name, const Value& level) {
    addRowPlate(cell);
    addBoxText(cell, withLevel(name, level, 380), 22, {linesLeft, 10, 380, 30});
}

// The medals stand for their first rank alone.
void addTierRanks(Node* cell, const Value& tier) {
    std::int64_t first = tier["rankMin"].integer();
    addRowPlate(cell);
    // For ranks 2 to 5 this passes 2 and 0, so the end of the range is dropped; for 4 to 10 it
    // passes 4 and 10.
    addRankRange(cell, first, first <= 3 ? 0 : tier["rankMax"].integer(), rankPlace);
}

}  // namespace

void ladder(Node* cell, const Rankings::Rung& rung) {
    // Without a power there is no score to show, so the rank and the head are left out too.
    if (!rung.power.present()) return addNameAlone(cell, rung.name, rung.entry["level"]);
    addRankRow(cell, rung.isRobot ? defaultHead(rung.entry) : headOf(rung.entry),
               {.name = rung.name,
                .level = rung.entry["level"],
                .score = powerText(rung.power),
                .scoreColor = LuaUtil::getColorByFightPoint(rung.power),
                .rank = rung.rank});
}

void bossDamage(Node* cell, const Value& entry) {
    PlayerHead head = headOf(entry);
    // Set after headOf, so that "role_id" gives the key whichever head was chosen.
    head.roleKey = entry["role_id"].text();
    addRankRow(cell, head,
               {.name = withServer(entry["channel"], entry["role_name"].text()),
                .level = entry["level"],
                .score = captionOf(Text::damage) + entry["total_damage"].text()});
}

void guildDamage(Node* cell, const Value& entry) {
    if (!entry["honor"].present()) return addNameAlone(cell, entry["role_name"].text(), entry["level"]);
    addRankRow(cell, headOf(entry),
               {.name = entry["role_name"].text(),
                .level = entry["level"],
                .score = captionOf(Text::damage) + entry["role_harm"].text()});
}

void tower(Node* cell, const Value& entry) {
    addRankRow(cell, climberHead(entry), {.name = entry["role_name"].text(), .level = entry["level"]});
    if (!entry["star_max"].present()) return;
    lineUp({addText(cell, text(Text::towerStars), 22, {}), addSprite(cell, "pve_star"),
            addText(cell, entry["star_max"].text(), 22, {})},
           {linesLeft, -25});
}

void warfare(Node* cell, const Value& entry) {
    addRankRow(cell, climberHead(entry), {.name = entry["role_name"].text(), .level = entry["level"]});
    // Without a time the stage number is left out as well.
    if (!entry["modify_time"].present()) return;
    addBoxText(cell, captionOf(Text::time) + entry["modify_time"].text(), 19, {linesLeft, -40, 285, 30});
    addBoxText(cell, text(Text::stageNumber, tableRow("warfareStage", entry["warfare_id"])["name"]), 25,
               {418, -42, 108, 84}, Align::Center, COLOR_RANK);
}

void guild(Node* cell, const Value& entry) {
    // A guild without a level counts as level 1, for the crest and for the name.
    std::int64_t level = entry["family_level"].integer(1);
    // With a time the name stands at 22, the stage at -14 and the time at -48. Without it the
    // first two move down by 18, to 4 and -32.
    float y = entry["time"].present() ? 0 : -18;
    addRowPlate(cell);
    addCrest(cell, level, {72, 0});
    std::string name = withServer(entry["channel"], entry["family_name"].text());
    addBoxText(cell, withLevel(name, level, 390), 22, {linesLeft, y + 22, 390, 32});
    addBoxText(cell,
               captionOf(Text::stageReached) + text(Text::stageNumber, Rankings::lastCleared(entry)["name"]),
               20, {linesLeft, y - 14, 390, 30}, Align::Left, COLOR_GRAYBROWN);
    if (entry["time"].present())
        addBoxText(cell, captionOf(Text::clearedAt) + entry["time"].text(), 20, {linesLeft, -48, 390, 30});
}

void ladderReward(Node* cell, const Value& tier) {
    addTierRanks(cell, tier);
    float x = 75;
    // An empty slot gets an icon without a number and still moves x on, so the second reward
    // stands at 185 whatever the first one is.
    for (const AwardEntry& reward : RewardSlot::inPlace(tier, 2, RewardSlot::award)) {
        cell->add<ItemIcon>(reward.id, reward.id > 0 ? Value(reward.num) : Value())->setPosition(x, 0);
        x += rewardPitch;
    }
}

void bossReward(Node* cell, const Value& tier) {
    addTierRanks(cell, tier);
    addRewards(cell, RewardSlot::closedUp(tier, 3, RewardSlot::award), {75, 0},
               {.pitch = rewardPitch, .scale = 0.9f});
}

}  // namespace RankRows
