#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <iterator>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace boost::json {
class value;
}

class Record;

// Walks whatever gives its entries by their places, counted from 0.
template <class Owner>
class EntryIterator {
public:
    using iterator_category = std::input_iterator_tag;
    using value_type = decltype(std::declval<const Owner&>().at(0));
    using difference_type = std::ptrdiff_t;
    using pointer = void;
    using reference = value_type;

    EntryIterator(const Owner* owner, std::size_t index) : owner_(owner), index_(index) {}
    value_type operator*() const { return owner_->at(index_); }
    EntryIterator& operator++() {
        ++index_;
        return *this;
    }
    bool operator==(const EntryIterator& other) const { return index_ == other.index_; }

private:
    const Owner* owner_;
    std::size_t index_;
};

// The one reader of data from outside: server replies, table rows, JSON text inside
// columns. A Value is immutable and cheap to copy, and keeps the document alive that it
// points into, so a view may hold a piece of a reply for as long as it likes.
//
// Reading never fails. A member that is missing is an empty Value, a text that holds a
// number reads as that number and the other way round, and an entry of a list can be
// asked for in the same way whether the server sent a list or a map:
//
//     int64_t level = reply["roleInfo"]["level"].integer();
//     for (const Value& hero : reply["roleCard"]) merge(hero);
//     for (const auto& [uid, hero] : reply["roleCard"].members()) merge(uid, hero);
class Value {
public:
    enum class Kind { Absent, Null, Boolean, Number, Text, List, Map };

    Value() = default;
    // A flag and nothing that would only pass for one, such as a pointer.
    Value(std::same_as<bool> auto flag) : Value(truth(flag)) {}
    Value(double number);
    Value(const char* text);
    Value(std::string_view text);
    Value(const std::string& text);
    Value(const Record& record);
    template <class Integer,
              std::enable_if_t<std::is_integral_v<Integer> && !std::is_same_v<Integer, bool>, int> = 0>
    Value(Integer number) : Value(whole(static_cast<std::int64_t>(number))) {}

    // The document in the text; an absent Value when the text is not JSON, nests deeper
    // than 64 levels, or has anything behind the document. Reports why, and in which line, in `error`.
    static Value parse(std::string_view text, std::string* error = nullptr);
    static Value list(const std::vector<Value>& entries);

    Kind kind() const;
    bool isAbsent() const { return node_ == nullptr; }
    bool isNumber() const { return kind() == Kind::Number; }
    bool isText() const { return kind() == Kind::Text; }
    bool isList() const { return kind() == Kind::List; }
    bool isMap() const { return kind() == Kind::Map; }

    // There, not null and not false. 0, "" and empty lists are present.
    bool present() const;
    // [], {}, "", null and absent are empty. Numbers and booleans never are.
    bool empty() const;
    // True for whatever stands for "no id": a numeric value of 0, and everything empty.
    bool isZero() const;

    // Numbers may come as text and text as numbers. What cannot be read gives the default.
    double number(double otherwise = 0) const;
    std::int64_t integer(std::int64_t otherwise = 0) const;
    // true for true, for numbers other than 0 and for texts that are neither "" nor "0".
    bool boolean(bool otherwise = false) const;
    // Whole numbers in plain digits (10000, never 1e4), others with at most 14 digits.
    std::string text(std::string_view otherwise = {}) const;
    // The characters of a text without a copy; empty for every other kind. Lives as long
    // as the document, so keep a copy of the Value beside it.
    std::string_view view() const;

    // A member of a map; absent for other kinds.
    Value operator[](std::string_view key) const;
    Value operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    bool has(std::string_view key) const { return !(*this)[key].isAbsent(); }
    // Entry n, counted from 1: the n-th of a list, or the member named "n" of a map.
    Value entry(std::int64_t n) const;

    // The entries of a list or the member values of a map, in the order received.
    std::size_t size() const;
    Value at(std::size_t index) const;                // counted from 0; absent past the end
    std::string_view keyAt(std::size_t index) const;  // "" for a list

    // The value of JSON text inside a text column. Other kinds are their own decoding. Text
    // that is no JSON is read once more without its backslashes; if that fails too, the
    // result is absent, and `error` or else a log line says why.
    Value decoded(std::string* error = nullptr) const;

    // JSON text. Whole numbers without ".0"; absent members left out.
    std::string toJson() const;

    // The same id: compared as text in plain digits, so 12 equals "12".
    bool sameId(const Value& other) const;
    // The same content, kind for kind.
    bool operator==(const Value& other) const;

    EntryIterator<Value> begin() const { return {this, 0}; }
    EntryIterator<Value> end() const { return {this, size()}; }
    // The members of a map as pairs of key and value; the entries of a list with their places
    // as keys, counted from 1, so that both can be walked alike.
    class Members;
    Members members() const;

private:
    Value(std::shared_ptr<const void> document, const boost::json::value* node)
        : document_(std::move(document)), node_(node) {}
    static Value truth(bool flag);
    static Value whole(std::int64_t number);

    std::shared_ptr<const void> document_;
    const boost::json::value* node_ = nullptr;

    friend class Table;
};

class Value::Members {
public:
    explicit Members(Value owner) : owner_(std::move(owner)) {}

    std::pair<std::string, Value> at(std::size_t index) const {
        return {owner_.isList() ? std::to_string(index + 1) : std::string(owner_.keyAt(index)),
                owner_.at(index)};
    }
    EntryIterator<Members> begin() const { return {this, 0}; }
    EntryIterator<Members> end() const { return {this, owner_.size()}; }

private:
    Value owner_;
};

inline Value::Members Value::members() const {
    return Members(*this);
}

// A level, a step or a count. What is absurdly large is cut, so that sums of a few cannot
// overflow.
int toInt(const Value& value, int otherwise = 0);

// A record that is still being written: the fields of a request, a copy of a table row
// that gets fields of its own. Fields keep the order in which they were first set.
//
//     Record request{{"cuid", hero.uid}, {"num", 5}};
//     request.set("auto", true);
//     Value sent = request;
class Record {
public:
    Record() = default;
    Record(std::initializer_list<std::pair<std::string_view, Value>> fields);
    // A copy of a map's members; empty for other kinds.
    explicit Record(const Value& map);

    // An absent value removes the field.
    Record& set(std::string_view name, Value value);
    Value operator[](std::string_view name) const;
    const std::vector<std::pair<std::string, Value>>& fields() const { return fields_; }
    bool empty() const { return fields_.empty(); }

private:
    std::vector<std::pair<std::string, Value>> fields_;
};
