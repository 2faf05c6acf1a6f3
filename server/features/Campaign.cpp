/*
 * Keeps a player's way through the normal, elite and activity stages: fights, sweeps, stars,
 * chapter boxes and daily limits. A fight and a sweep both end in settleWin, which takes the
 * energy, gives the rewards and counts the win; only a fight records stars and moves the player's
 * furthest stage on. Stars come from starsOn, which joins the recorded results with that furthest
 * stage, and chapterBlock adds them up to decide which boxes are earned. The counts of the day lie
 * in one map that fightsMade keys by elite stage or activity chapter, and the replies are built
 * from it.
 */
#include "server/features/Campaign.h"

#include <algorithm>
#include <limits>

#include "server/Battle.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

using ClintEnum::fightActivity;
using ClintEnum::fightHard;
using ClintEnum::fightNormal;

// The order matters: chapterBlock pairs each name with the star target at the same place, and
// settle takes the first as the lowest box. The names are also columns of the chapter table and
// keys in the reply.
constexpr const char* boxNames[] = {"copperBox", "silverBox", "goldBox"};

struct Progress {
    // Holds the best result of stages that were fought. Stages a player was put beyond have no
    // entry, so read stars through starsOn and not from here.
    std::map<std::int64_t, std::int64_t> stars;                 // by stage
    std::set<std::pair<std::int64_t, std::string>> boxesTaken;  // chapter and box
};

// By elite stage, and by activity chapter.
struct FightsToday {
    std::map<std::int64_t, std::int64_t> made;
};

// The activity chapters that have a time, in days from today. The others are always open.
constexpr struct { std::int64_t chapter, firstDay, lastDay; } windows[] = {{600003, -2, 4}, {600004, 0, 0}};

std::int64_t typeOf(const Value& stage) {
    return stage["type"].integer();
}

std::int64_t& reachedBy(Player& player, const Value& stage) {
    // Gives a reference, so that fightStage can move the mark on. An activity stage would get the
    // normal mark, which means nothing for it, so callers test the type before they use the
    // result.
    return typeOf(stage) == fightHard ? player.eliteStage : player.normalStage;
}

// A stage that a player was put beyond without fighting it counts as fully won.
std::int64_t starsOn(Player& player, const Value& stage) {
    const auto& stars = player.state<Progress>().stars;
    const auto won = stars.find(stage["id"].integer());
    if (won != stars.end()) return won->second;
    // Ids have to rise in the order of play, because every stage up to the mark counts as won with
    // 3 stars. A recorded result goes first: a stage won with 2 stars stays at 2 however far the
    // player has come. Activity stages have no mark and give 0 until a win is recorded.
    return typeOf(stage) != fightActivity && stage["id"].integer() <= reachedBy(player, stage) ? 3 : 0;
}

std::vector<Value> stagesOf(Player& player, const Value& chapter) {
    std::vector<Value> stages;
    // Walks the ids themselves, endId included, so the stages of a chapter need consecutive ids.
    for (auto id = chapter["beginId"].integer(); id <= chapter["endId"].integer(); ++id)
        stages.push_back(player.tables()["pveStage"].find(id));
    return stages;
}

Value chapterOf(Player& player, const Value& stage) {
    return player.tables()["pveChapter"].find(stage["parent"]);
}

// A chapter's stars and boxes.
Record chapterBlock(Player& player, const Value& chapter) {
    Record stages;
    std::int64_t sum = 0;
    for (const Value& stage : stagesOf(player, chapter)) {
        const std::int64_t stars = starsOn(player, stage);
        if (stars > 0) stages.set(stage["id"].text(), stars);
        sum += stars;
    }
    Record block{{"star", sum}, {"stage", mapBlock(stages)}};
    std::int64_t place = 0;
    for (const char* box : boxNames) {
        // The targets are counted from 1, hence the increment before the lookup. With targets of
        // 10, 20 and 30, a sum of 21 would earn the first two boxes and not the third.
        const bool earned = sum >= chapter["starNeed"].decoded().entry(++place).integer();
        const bool taken = player.state<Progress>().boxesTaken.contains({chapter["id"].integer(), box});
        // 2 is taken, 1 can be taken, 0 is not earned yet. getBoxAward relies on these numbers.
        block.set(box, taken ? 2 : earned ? 1 : 0);
    }
    return block;
}

