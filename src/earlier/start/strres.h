#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

// Texts by id, to be filled with values:
//
//     strres::addString("level", "Level %d of %d");
//     strres::format("level", {3, 10});                // "Level 3 of 10"
//     strres::addString("gift", "{1} sends {2}");
//     strres::formatWithIndex("gift", {"Ann", 5});     // "Ann sends 5"
//
// An id without a text gives nothing, or an empty text after setReturnBlankIfLack(true).
namespace earlier::strres {

void addString(const Value& id, std::string_view text);
void setReturnBlankIfLack(bool blank);
bool hasKey(const Value& id);
std::optional<std::string> get(const Value& id);

// Filled as earlier::format does it, with the same exceptions.
std::optional<std::string> format(const Value& id, const std::vector<Value>& values);
// The same with the entries of a list.
std::optional<std::string> formatWithArray(const Value& id, const Value& list);
// Puts the values in the places {1}, {2} and so on. Places without a value stay.
std::optional<std::string> formatWithIndex(const Value& id, const std::vector<Value>& values);

}  // namespace earlier::strres
