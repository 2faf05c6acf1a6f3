#include <gtest/gtest.h>

#include "src/data/GameModeData.h"
#include "src/data/InitData.h"
#include "src/data/LoginModeData.h"

TEST(Pipeline, Login) {
    initData();
    gameModeData.parstServer(Value::parse(R"({"mod":"login","data":{"accountDB":{"aUUID":"a","role_list":[]}}})"));
    EXPECT_EQ(loginModeData.uuid, "a");
}
