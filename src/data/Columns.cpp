#include "src/data/Columns.h"

#include <charconv>

namespace {

// Takes the text up to the next comma off the front of a list.
std::string_view takePiece(std::string_view& list) {
    std::size_t comma = list.find(',');
    std::string_view piece = list.substr(0, comma);
    list.remove_prefix(comma == list.npos ? list.size() : comma + 1);
    return piece;
}

}  // namespace

std::string column(std::string_view name, std::int64_t number, std::string_view ending) {
    char digits[24];
    char* end = std::to_chars(digits, digits + sizeof digits, number).ptr;
    std::string result(name);
    result.append(digits, end).append(ending);
    return result;
}

double typedBonus(const Value& row, std::string_view attribute) {
    double sum = 0;
    for (int n = 1;; ++n) {
        Value type = row[column("type", n)];
        // The sums end at the first gap, though a list of fates shows what lies past it.
        if (!type.present()) return sum;
        if (type.view() == attribute) sum += row[column("value", n)].number();
    }
}

ListedBonus::ListedBonus(Value types, Value values)
    : typeCell_(std::move(types)), valueCell_(std::move(values)), types_(typeCell_.view()) {
    if (!valueCell_.isText()) number_ = valueCell_.text();
    values_ = valueCell_.isText() ? valueCell_.view() : std::string_view(number_);
}

std::optional<double> ListedBonus::next(std::string_view attribute) {
    while (!types_.empty()) {
        std::string_view type = takePiece(types_);
        std::string_view text = takePiece(values_);
        if (type != attribute) continue;
        double value = 0;
        std::from_chars(text.data(), text.data() + text.size(), value);
        return value;
    }
    return std::nullopt;
}
