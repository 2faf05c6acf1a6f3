/*
 * Keeps what the command line sets apart from what files set, and a look-up asks the first before
 * the second. The order in which the two are read therefore does not matter. Both readers pass
 * their values through valueOf, which turns just the exact words "true" and "false" into booleans.
 */
#include "engine/data/Settings.h"

#include <optional>

#include "engine/data/Files.h"
#include "engine/data/Lines.h"

Settings settings;

namespace {

Value valueOf(std::string_view text) {
    if (text == "true") return true;
    if (text == "false") return false;
    return text;
}

}  // namespace

std::vector<std::string> Settings::readOptions(int count, const char* const* arguments) {
    std::vector<std::string> others;
    // Argument 0 is the program's name.
    for (int i = 1; i < count; ++i) {
        std::string_view argument = arguments[i];
        // A bare "--" counts as an ordinary argument.
        if (!argument.starts_with("--") || argument.size() == 2) {
            others.emplace_back(argument);
            continue;
        }
        std::string_view option = argument.substr(2);
        // The first "=" divides: "--a=b=c" sets "a" to "b=c".
        std::size_t equals = option.find('=');
        if (equals == option.npos)
            options_.set(option, true);
        else
            options_.set(option.substr(0, equals), valueOf(option.substr(equals + 1)));
    }
    return others;
}

bool Settings::readFile(const std::string& path) {
    // Without the "::" this would name the member itself.
    std::optional<std::string> text = ::readFile(path);
    if (text) readText(*text);
    return text.has_value();
}

void Settings::readText(std::string_view text) {
    // Left in place, the mark would become part of the first name.
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
    // Blank and comment lines count too, so the numbers match an editor's.
    for (int number = 1; !text.empty(); ++number) {
        std::string_view line = trimmed(takeUntil(text, '\n'));
        if (line.empty() || line.front() == '#') continue;

        std::size_t equals = line.find('=');
        std::string_view name = trimmed(line.substr(0, equals));
        if (equals == line.npos || name.empty())
            strayLines_.push_back(number);
        else
            fromFile_.set(name, valueOf(trimmed(line.substr(equals + 1))));
    }
}

Value Settings::operator[](std::string_view name) const {
    // An option that is false is still present, so "--x=false" overrules "x = true".
    Value option = options_[name];
    return option.isAbsent() ? fromFile_[name] : option;
}
