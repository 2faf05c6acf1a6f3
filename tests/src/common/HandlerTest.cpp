#include "src/common/Handler.h"

#include <gtest/gtest.h>

#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/common/TimeLiteA3.h"
#include "src/common/UiUtil.h"

TEST(Handler, Builds) {}
