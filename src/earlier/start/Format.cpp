/*
 * Turns a text with C-like marks into a finished string. The text is walked once from the front:
 * plain characters are copied, and each mark is parsed into a Mark, which then shapes the next
 * value. Digits are made without a sign, so that padding can put zeros between the two. Tables get
 * their printed word from a hash of their content, which goes through the same formatter.
 */
#include "src/earlier/start/Format.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <functional>
#include <iterator>
#include <limits>
#include <stdexcept>

namespace {

// Decides which conversion a value takes; Signed and Unsigned differ only in whether a minus sign
// is split off.
enum class Reads { Text, Character, Signed, Unsigned, Real };

// What the letter at the end of a mark makes of its value.
struct Kind {
    char letter;
    Reads reads;
    int base = 10;
    std::chars_format form{};
};

// Lives as long as the program, so a Mark can point into it. The letters are distinct, so at most
// one entry fits a mark.
constexpr Kind kinds[] = {
    {'s', Reads::Text},
    {'c', Reads::Character},
    {'d', Reads::Signed},
    {'i', Reads::Signed},
    {'u', Reads::Unsigned},
    {'o', Reads::Unsigned, 8},
    {'x', Reads::Unsigned, 16},
    {'X', Reads::Unsigned, 16},
    {'f', Reads::Real, 10, std::chars_format::fixed},
    {'e', Reads::Real, 10, std::chars_format::scientific},
    {'E', Reads::Real, 10, std::chars_format::scientific},
    {'g', Reads::Real, 10, std::chars_format::general},
    {'G', Reads::Real, 10, std::chars_format::general},
};

struct Mark {
    bool left = false;
    bool zeros = false;
    std::string_view plus;  // what stands before numbers that are not negative
    std::size_t width = 0;
    // -1 means that no precision was given, which differs from 0: "%.0f" drops the decimals while
    // "%f" shows six.
    int precision = -1;
    const Kind* kind = nullptr;
};

// Up to two digits; a third is no part of a mark.
int takeNumber(std::string_view& text) {
    // Without a digit the result is 0, so a missing width pads nothing and a lone "." means
    // precision 0.
    int number = 0;
    for (int i = 0; i < 2 && !text.empty() && text[0] >= '0' && text[0] <= '9'; ++i) {
        number = number * 10 + (text[0] - '0');
        text.remove_prefix(1);
    }
    return number;
}

// Takes the rest of a mark, behind its percent sign, off the front.
Mark takeMark(std::string_view& text) {
    // The parts must be taken in this order: "%05.1f" gives zeros, width 5, precision 1 and the
    // kind f. Flags come first because a leading 0 would otherwise be read as part of the width.
    Mark mark;
    for (; !text.empty() && std::string_view("-0+ ").find(text[0]) != text.npos; text.remove_prefix(1)) {
        if (text[0] == '-') mark.left = true;
        if (text[0] == '0') mark.zeros = true;
        if (text[0] == '+') mark.plus = "+";
        // A plus sign wins over a blank, whichever comes first.
        if (text[0] == ' ' && mark.plus.empty()) mark.plus = " ";
    }
    mark.width = static_cast<std::size_t>(takeNumber(text));
    if (text.starts_with('.')) {
        text.remove_prefix(1);
        mark.precision = takeNumber(text);
    }
    for (const Kind& kind : kinds) {
        if (text.starts_with(kind.letter)) mark.kind = &kind;
    }
    // Also reached when the text ends inside a mark, or when a third digit stands where the letter
    // should be. Past this line the kind is never null.
    if (!mark.kind) throw std::runtime_error("invalid option to 'format'");
    text.remove_prefix(1);
    return mark;
}

std::string wholeDigits(std::uint64_t number, int base, int precision) {
    // 64 characters hold any 64-bit number even in base 2.
    char digits[64];
    auto end = std::to_chars(std::begin(digits), std::end(digits), number, base).ptr;
    auto length = static_cast<int>(end - digits);
    // Precision is a least number of digits: 7 with precision 3 becomes "007", and longer numbers
    // are not cut.
    return std::string(static_cast<std::size_t>(std::max(precision - length, 0)), '0').append(digits, end);
}

std::string realDigits(double number, std::chars_format form, int precision) {
    // With a point and at most 99 decimals, as takeNumber reads two digits, the longest result
    // still fits.
    char digits[512];  // the largest number has 309 before the point
    if (precision < 0) precision = 6;
    return {digits, std::to_chars(std::begin(digits), std::end(digits), number, form, precision).ptr};
}

// Width only widens; a longer body stays whole. For -7 in width 5, zeros go behind the sign,
// "-0007", and blanks before it, "   -7". Left-aligned text is filled with blanks even if zeros
// were asked for, since zeros behind a number would change it.
std::string padded(const Mark& mark, std::string_view sign, const std::string& body, char blank) {
    std::size_t length = sign.size() + body.size();
    std::string gap(mark.width > length ? mark.width - length : 0, mark.left ? ' ' : blank);
    if (mark.left) return std::string(sign) + body + gap;
    return blank == '0' ? std::string(sign) + gap + body : gap + std::string(sign) + body;
}

std::string fill(const Mark& mark, const Value& value) {
    const Kind& kind = *mark.kind;
    if (kind.reads == Reads::Text) {
        std::string text = earlier::textForm(value);
        // For text, precision is a limit in bytes, not in characters.
        if (mark.precision >= 0) text = text.substr(0, static_cast<std::size_t>(mark.precision));
        return padded(mark, {}, text, ' ');
    }

    // NaN stands for "no number here", so a value that really is NaN is refused as well.
    const double real = value.number(std::numeric_limits<double>::quiet_NaN());
    if (std::isnan(real)) throw std::runtime_error("bad argument to 'format' (number expected)");
    const std::int64_t whole = value.integer();
    if (kind.reads == Reads::Character) return padded(mark, {}, {static_cast<char>(whole)}, ' ');

    const bool hasSign = kind.reads != Reads::Unsigned;
    const bool negative = hasSign && (kind.reads == Reads::Real ? real : static_cast<double>(whole)) < 0;
    const auto bits = static_cast<std::uint64_t>(whole);
    // Negating the unsigned bits gives the right size even for the smallest 64-bit integer, whose
    // positive form does not fit a signed one. Unsigned kinds keep the bits as they are, so -1
    // with %x prints sixteen f's.
    std::string digits = kind.reads == Reads::Real
                             ? realDigits(std::fabs(real), kind.form, mark.precision)
                             : wholeDigits(negative ? 0 - bits : bits, kind.base, mark.precision);
    // Capital letters sort before 'a', so this catches X, E and G.
    if (kind.letter < 'a') {
        for (char& c : digits) c = static_cast<char>(std::toupper(static_cast<unsigned char>(c)));
    }
    return padded(mark, negative ? "-" : hasSign ? mark.plus : "", digits, mark.zeros ? '0' : ' ');
}

}  // namespace

std::string earlier::format(std::string_view text, const std::vector<Value>& values) {
    std::string out;
    auto value = values.begin();
    while (!text.empty()) {
        char c = text[0];
        text.remove_prefix(1);
        if (c != '%') {
            out += c;
        } else if (text.starts_with('%')) {
            out += c;
            text.remove_prefix(1);
        } else {
            // The mark is parsed before a value is looked for, so an unknown letter is reported
            // even when the values have run out.
            Mark mark = takeMark(text);
            if (value == values.end()) throw std::runtime_error("bad argument to 'format' (no value)");
            out += fill(mark, *value++);
        }
    }
    return out;
}

std::string earlier::textForm(const Value& value) {
    switch (value.kind()) {
        case Value::Kind::Absent:
            return "nil";
        case Value::Kind::Null:
            return "null";
        case Value::Kind::List:
        case Value::Kind::Map: {
            // Copies of a table share no address, but their content.
            std::string content = value.toJson();
            // Eight digits are the least; a longer hash is printed in full.
            return format("table: %08x", {std::hash<std::string>()(content)});
        }
        default:
            return value.text();
    }
}
