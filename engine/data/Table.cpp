/*
 * Indexes the rows of a parsed list by id without copying them: rows_ and the texts in keys_ point
 * into the document that document_ holds. Building and looking up turn ids into keys by the same
 * rules, then probe slots_ through slotOf. The index is filled in the constructor alone.
 */
#include "engine/data/Table.h"

#include <bit>
#include <charconv>
#include <cmath>

#include "engine/data/Json.h"
#include "engine/data/SecretHash.h"

namespace json = boost::json;

namespace {

// Null for a row that is no object or whose id is neither number nor text; the constructor skips
// such rows.
const json::value* idOf(const json::value& row, std::string_view column) {
    const json::object* columns = row.if_object();
    if (!columns || columns->empty()) return nullptr;
    // The id stands first in nearly every row.
    const auto& first = *columns->begin();
    const json::value* id = first.key() == column ? &first.value() : columns->if_contains(column);
    return id && (id->is_number() || id->is_string()) ? id : nullptr;
}

}  // namespace

// The empty text hashes like the number 0, and fractions by their bits; isText keeps them apart in
// the comparison.
std::size_t Table::Key::hash() const {
    return text.empty() ? secretHash(static_cast<std::uint64_t>(number)) : secretHash(text);
}

Table::Key Table::keyOf(std::string_view id) {
    // Only the plain digits of a number are that number: "007" and "1e4" are texts.
    std::int64_t number = 0;
    // Parsing stops at the first character that does not fit, so "12a" is caught by comparing
    // `end`. A number too large for 64 bits gives an error and stays a text.
    auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), number);
    bool whole = error == std::errc() && end == id.data() + id.size() && !id.empty();
    // "-5" is checked as "5" and becomes a number; "-0" is checked as "0" and stays a text.
    std::string_view digits = whole && id.front() == '-' ? id.substr(1) : id;
    if (whole && (digits.front() != '0' || id == "0")) return {number, {}, false};
    return {0, id, true};
}

Table::Key Table::keyOf(const json::value& id) {
    if (const std::int64_t* number = id.if_int64()) return {*number, {}, false};
    if (const json::string* text = id.if_string()) return keyOf(std::string_view(text->data(), text->size()));
    double number = id.is_double() ? id.get_double() : static_cast<double>(id.get_uint64());
    // 5.0 finds the row of 5, while 5.5 does not. The bound keeps the cast within int64.
    if (number == std::floor(number) && std::fabs(number) < 9e18)
        return {static_cast<std::int64_t>(number), {}, false};
    // Any other number equals only itself.
    return {std::bit_cast<std::int64_t>(number), {}, true};
}

Table::Table(Value rows, std::string_view idColumn) : document_(std::move(rows)) {
    if (!document_.isList()) return;
    const json::array& list = document_.node_->get_array();
    rows_.reserve(list.size());
    keys_.reserve(list.size());
    // A power of two, for the mask in slotOf, and over half of it free, so that probing ends: 3
    // rows get 8 slots.
    slots_.assign(std::bit_ceil(list.size() * 2 + 2), 0);
    for (const json::value& row : list) {
        const json::value* id = idOf(row, idColumn);
        if (!id) continue;
        Key key = keyOf(*id);
        std::uint32_t& slot = slots_[slotOf(key)];
        if (slot != 0) {
            // The later row takes over the earlier one's position, and the equal key stays.
            rows_[slot - 1] = &row;
            continue;
        }
        rows_.push_back(&row);
        keys_.push_back(key);
        slot = static_cast<std::uint32_t>(rows_.size());
    }
}

std::size_t Table::slotOf(const Key& key) const {
    std::size_t mask = slots_.size() - 1;
    std::size_t slot = key.hash() & mask;
    while (slots_[slot] != 0 && !(keys_[slots_[slot] - 1] == key)) slot = (slot + 1) & mask;
    return slot;
}

Value Table::look(const Key& key) const {
    // A table not made from a list has no slots, and the mask in slotOf would be wrong.
    if (slots_.empty()) return {};
    std::uint32_t found = slots_[slotOf(key)];
    return found == 0 ? Value() : at(found - 1);
}

Value Table::find(std::int64_t id) const {
    return look({id, {}, false});
}

Value Table::find(std::string_view id) const {
    return look(keyOf(id));
}

Value Table::find(const Value& id) const {
    if (!id.isNumber() && !id.isText()) return {};
    return look(keyOf(*id.node_));
}