// Normal and elite chapters travel apart, each kind as JSON text.
Value boxBlock(const Record& chapters) {
    Record normal, hard;
    // The first digit of the id decides: 200001 goes to the elite chapters, 100001 to the normal
    // ones.
    for (const auto& [id, chapter] : chapters.fields())
        (id.starts_with('2') ? hard : normal).set(id, chapter);
    return Record{{"normal", mapBlock(normal).toJson()}, {"hard", mapBlock(hard).toJson()}};
}

// Today's fights on elite stages, by chapter and stage.
Value eliteCounts(Player& player) {
    Record chapters;
    for (const auto& [id, made] : player.today<FightsToday>().made) {
        const Value stage = player.tables()["pveStage"].find(id);
        // The day's map also holds activity chapters, whose ids are no stages and are passed over
        // here.
        if (stage.isAbsent()) continue;
        const std::string chapter = stage["parent"].text();
        // Takes what the chapter has so far, adds this stage and puts it back. A fresh record
        // would lose the chapter's earlier stages.
        chapters.set(chapter, Record(chapters[chapter]).set(std::to_string(id), made));
    }
    return mapBlock(chapters);
}

Value activityCounts(Player& player) {
    Record chapters;
    for (const auto& [id, made] : player.today<FightsToday>().made) {
        // The counterpart of eliteCounts: it keeps the keys that are chapters and so leaves out
        // the elite stages.
        if (player.tables()["pveChapter"].find(id).present())
            chapters.set(std::to_string(id), std::to_string(made));
    }
    return mapBlock(chapters);
}

// Elite stages count one by one, but all stages of an activity chapter share one count, so a win
// on one uses up a fight of the others. Looking up a key that is missing creates it with 0, so
// even a stage that was merely asked about appears in the day's map.
std::int64_t& fightsMade(Player& player, const Value& stage) {
    return player.today<FightsToday>()
        .made[stage[typeOf(stage) == fightActivity ? "parent" : "id"].integer()];
}

std::int64_t fightsLeft(Player& player, const Value& stage) {
    // Normal stages have no daily limit. The largest number lets energy alone decide in
    // affordable.
    if (typeOf(stage) == fightNormal) return std::numeric_limits<std::int64_t>::max();
    return stage["daynum"].integer() - fightsMade(player, stage);
}

// How often day and energy allow the stage now.
std::int64_t affordable(Player& player, const Value& stage) {
    // With 3 fights left, 25 energy and a cost of 6, energy would allow 4, so the answer is 3. A
    // stage without a cost is reckoned at 1, which avoids a division by zero.
    return std::min(fightsLeft(player, stage),
                    player.energy / std::max<std::int64_t>(stage["cost"].integer(), 1));
}

void requireAffordable(Player& player, const Value& stage) {
    // The day's limit is tested first, so that if the next test fails, energy must be the cause
    // and its message is right.
    require(fightsLeft(player, stage) > 0, "kFight_dayNumMax");
    require(affordable(player, stage) > 0, "tilibuzu");
}

// What a win or a sweep costs and gives. Returns the drops.
Value settleWin(Player& player, const Value& stage) {
    player.spend(ClintEnum::energy, stage["cost"].integer());
    player.gain(ClintEnum::item, ClintEnum::exp, stage["exp"].integer());
    player.gain(ClintEnum::item, ClintEnum::gold, stage["silver"].integer());
    // Counts on the same key that fightsLeft reads, so the next sweep or fight sees one less.
    if (typeOf(stage) != fightNormal) ++fightsMade(player, stage);
    constexpr std::string_view deeds[] = {Deed::stage, Deed::eliteStage, Deed::activityStage};
    // The type serves as an index, which needs the three types to be consecutive numbers in the
    // order normal, elite, activity. Another order would credit the wrong deed.
    countDeed(player, deeds[typeOf(stage) - fightNormal]);

    std::vector<Value> drops;
    for (const char* column : {"normalDrop", "holidayDrop"}) {
        for (const Value& drop : itemRewards(stage[column])) drops.push_back(drop);
    }
    return grant(player, Value::list(drops));
}

