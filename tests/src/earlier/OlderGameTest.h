/*
 * Gives the older game's tests a common fixture that inherits the game, so test bodies reach its
 * members directly. A text that json() cannot parse fails the test without stopping it.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "tests/src/earlier/fakes/OlderGame.h"

struct OlderGameTest : testing::Test, earlier::OlderGame {
    using Texts = std::vector<std::string>;
    using Ids = std::vector<std::int64_t>;

    static Value json(std::string_view text) {
        Value value = Value::parse(text);
        EXPECT_FALSE(value.isAbsent()) << text;
        return value;
    }
    static Ids column(const earlier::Rows& rows, std::string_view name) {
        Ids numbers;
        for (const Value& row : rows) numbers.push_back(row[name].integer());
        return numbers;
    }
};
