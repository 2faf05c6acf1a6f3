/*
 * Reads, builds and writes JSON values on top of Boost.JSON. A Value shares ownership of a whole
 * document and points to one node in it: parse makes the document from text, own wraps a value
 * built here, and looking up members or entries gives further nodes with the same owner. Readers
 * such as number, integer and text convert when asked and fall back to a default. Record collects
 * fields that can still change and is copied into a document when it becomes a Value. An absent
 * Value has a null node, so the node is checked before use.
 */
#include "engine/data/Value.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <limits>

#include "engine/data/Json.h"
#include "engine/data/Log.h"

namespace json = boost::json;

namespace {

// A parsed document with the memory that it lies in. Parsing into one growing block is
// about twice as fast as single allocations, and freeing it is free.
struct Document {
    // Has to stand before root: members are destroyed in reverse order, and root must go while its
    // memory still exists.
    json::monotonic_resource memory;
    // A value that lay elsewhere would be copied out of the block, piece by piece.
    json::value root = json::value(json::storage_ptr(&memory));
};

// write calls itself once per level, so this also bounds its recursion for a parsed document.
constexpr std::size_t maxDepth = 64;

// Gives why it failed, or nothing.
std::string parseInto(Document& document, std::string_view text) {
    json::parse_options options;
    options.max_depth = maxDepth;
    // Bytes that are no UTF-8 stay in the strings as they came instead of failing the whole
    // document.
    options.allow_invalid_utf8 = true;
    json::parser parser(json::storage_ptr(), options);
    // The storage given to the constructor serves the parser's own buffers; this one receives the
    // values that it builds.
    parser.reset(&document.memory);
    json::error_code error;
    const std::size_t read = parser.write(text.data(), text.size(), error);
    if (error) {
        auto line = 1 + std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(read), '\n');
        return error.message() + " in line " + std::to_string(line);
    }
    // The result lies in the same memory as root, so this assignment moves it and copies nothing.
    document.root = parser.release();
    return {};
}

int hexDigits(std::string_view text, std::size_t at) {
    if (at + 6 > text.size() || text[at] != '\\' || text[at + 1] != 'u') return -1;
    int code = 0;
    auto [end, error] = std::from_chars(text.data() + at + 2, text.data() + at + 6, code, 16);
    return error == std::errc() && end == text.data() + at + 6 ? code : -1;
}

// Half a surrogate pair in somebody's name must not cost everybody the whole reply: it
// becomes the replacement character.
std::string mendSurrogates(std::string_view text) {
    std::string mended(text);
    for (std::size_t i = 0; i + 1 < mended.size(); ++i) {
        if (mended[i] != '\\') continue;
        int code = hexDigits(mended, i);
        if (code >= 0xD800 && code < 0xDC00) {
            int low = hexDigits(mended, i + 6);
            if (low >= 0xDC00 && low < 0xE000) {
                // Together with the loop's own step this passes all 12 characters of the pair.
                i += 11;
                continue;
            }
        }
        // Both texts have six characters, so places and line breaks stay where they were.
        if (code >= 0xD800 && code < 0xE000) mended.replace(i, 6, "\\ufffd");
        ++i;
    }
    return mended;
}

// Without the blanks around a number and the plus before it, which from_chars does not take.
std::string_view bare(std::string_view text) {
    while (!text.empty() && static_cast<unsigned char>(text.front()) <= ' ') text.remove_prefix(1);
    while (!text.empty() && static_cast<unsigned char>(text.back()) <= ' ') text.remove_suffix(1);
    if (!text.empty() && text.front() == '+') text.remove_prefix(1);
    return text;
}

// The whole text has to be a finite number: "12abc", "inf" and "nan" are refused. The result may
// have been written even then, so it counts only when this returns true.
bool readDouble(std::string_view text, double& result) {
    text = bare(text);
    if (text.empty()) return false;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), result);
    return error == std::errc() && end == text.data() + text.size() && std::isfinite(result);
}

// Cuts the fraction towards zero, -2.7 to -2, and holds what is too large at the ends of the
// range. NaN passes both comparisons and has no whole number to become, so the caller must sort it
// out first.
std::int64_t clampToWhole(double number) {
    constexpr double limit = 9223372036854775808.0;  // 2^63
    // The largest int64 has no exact double, whereas 2^63 has, hence >= here. At the lower end
    // -2^63 itself still fits, hence < there.
    if (number >= limit) return std::numeric_limits<std::int64_t>::max();
    if (number < -limit) return std::numeric_limits<std::int64_t>::min();
    return static_cast<std::int64_t>(number);
}

// The parser reads 1e999 as infinite and 0e999 as no number at all.
double bounded(double number) {
    constexpr double most = std::numeric_limits<double>::max();
    return std::isnan(number) ? 0 : std::clamp(number, -most, most);
}