void requireReach(Player& player, const Value& stage) {
    // The stage and its chapter both ask for a level, and the higher one counts.
    require(player.level >= std::max(stage["openLv"].integer(), chapterOf(player, stage)["needLv"].integer()),
            "role_common_level");
    // The stage before this one must have been reached. Activity stages have no such order and
    // skip the test.
    require(typeOf(stage) == fightActivity || stage["front"].integer() <= reachedBy(player, stage),
            badRequest);
}

// The tutorial counts on wins, up to its last lesson in the fifth chapter. So far the enemies have at
// most a share of the team's power, which grows from chapter to chapter.
Side enemiesOf(Player& player, const Value& stage) {
    static const std::map<std::int64_t, double> shares = {
        {100001, 1.0 / 3}, {100002, 1.0 / 3}, {100003, 0.45}, {100004, 0.55}, {100005, 0.7}, {200001, 0.55}};
    const Side enemies = stageSide(player.world(), stage);
    const auto share = shares.find(stage["parent"].integer());
    if (share == shares.end()) return enemies;
    // A team of power 3000 and a share of one third allow 1000; enemies of power 2000 are then
    // scaled by 0.5. The factor stops at 1, so weak enemies are not made stronger for a strong
    // team. Chapters without a share keep the enemies of the table.
    return scaled(enemies, std::min(1.0, powerOf(sideOf(player)) * share->second / powerOf(enemies)));
}

// Only a win costs energy and counts against the day's limit.
Record fightStage(Call& call) {
    Player& player = call.player;
    const Value stage = call.row("pveStage", call.number("fbid"));
    // One function serves all three fight types, so the type in the request has to agree with the
    // stage's own.
    require(typeOf(stage) == call.number("fightType"), badRequest);
    requireReach(player, stage);
    requireAffordable(player, stage);

    Outcome outcome = fightBattle(call.world, sideOf(player), enemiesOf(player, stage));
    // Must be read before the result is stored and the mark moves on. Afterwards the stage would
    // already count as won, and isFirst could not be told.
    const std::int64_t starsBefore = starsOn(player, stage);
    outcome.report.set("isFirst", outcome.won && starsBefore == 0);
    if (!outcome.won) return outcome.report;
    outcome.report.set("star", outcome.stars())
        .set("gainExp", stage["exp"])
        .set("gainGold", stage["silver"])
        .set("nAward", settleWin(player, stage));
    // Keeps the best result: 3 stars followed by a win with 1 remain 3.
    player.state<Progress>().stars[stage["id"].integer()] =
        std::max<std::int64_t>(starsBefore, outcome.stars());
    // Activity stages leave here, because reachedBy would give the normal mark for them and the
    // next step would overwrite it with an activity id.
    if (typeOf(stage) == fightActivity) {
        call.reply.set("fightActivity", activityCounts(player));
        return outcome.report;
    }
    // Winning an old stage again must not move the mark back.
    reachedBy(player, stage) = std::max(reachedBy(player, stage), stage["id"].integer());
    call.reply.set("roleBoxDB",
                   boxBlock({{stage["parent"].text(), chapterBlock(player, chapterOf(player, stage))}}));
    if (typeOf(stage) == fightHard) call.reply.set("fightEliteDB", eliteCounts(player));
    return outcome.report;
}

// Sweeps a stage so many times, and goes on with the list's numbers.
void sweepInto(Record& list, Player& player, const Value& stage, std::int64_t times) {
    // Settles each sweep as a win of its own, with its own cost and drops. Nothing is checked
    // here, so callers first limit the times by affordable; zero times leaves the list as it was.
    for (; times > 0; --times) {
        Record reward;
        for (const Value& drop : settleWin(player, stage)) {
            const std::string item = drop.entry(2).text();
            // An item that drops twice in one sweep is added up: 2 and then 3 become 5.
            reward.set(item, reward[item].integer() + drop.entry(3).integer());
        }
        // Numbers start at 1 and go on from the list's size. After 10 sweeps of one stage, the
        // first of the next stage is 11.
        list.set(std::to_string(list.fields().size() + 1),
                 Record{{"exp", stage["exp"]}, {"gold", stage["silver"]}, {"reward", mapBlock(reward)}});
    }
}

