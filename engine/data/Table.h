#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

// The rows of a configuration table, found by their id. A number and its text in plain
// digits find the same row, no look-up allocates, and of two rows with one id the later
// wins. Rows without an id are left out.
//
//     Table items = Table::parse(text);
//     std::string icon = items.find(1010001)["className"].text();
//
// The id stands in the column "id", unless another one is named.
class Table {
public:
    Table() = default;
    // From a list of rows; a Value of another kind gives an empty table.
    explicit Table(Value rows, std::string_view idColumn = "id");
    static Table parse(std::string_view text, std::string* error = nullptr) {
        return Table(Value::parse(text, error));
    }

    // The row, or an absent Value.
    Value find(std::int64_t id) const;
    Value find(std::string_view id) const;
    Value find(const char* id) const { return find(std::string_view(id)); }
    Value find(const std::string& id) const { return find(std::string_view(id)); }
    Value find(const Value& id) const;
    template <class Integer, std::enable_if_t<std::is_integral_v<Integer>, int> = 0>
    Value find(Integer id) const {
        return find(static_cast<std::int64_t>(id));
    }

    // The rows in the order of the file.
    std::size_t size() const { return rows_.size(); }
    bool empty() const { return rows_.empty(); }
    Value at(std::size_t index) const { return {document_.document_, rows_[index]}; }
    EntryIterator<Table> begin() const { return {this, 0}; }
    EntryIterator<Table> end() const { return {this, size()}; }

private:
    // An id as it is compared: a whole number, or a text that is none.
    struct Key {
        std::int64_t number = 0;
        std::string_view text;
        bool isText = false;

        bool operator==(const Key&) const = default;
        std::size_t hash() const;
    };
    static Key keyOf(const boost::json::value& id);
    static Key keyOf(std::string_view id);
    Value look(const Key& key) const;
    std::size_t slotOf(const Key& key) const;

    Value document_;
    std::vector<const boost::json::value*> rows_;
    std::vector<Key> keys_;             // beside rows_
    std::vector<std::uint32_t> slots_;  // open addressing; 0 is free, else index + 1
};