// Expects a finite number, which callers get from bounded.
std::string numberText(double number) {
    // The largest double has 309 digits in plain notation, so 400 leaves room for sign and end.
    char digits[400];
    bool whole = number == std::floor(number);
    int length = std::snprintf(digits, sizeof digits, whole ? "%.0f" : "%.14g", number);
    // Negative zero prints as "-0", which as text would differ from "0".
    if (length == 2 && digits[0] == '-' && digits[1] == '0') return "0";
    return std::string(digits, static_cast<std::size_t>(length));
}

void writeText(std::string& out, std::string_view text) {
    out += '"';
    for (char c : text) {
        // A plain char may be signed; bytes from 0x80 up would then be negative and pass for
        // control characters below.
        auto code = static_cast<unsigned char>(c);
        switch (c) {
            case '"':
                out += "\\\"";
                break;
            case '\\':
                out += "\\\\";
                break;
            case '\n':
                out += "\\n";
                break;
            case '\r':
                out += "\\r";
                break;
            case '\t':
                out += "\\t";
                break;
            default:
                if (code < 0x20) {
                    char escape[8];
                    std::snprintf(escape, sizeof escape, "\\u%04x", code);
                    out += escape;
                } else {
                    out += c;
                }
        }
    }
    out += '"';
}

void write(std::string& out, const json::value& value) {
    switch (value.kind()) {
        case json::kind::null:
            out += "null";
            break;
        case json::kind::bool_:
            out += value.get_bool() ? "true" : "false";
            break;
        case json::kind::int64:
            out += std::to_string(value.get_int64());
            break;
        case json::kind::uint64:
            out += std::to_string(value.get_uint64());
            break;
        case json::kind::double_: {
            double number = bounded(value.get_double());
            // Whole numbers below 1e18 are written in plain digits, 5.0 as 5; larger ones take the
            // shortest form, so 1e300 does not become 301 digits.
            if (number == std::floor(number) && std::fabs(number) < 1e18) {
                out += numberText(number);
            } else {
                // The fewest digits that mean this number: 0.1, not 0.10000000000000001.
                char digits[40];
                out.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
            }
            break;
        }
        case json::kind::string:
            writeText(out, value.get_string());
            break;
        case json::kind::array: {
            out += '[';
            bool first = true;
            for (const json::value& entry : value.get_array()) {
                if (!first) out += ',';
                first = false;
                write(out, entry);
            }
            out += ']';
            break;
        }
        case json::kind::object: {
            out += '{';
            bool first = true;
            for (const auto& member : value.get_object()) {
                if (!first) out += ',';
                first = false;
                writeText(out, member.key());
                out += ':';
                write(out, member.value());
            }
            out += '}';
            break;
        }
    }
}

// The value gets a place on the heap that stays the same when the pointer to it is moved, so the
// node remains good. The shared pointer remembers how to delete the value although its type is
// void.
std::pair<std::shared_ptr<const void>, const json::value*> own(json::value value) {
    auto document = std::make_shared<json::value>(std::move(value));
    const json::value* node = document.get();
    return {std::move(document), node};
}

}  // namespace

Value Value::truth(bool flag) {
    // Both flags are made once and shared by all Values that hold them, so a flag costs no
    // allocation after the first.
    static const auto on = own(true);
    static const auto off = own(false);
    const auto& [document, node] = flag ? on : off;
    return {document, node};
}

Value::Value(double number) {
    // JSON has no way to write infinity or NaN, so these become 0.
    std::tie(document_, node_) = own(std::isfinite(number) ? number : 0.0);
}

// A null pointer gives an empty text, not an absent Value.
Value::Value(const char* text) : Value(std::string_view(text ? text : "")) {}

Value::Value(std::string_view text) {
    std::tie(document_, node_) = own(json::string(text));
}

// Lets a std::string turn into a Value implicitly; by way of string_view that would take two
// conversions where the language allows one.
Value::Value(const std::string& text) : Value(std::string_view(text)) {}

Value::Value(const Record& record) {
    json::object object;
    // The node can be followed unchecked because a Record holds no absent fields: set drops them,
    // and copying a map yields none.
    for (const auto& [name, field] : record.fields()) object[name] = *field.node_;
    std::tie(document_, node_) = own(std::move(object));
}

// Stays an int64 all the way, so numbers beyond 2^53 keep their last digits, which a double would
// round.
Value Value::whole(std::int64_t number) {
    auto [document, node] = own(number);
    return {std::move(document), node};
}