void tellSweeps(Call& call, const Value& swept, const Record& list, std::int64_t type) {
    // The swept value is one id after sweep and a list of ids after onekeyElite; max is the number
    // of sweeps made.
    call.reply.set("saodangValue", Record{{"fbid", swept}, {"max", list.fields().size()}})
        .set("saodangList", list);
    if (type == fightHard) call.reply.set("fightEliteDB", eliteCounts(call.player));
    if (type == fightActivity) call.reply.set("fightActivityDB", activityCounts(call.player));
}

void sweep(Call& call) {
    const Value stage = call.row("pveStage", call.number("fbid"));
    const std::int64_t asked = call.number("saodangCt");
    require(asked == 1 || asked == 10 || asked == 50, badRequest);
    require(starsOn(call.player, stage) == 3, "fightActivitySaodangStarError");
    requireAffordable(call.player, stage);
    Record list;
    // Does as many as day and energy allow: 10 asked for with energy for 4 makes 4. The check
    // above makes sure that it is at least one.
    sweepInto(list, call.player, stage, std::min(asked, affordable(call.player, stage)));
    tellSweeps(call, stage["id"], list, typeOf(stage));
}

// The elite stages that drop the item which a request names, and may be swept.
std::vector<Value> eliteSources(Call& call) {
    const std::int64_t item = call.id("itemId");
    std::vector<Value> sources;
    for (const Value& stage : call.world.tables["pveStage"]) {
        if (typeOf(stage) != fightHard || starsOn(call.player, stage) < 3) continue;
        const Value drops = stage["normalDrop"].decoded();
        // In the table's column the item is a drop's first entry, whereas in the drops that
        // settleWin returns it is the second.
        if (std::any_of(drops.begin(), drops.end(),
                        [&](const Value& drop) { return drop.entry(1).sameId(item); }))
            sources.push_back(stage);
    }
    return sources;
}

void getOneKeyNum(Call& call) {
    // Works on a copy, since this only forecasts and spends nothing. With 30 energy, a cost of 12
    // and 3 fights left, it counts 2 sweeps and carries 6 energy on to the next stage.
    std::int64_t energy = call.player.energy;
    std::int64_t sweeps = 0;
    for (const Value& stage : eliteSources(call)) {
        const std::int64_t cost = stage["cost"].integer();
        for (auto left = fightsLeft(call.player, stage); left > 0 && energy >= cost; --left, ++sweeps)
            energy -= cost;
    }
    call.reply.set("onekeyNum", sweeps);
}

void onekeyElite(Call& call) {
    Record list;
    std::vector<Value> swept;
    for (const Value& stage : eliteSources(call)) {
        // Asked anew for each stage, because the sweeps before it have already spent energy.
        const std::int64_t times = affordable(call.player, stage);
        if (times > 0) swept.push_back(stage["id"]);
        sweepInto(list, call.player, stage, times);
    }
    require(!swept.empty(), "kFight_dayNumMax");
    tellSweeps(call, Value::list(swept), list, fightHard);
}

void getBoxAward(Call& call) {
    const Value chapter = call.row("pveChapter", call.digits("chapterid"));
    const std::string box = call.text("boxNum");
    // The name goes on to pick a column of the chapter row, so it has to be one of the three
    // boxes.
    require(std::ranges::count(boxNames, box) == 1, badRequest);
    // A box already taken has state 2 and passes here, so that the next test can answer with its
    // own message.
    require(chapterBlock(call.player, chapter)[box].integer() != 0, "kCopyScene_BoxStar");
    // The insertion marks the box as taken and fails if it was there, so test and mark are one
    // step.
    require(call.player.state<Progress>().boxesTaken.emplace(chapter["id"].integer(), box).second,
            "kCopyScene_BoxDup");
    grant(call.player, itemRewards(chapter[box]));
    call.reply.set("roleBoxDB", boxBlock({{chapter["id"].text(), chapterBlock(call.player, chapter)}}));
}

