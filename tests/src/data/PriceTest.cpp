/*
 * Checks how a table row becomes prices and which price the bag cannot meet.
 */
#include "src/data/Price.h"

#include "PlayerTest.h"
#include "src/data/ItemModeData.h"

namespace {

using PriceTest = PlayerTest;

TEST_F(PriceTest, PlainColumnsComeBeforeNumberedOnesAndAGapEndsThem) {
    Value row = Value::parse(R"({"method": 5, "cost": 50, "method1": "6", "cost1": "60", "method2": 0,
                                 "method3": 8, "cost3": 80})");
    // The 0 in method2 ends this reading, so method3 is found only by slot, where gaps are
    // skipped.
    EXPECT_EQ(pricesOf(row), (Prices{{5, 50}, {6, 60}}));
    EXPECT_EQ(pricesInSlots(row, 3), (Prices{{6, 60}, {8, 80}}));
}

TEST_F(PriceTest, TheFirstShortCurrencyIsLackingAndAnExactAmountIsEnough) {
    itemModeData.item = {{5, 50}, {6, 59}};
    EXPECT_FALSE(firstLacking({{5, 50}}));
    EXPECT_EQ(firstLacking({{5, 50}, {6, 60}, {8, 1}}), (Price{6, 60}));
}

}  // namespace
