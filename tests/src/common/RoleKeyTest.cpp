/*
 * Role keys split at the first ampersand; the rest stays whole.
 */
#include "src/common/RoleKey.h"

#include <gtest/gtest.h>

TEST(RoleKey, HalvesOfARoleKey) {
    EXPECT_EQ(LuaUtil::getUUID("abc&12"), "abc");
    EXPECT_EQ(LuaUtil::getUUIDChannel("abc&12"), "12");
    EXPECT_EQ(LuaUtil::getUUIDChannel("abc&12&3"), "12&3");
}
