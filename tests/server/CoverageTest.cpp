/*
 * Compares the client's lists of requests and fights with what the server has registered, by
 * lookup alone and without a world.
 */
#include <gmock/gmock.h>

#include <set>

#include "server/Command.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ServerEnum.h"

TEST(Coverage, EveryCommandOfTheClientIsServed) {
    for (const ServerEnum::Request& row : ServerEnum::requests())
        EXPECT_TRUE(server::findCommand(row.act)) << row.command;
}

TEST(Coverage, EveryActThatIsServedIsAskedForAndServedOnce) {
    // A served act is struck off the set, so an act served twice, or one that the client does not
    // list, erases nothing and fails.
    std::set<std::string_view> open;
    for (const ServerEnum::Request& row : ServerEnum::requests()) open.insert(row.act);
    for (const server::Feature* feature : server::allFeatures()) {
        for (const server::Command& command : feature->commands)
            EXPECT_EQ(open.erase(command.act), 1u) << command.act;
    }
}

TEST(Coverage, EveryFightThatAScreenStartsIsServed) {
    using namespace ClintEnum;
    for (int type : {fightNormal, fightHard, fightActivity, challengTown, jingjichang, zhanyi, worldBoss,
                     starWar, worldBossCross, arenaCross, korvan, matchBattle, familyStage, newBee})
        EXPECT_TRUE(server::findFightType(type)) << type;
}
