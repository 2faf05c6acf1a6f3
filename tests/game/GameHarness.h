#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "tests/harness/Harness.h"

// The engine with the game's tables, texts, pictures and settings, without a server: what a
// test of a widget or a screen stands on. Each test starts in an empty scene that views can be
// pushed on, in the language asked for.
//
//     struct ShopTest : testing::Test, GameHarness {};
//     TEST_F(ShopTest, showsPrices) {
//         display.pushView<ShopView>();
//         step();
//         screenshot("shop");
//     }
class GameHarness : public Harness {
public:
    explicit GameHarness(const std::string& language = "cn");
    ~GameHarness() override;

    // Adds a row to a table for the rest of the program, in place of one with its id.
    static void addRow(std::string_view table, const Record& row);
};
