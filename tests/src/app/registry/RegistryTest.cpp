/*
 * Registers the views and checks that each known factory has its make function.
 */
#include <gtest/gtest.h>

#include "src/app/InitViews.h"
#include "src/display/View.h"

TEST(Registry, everyViewThatIsOpenedAnywhereCanBeMade) {
    initViews();
    for (const ViewFactory* factory : ViewFactory::all()) EXPECT_TRUE(factory->make) << factory->name;
}