Value Value::list(const std::vector<Value>& entries) {
    json::array array;
    array.reserve(entries.size());
    // Copied into the list's own memory: a plain copy would lie in that of the entry's document.
    for (const Value& entry : entries) {
        // An absent entry becomes null so that those behind it keep their places: 1, absent, 3
        // gives [1,null,3].
        if (entry.node_)
            array.emplace_back(*entry.node_);
        else
            array.emplace_back(nullptr);
    }
    auto [document, node] = own(std::move(array));
    return {std::move(document), node};
}

Value Value::parse(std::string_view text, std::string* error) {
    // Some editors begin a file with this mark, and servers pass it on in front of their replies.
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    while (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
    auto document = std::make_shared<Document>();
    // The text is tried as it is first, so only a failed one pays for the mended copy. An error
    // text is never empty, since it names the line.
    if (std::string problem = parseInto(*document, text); !problem.empty()) {
        bool surrogate = text.find("\\ud") != text.npos || text.find("\\uD") != text.npos;
        // The second attempt gets a fresh document, without what the first left in its memory.
        if (surrogate) document = std::make_shared<Document>();
        if (!surrogate || !parseInto(*document, mendSurrogates(text)).empty()) {
            // The reason reported is that of the first attempt, on the text as received.
            if (error) *error = problem;
            return {};
        }
    }
    const json::value* node = &document->root;
    return {std::move(document), node};
}

Value::Kind Value::kind() const {
    if (!node_) return Kind::Absent;
    switch (node_->kind()) {
        case json::kind::null:
            return Kind::Null;
        case json::kind::bool_:
            return Kind::Boolean;
        case json::kind::string:
            return Kind::Text;
        case json::kind::array:
            return Kind::List;
        case json::kind::object:
            return Kind::Map;
        // Signed, unsigned and floating numbers are one kind to the outside.
        default:
            return Kind::Number;
    }
}

bool Value::present() const {
    return node_ && !node_->is_null() && !(node_->is_bool() && !node_->get_bool());
}

bool Value::empty() const {
    switch (kind()) {
        case Kind::Absent:
        case Kind::Null:
            return true;
        case Kind::Text:
            return node_->get_string().empty();
        case Kind::List:
        case Kind::Map:
            return size() == 0;
        default:
            return false;
    }
}

bool Value::isZero() const {
    if (empty()) return true;
    // Text counts by its value, so "0", "0.0" and " +0 " are zero, while "abc" is not. Neither is
    // false, which is no number here.
    if (isNumber()) return number() == 0;
    double read = 1;
    return isText() && readDouble(view(), read) && read == 0;
}

double Value::number(double otherwise) const {
    if (!node_) return otherwise;
    switch (node_->kind()) {
        case json::kind::int64:
            // Above 2^53 this rounds; integer gives the exact number.
            return static_cast<double>(node_->get_int64());
        case json::kind::uint64:
            return static_cast<double>(node_->get_uint64());
        case json::kind::double_:
            return bounded(node_->get_double());
        case json::kind::string: {
            double read = 0;
            return readDouble(view(), read) ? read : otherwise;
        }
        default:
            return otherwise;
    }
}

std::int64_t Value::integer(std::int64_t otherwise) const {
    if (!node_) return otherwise;
    // Exact ways come first: a stored int64, then text made of whole digits. "9007199254740993"
    // would lose its last digit as a double.
    if (const std::int64_t* whole = node_->if_int64()) return *whole;
    if (node_->is_string()) {
        std::string_view digits = bare(view());
        std::int64_t read = 0;
        auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), read);
        if (error == std::errc() && end == digits.data() + digits.size() && !digits.empty()) return read;
    }
    // The rest goes through a double: "12.7" gives 12, "1e3" gives 1000, and an unsigned number
    // above the int64 range gives the largest int64. NaN can mark failure because number returns
    // no other NaN.
    double wide = number(std::numeric_limits<double>::quiet_NaN());
    return std::isnan(wide) ? otherwise : clampToWhole(wide);
}

bool Value::boolean(bool otherwise) const {
    switch (kind()) {
        case Kind::Boolean:
            return node_->get_bool();
        case Kind::Number:
            return number() != 0;
        case Kind::Text:
            return !view().empty() && view() != "0";
        default:
            return otherwise;
    }
}

std::string Value::text(std::string_view otherwise) const {
    if (!node_) return std::string(otherwise);
    switch (node_->kind()) {
        case json::kind::bool_:
            return node_->get_bool() ? "true" : "false";
        case json::kind::int64:
            return std::to_string(node_->get_int64());
        case json::kind::uint64:
            return std::to_string(node_->get_uint64());
        case json::kind::double_:
            return numberText(bounded(node_->get_double()));
        case json::kind::string:
            return std::string(view());
        default:
            return std::string(otherwise);
    }
}

std::string_view Value::view() const {
    const json::string* text = node_ ? node_->if_string() : nullptr;
    return text ? std::string_view(text->data(), text->size()) : std::string_view();
}

