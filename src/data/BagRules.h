#pragma once

#include <cstdint>
#include <optional>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/Price.h"

// What the bag lists, in which order, and what can be done with an item.

// Item ids: the fragments, those of which there are most first; all other items that the bag shows,
// the usable ones first and then by rarity.
Array<std::int64_t> bagFragments();
Array<std::int64_t> bagItems();
// Unique ids: what is worn first, then by one sum of kind, evolution, level and rarity.
Array<std::int64_t> bagEquipment();

// What the button "use" leads to, for a row of the table "item".
enum class ItemUse {
    AtOnce,      // one piece is used without a question
    AskHowMany,  // and which reward, where the item offers a choice
    CloneHero,
    CloneEquipment,
};
ItemUse useOf(const Value& item);

// How an item combines into another.
struct Recipe {
    Price pieces;  // of the item itself, for one result
    std::int64_t newItemId = 0;

    // How many results the player's pieces pay for.
    std::int64_t maxNumber() const { return pieces.held() / pieces.amount; }
};
// None for an item that does not combine.
std::optional<Recipe> recipeOf(const Value& item);
