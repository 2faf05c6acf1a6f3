/*
 * Works out a hero's next steps by joining the hero's stored state with table rows, and changes
 * nothing itself. Evolutions are matched against the bag in cardModeData, while both kinds of
 * skill training go through trainingIn and then adjust its result. Stored skill levels begin at 0
 * and table rows at 1, which is why the row for a level is always one higher. Results are
 * snapshots: they have to be asked for again once heroes, items or levels change.
 */
#include "src/data/card/HeroGrowth.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "src/common/Lookup.h"
#include "src/data/Columns.h"
#include "src/data/card/CardModeData.h"

namespace HeroGrowth {

namespace {

// A product that should be whole may come out a hair below.
double whole(double value) {
    // 119.9999999 becomes 120, while 119.5 still becomes 119.
    return std::floor(value + 1e-6);
}

Training trainingIn(std::string_view table, int level, int costSlots) {
    // Stored level 0 reads row 1, and the highest level is the one whose following row is missing:
    // in a table of 10 rows that is level 9, which reads row 10 and finds no row 11. Costs stay
    // empty there.
    Training training{level, tableRow(table, level + 1), tableRow(table, level + 2).isAbsent(), true, {}};
    if (!training.isMax) training.costs = pricesInSlots(training.row, costSlots, "need", "num");
    return training;
}

}  // namespace

Attributes points(const DOCardObject& hero, int evolutionShift) {
    return {{"hp", whole(hero.getHp(evolutionShift))},
            {"atk1", whole(hero.getAtk1(evolutionShift))},
            {"atk2", whole(hero.getAtk2(evolutionShift))}};
}

bool Evolution::isHeld() const {
    return !firstLacking(items) && std::ranges::all_of(copies, &Copy::held);
}

std::optional<Lack> Evolution::lastLack() const {
    std::optional<Lack> lack;
    for (const Price& price : items) {
        // Each unmet need overwrites the one before it, and since the copies come second, a
        // lacking copy wins over a lacking item.
        if (!price.isHeld()) lack = Lack{price.item, price.amount, false};
    }
    for (const Copy& copy : copies) {
        std::int64_t fragments = tableRow("card", copy.card)["itemId"].integer();
        // A card without fragments cannot be looked up, so it leaves the earlier result standing.
        // The amount is what the fragment item's row asks for in "useCount".
        if (!copy.held && fragments != 0)
            lack = Lack{fragments, tableRow("item", fragments)["useCount"].integer(), true};
    }
    return lack;
}

std::optional<Evolution> nextEvolution(const DOCardObject& hero, bool assistsAreSpare) {
    Value row = hero.getCSV();
    int next = hero.evoLv + 1;
    // The missing entry for the next evolution is what marks the highest one.
    if (JsonManager::cell(row, "evoChange").entry(next).isAbsent()) return std::nullopt;

    Evolution evolution{pricesInList(JsonManager::cell(row, column("needEvoItem", next))), {}};
    // Starting with the hero's own id keeps it from being counted as its own copy.
    std::set<std::int64_t> taken{hero.roleCardId};
    for (const Value& need : JsonManager::cell(row, column("needCard", next))) {
        Copy copy{need.entry(1).integer(), toInt(need.entry(2)), false};
        for (const auto& [uid, other] : cardModeData.roleCardList) {
            // The evolution must match exactly; a higher one does not serve. Two needs therefore
            // compete for a hero only when they are identical, so taking the first match never
            // spoils another need.
            if (other->cardId != copy.card || other->evoLv != copy.evolution) continue;
            if (other->isInBattleSelf() || (!assistsAreSpare && other->isInAssistSelf())) continue;
            // The insertion fails for a hero that an earlier need has taken, and the search goes
            // on.
            copy.held = taken.insert(uid).second;
            if (copy.held) break;
        }
        evolution.copies.push_back(copy);
    }
    return evolution;
}

int skillOpensAt(int slot) {
    if (slot < 2) return 0;
    return static_cast<int>(
        systemNumber(slot == 2 ? SystemRow::secondSkillEvolution : SystemRow::thirdSkillEvolution));
}

Training skillTraining(const DOCardObject& hero, int slot) {
    Training training = trainingIn("skillLevel", hero.skillLevels()[slot - 1], 3);
    training.isOpen = hero.evoLv >= skillOpensAt(slot);
    // A closed skill shows no price. Its level, row and isMax remain filled in.
    if (!training.isOpen) training.costs.clear();
    return training;
}

int uniqueSkillLevel(std::int64_t skill) {
    auto level = cardModeData.criSkillNew.find(skill);
    // A skill without an entry reads the same as one stored at level 0.
    return level == cardModeData.criSkillNew.end() ? 0 : level->second;
}

Training uniqueSkillTraining(std::int64_t skill) {
    Training training = trainingIn("skillUniqueLevel", uniqueSkillLevel(skill), 4);
    training.isMax |= training.row.isAbsent();
    std::int64_t book = tableRow("skill", skill)["toItem"].integer();
    // The book comes on top of the priced slots, one piece, and only if the row asks for it and
    // the skill names an item.
    if (!training.isMax && training.row["needSkillBook"].integer() == 1 && book != 0)
        training.costs.push_back({book, 1});
    return training;
}

std::vector<std::int64_t> uniqueSkillsFor(std::int64_t card) {
    std::vector<std::int64_t> skills;
    for (auto [skill, level] : cardModeData.criSkillNew) {
        if (tableRow("skill", skill)["exclusiveCard"].integer() == card) skills.push_back(skill);
    }
    return skills;
}

bool hasFreeUniqueSkill(std::int64_t card) {
    return std::ranges::any_of(uniqueSkillsFor(card), [](std::int64_t skill) {
        return std::ranges::none_of(cardModeData.roleCardList,
                                    [skill](const auto& owned) { return owned.second->cris == skill; });
    });
}

Value reachedStep(const DOCardObject& hero) {
    auto step = cardModeData.biansheng.find(hero.roleCardId);
    return step == cardModeData.biansheng.end() ? Value() : tableRow("transfiguration", step->second);
}

Value goalStep(const DOCardObject& hero) {
    Value reached = reachedStep(hero);
    // Before the first step the card's own row names the start of the chain; afterwards "backId"
    // leads on, and a value of 0 or less ends it.
    if (reached.isAbsent()) return tableRow("transfiguration", hero.getCSV()["transfiguration"]);
    return reached["backId"].integer() > 0 ? tableRow("transfiguration", reached["backId"]) : reached;
}

}  // namespace HeroGrowth