Value Value::operator[](std::string_view key) const {
    const json::object* map = node_ ? node_->if_object() : nullptr;
    const json::value* member = map ? map->if_contains(key) : nullptr;
    // The member shares ownership of the whole document, so it outlives the Value it was taken
    // from. A member that is null is found and is not absent.
    return member ? Value(document_, member) : Value();
}

Value Value::entry(std::int64_t n) const {
    // Numbers below 1 are stopped before the subtraction, which would turn them into huge places;
    // at deals with those past the end.
    if (isList()) return n >= 1 ? at(static_cast<std::size_t>(n - 1)) : Value();
    if (!isMap()) return {};
    char digits[24];
    auto [end, error] = std::to_chars(digits, digits + sizeof digits, n);
    return (*this)[std::string_view(digits, static_cast<std::size_t>(end - digits))];
}

std::size_t Value::size() const {
    if (!node_) return 0;
    if (const json::array* list = node_->if_array()) return list->size();
    if (const json::object* map = node_->if_object()) return map->size();
    return 0;
}

Value Value::at(std::size_t index) const {
    // Size is 0 for absent values and for single ones such as numbers, so behind this check the
    // node exists and is a list or a map.
    if (index >= size()) return {};
    if (const json::array* list = node_->if_array()) return {document_, &(*list)[index]};
    return {document_, &(node_->get_object().begin() + index)->value()};
}

std::string_view Value::keyAt(std::size_t index) const {
    if (!isMap() || index >= size()) return {};
    json::string_view key = (node_->get_object().begin() + index)->key();
    return {key.data(), key.size()};
}

Value Value::decoded(std::string* error) const {
    if (!isText()) return *this;
    // A blank column counts as nothing stored: absent, with no error and no log line.
    if (bare(view()).empty()) return {};
    Value result = parse(view());
    if (!result.isAbsent()) return result;
    std::string plain;
    // Undoes text that was escaped once too often: {\"a\":1} becomes {"a":1}. Every backslash
    // goes, also that of a real escape, so this comes only after the plain reading has failed.
    for (char c : view()) {
        if (c != '\\') plain += c;
    }
    std::string problem;
    result = parse(plain, &problem);
    if (result.isAbsent()) {
        if (error)
            *error = problem;
        else
            logLine("Unreadable JSON text inside a field: " + problem);
    }
    return result;
}

std::string Value::toJson() const {
    std::string out;
    if (node_) write(out, *node_);
    // An absent Value gives an empty string, a null one gives null.
    return out;
}

bool Value::sameId(const Value& other) const {
    // Two numbers are compared as numbers, since text keeps only 14 digits of a fraction. In all
    // other pairs the text decides, so "012" differs from 12, and null, absent and "" are alike.
    if (isNumber() && other.isNumber()) return *this == other;
    return text() == other.text();
}

bool Value::operator==(const Value& other) const {
    // Two absent Values are equal; absent and null are not.
    if (!node_ || !other.node_) return node_ == other.node_;
    // Each comparison catches what the other misses: 1.2 and 1.5 agree as integers,
    // 9007199254740992 and 9007199254740993 as doubles.
    if (isNumber() && other.isNumber()) return number() == other.number() && integer() == other.integer();
    return *node_ == *other.node_;
}

int toInt(const Value& value, int otherwise) {
    constexpr std::int64_t most = 1000000000;
    // The default is cut as well. Two results add up to at most 2000000000, which an int still
    // holds.
    return static_cast<int>(std::clamp(value.integer(otherwise), -most, most));
}

Record::Record(std::initializer_list<std::pair<std::string_view, Value>> fields) {
    // Going through set means that a repeated name keeps its first place with the last value, and
    // that absent values are left out.
    for (const auto& [name, value] : fields) set(name, value);
}

Record::Record(const Value& map) {
    if (!map.isMap()) return;
    fields_.reserve(map.size());
    // Appends without set's search, as the names in a map are already unique. The values are not
    // copied deeply but share the map's document.
    for (std::size_t i = 0; i < map.size(); ++i) fields_.emplace_back(map.keyAt(i), map.at(i));
}

// A new value takes the place of the old one, so the order stays. A field that was removed and is
// set again goes to the end.
Record& Record::set(std::string_view name, Value value) {
    for (auto field = fields_.begin(); field != fields_.end(); ++field) {
        if (field->first != name) continue;
        if (value.isAbsent())
            fields_.erase(field);
        else
            field->second = std::move(value);
        return *this;
    }
    if (!value.isAbsent()) fields_.emplace_back(name, std::move(value));
    return *this;
}

Value Record::operator[](std::string_view name) const {
    for (const auto& [key, value] : fields_) {
        if (key == name) return value;
    }
    return {};
}
