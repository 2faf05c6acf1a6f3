// What is open when the server's day turns must show the new day.

#include <algorithm>
#include <cstdio>

#include "FreshEyes.h"
#include "src/data/TownModeData.h"

namespace {

constexpr std::string_view passedOver[] = {
    // They stay as they stood when they were opened.
    "Activity-spend-ranks", "Rank-boss", "Rank-cross-boss",
    // So does the number that was chosen.
    "Shop-amount",
    // The day's run has gone past their floor.
    "ChallengeTower-fallen", "ChallengeTower-revival"};

// Something of each kind that is counted by the day.
const struct {
    const char* command;
    Record fields;
} doneToday[] = {{"onekeysendMP", {}},
                 {"familySignin", {{"signinType", 1}}},
                 {"buyFamilyGoods", {{"buyNum", 1}, {"goodsID", 1}}},
                 {"getBuyGoods", {{"buyNum", 1}, {"goodsID", 1}}},
                 {"getBuySummon", {{"summonNum", 1}, {"summonType", 1}}},
                 {"fight", {{"fbid", 30000013}, {"fightType", ClintEnum::challengTown}}},
                 {"saoDang", {{"fbid", 20000101}, {"saodangCt", 10}}},
                 {"FightStart", {{"fbid", 60000201}, {"fightType", ClintEnum::fightActivity}}},
                 {"fight", {{"fbid", 0}, {"fightType", ClintEnum::jingjichang}, {"rank", 20}}},
                 {"refreshShopList", {}}};

struct Midnight : testing::TestWithParam<std::string>, Tourist {
    Midnight() : Tourist({}) {}

    FreshEyes eyes{*this};
};

}  // namespace

TEST_P(Midnight, turnsEveryScreenOver) {
    for (const Stop& stop : Tour::all()[GetParam()]) {
        if (!visits(stop) || std::ranges::count(passedOver, GetParam() + "-" + stop.name) > 0) continue;
        std::printf("-> %s\n", stop.name.c_str());
        std::fflush(stdout);
        setOut();
        for (const auto& [command, fields] : doneToday) ask(command, fields);
        signInAgain();
        eyes.walk(*this, stop);
        // Some ways fight without a battle, which leaves the town closed.
        if (!townModeData.isOpen) continue;
        sleep(hoursToMidnight());
        pass(25);
        eyes.compare();
    }
    std::printf("%d screens compared\n", eyes.compared());
}

INSTANTIATE_TEST_SUITE_P(Features, Midnight, testing::ValuesIn(Tour::features()),
                         [](const auto& feature) { return feature.param; });
