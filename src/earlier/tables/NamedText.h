#pragma once

#include <span>
#include <string_view>

namespace earlier {

// A row of a fixed table that gives a text for a name.
struct NamedText {
    std::string_view name;
    std::string_view text;
};

// Empty when no row has exactly that name.
constexpr std::string_view textOf(std::span<const NamedText> rows, std::string_view name) {
    for (const NamedText& row : rows) {
        if (row.name == name) return row.text;
    }
    return {};
}

}  // namespace earlier