void getStartEndTime(Call& call) {
    Record group;
    const std::int64_t now = call.world.now();
    for (const auto& window : windows) {
        // The times are reckoned from today at each request, so the windows move along with the
        // calendar. The end is the last moment before the following day: chapter 600004, with 0
        // and 0, is open for just today.
        group.set(std::to_string(window.chapter),
                  Value::list({dateText(dayStart(now, window.firstDay)),
                               dateText(dayStart(now, window.lastDay + 1) - 1)}));
    }
    call.reply.set("faSE", Value::list({group}));
}

void getFullStarStageId(Call& call) {
    std::vector<Value> ids;
    for (const Value& stage : stagesOf(call.player, call.row("pveChapter", call.number("chapterId")))) {
        if (starsOn(call.player, stage) == 3) ids.push_back(stage["id"]);
    }
    call.reply.set("fullStarStageIdArr", Value::list(ids));
}

void snapshot(Call& call) {
    Player& player = call.player;
    Record chapters;
    for (const Value& chapter : call.world.tables["pveChapter"]) {
        const Value first = call.world.tables["pveStage"].find(chapter["beginId"]);
        // A chapter is sent once its first stage has stars, which leaves out those the player has
        // not begun.
        if (typeOf(first) != fightActivity && starsOn(player, first) > 0)
            chapters.set(chapter["id"].text(), chapterBlock(player, chapter));
    }
    call.reply.set("rB", boxBlock(chapters))
        .set("fE", eliteCounts(player))
        .set("fightActivity", Record{{"fightActivity", activityCounts(player)}});
}

// The veteran has a few stars to make up, the boxes of his last chapters to take, and the easier
// activity stages behind him.
void settle(World& world) {
    Player& veteran = world.veteran();
    Progress& progress = veteran.state<Progress>();
    for (const Value& stage : world.tables["pveStage"]) {
        const std::int64_t id = stage["id"].integer();
        // The last two digits of an id are the stage's number in its chapter, the rest stands for
        // the chapter. A mark of 512 and an id of 307 would give 5 - 3 = 2.
        const std::int64_t behind = reachedBy(veteran, stage) / 100 - id / 100;  // in chapters
        if (typeOf(stage) == fightActivity) {
            // These need an entry, because starsOn gives activity stages nothing for being passed.
            if (id % 100 <= 3) progress.stars[id] = 3;
        } else if (behind >= 2) {
            // Runs again for each stage of the chapter; the set ignores the repeats.
            for (const char* box : boxNames) progress.boxesTaken.emplace(stage["parent"].integer(), box);
        } else if (behind == 1 && id % 100 == 1) {
            // Hangs on the chapter's first stage so that it happens once. The other two boxes of
            // that chapter stay to be taken.
            progress.boxesTaken.emplace(stage["parent"].integer(), boxNames[0]);
        } else if (starsOn(veteran, stage) > 0 && id % 100 % 4 == 3) {
            // Stages 3, 7, 11 and so on drop to 2 stars, in the chapter of the mark and the one
            // before it. Older chapters have gone into an earlier branch and keep full stars.
            progress.stars[id] = 2;
        }
    }
}

constexpr Command commands[] = {{"saodang", sweep},
                                {"getOneKeyNum", getOneKeyNum},
                                {"onekeyElite", onekeyElite},
                                {"getBoxAward", getBoxAward},
                                {"getStartEndTime", getStartEndTime},
                                {"getFullStarStageId", getFullStarStageId}};
constexpr FightType fights[] = {
    {fightNormal, fightStage}, {fightHard, fightStage}, {fightActivity, fightStage}};

}  // namespace

std::int64_t campaignStars(Player& player) {
    std::int64_t sum = 0;
    for (const Value& stage : player.tables()["pveStage"]) {
        // Stages that the player was put beyond add 3 each, as starsOn counts them as fully won.
        if (typeOf(stage) == fightNormal) sum += starsOn(player, stage);
    }
    return sum;
}

extern const Feature campaignFeature{
    .commands = commands, .snapshot = snapshot, .fights = fights, .settle = settle};

}  // namespace server
