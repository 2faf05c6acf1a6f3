/*
 * Works out what a hero or a piece took to reach its level, as items or gold.
 */
#include "server/Training.h"

#include <iterator>

#include "server/GameTables.h"
#include "src/enum/ItemId.h"

namespace server {

Items itemsOfExperience(std::int64_t& experience) {
    Items items;
    // Goes from the largest item down, passing on the remainder: 6270 gives one each of 5000,
    // 1000, 200 and 50, and leaves 20. This yields the fewest items because each size divides the
    // next.
    for (std::size_t n = std::size(experienceOfItem); n-- > 0; experience %= experienceOfItem[n]) {
        if (experience >= experienceOfItem[n])
            items[ItemId::experienceItems[n]] = experience / experienceOfItem[n];
    }
    return items;
}

Items trainingOf(GameTables& tables, const Hero& hero) {
    std::int64_t experience = hero.exp;
    // A level's row holds the cost of leaving it, so level 3 adds rows 1 and 2.
    for (std::int64_t level = 1; level < hero.level; ++level)
        experience += tables["level"].find(level)["cardExp"].integer();
    Items training = itemsOfExperience(experience);
    add(training, hero.spent);
    return training;
}

std::int64_t goldOfLevels(GameTables& tables, const Equip& piece) {
    std::int64_t gold = 0;
    for (std::int64_t level = 1; level < piece.level; ++level)
        gold += tables["level"].find(level)["equipUp"].integer();
    return gold;
}

}  // namespace server
