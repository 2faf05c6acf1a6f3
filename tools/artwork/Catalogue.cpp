/*
 * Turns catalogue lines into lists of pictures, sheets and fonts. Reading joins indented lines to
 * the one above, gathers the let names, then goes through the lines in order, where the last
 * folder or sheet line decides where a picture belongs. Names are put into a recipe before it is
 * multiplied by number and language, so a let text may itself hold {n} or a text in three
 * languages. Figures are put in by a separate call, which changes only what has been read by then.
 */
#include "tools/artwork/Catalogue.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

#include "tools/artwork/Looks.h"

namespace {

// The search goes on behind the inserted text, so a replacement that holds the searched words is
// not replaced again and the loop ends.
void replaceAll(std::string& text, std::string_view from, std::string_view to) {
    for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
}

// Of each text in quotes that holds three, divided by "/", the one of that language.
std::string inLanguage(const std::string& recipe, int language) {
    std::string result;
    for (std::size_t at = 0; at < recipe.size();) {
        std::size_t open = std::min(recipe.find('"', at), recipe.size());
        result.append(recipe, at, open - at);
        if (open == recipe.size()) break;
        std::size_t close = recipe.find('"', open + 1);
        std::string text = recipe.substr(open + 1, close - open - 1);
        // A text with fewer than two slashes stays whole in every language. "确定/確定/OK" gives 确定
        // for 0, 確定 for 1 and OK for 2.
        std::size_t first = text.find('/'), second = text.find('/', first + 1);
        if (first != std::string::npos && second != std::string::npos)
            text = language == 0   ? text.substr(0, first)
                   : language == 1 ? text.substr(first + 1, second - first - 1)
                                   : text.substr(second + 1);
        result += '"' + text + '"';
        at = close + 1;
    }
    return result;
}

// Picture lines multiply by their number range and by language.
std::vector<Picture> expand(const Picture& picture) {
    std::vector<Picture> all;
    if (std::size_t dots = picture.path.find(".."); dots != std::string::npos) {
        std::size_t open = picture.path.rfind('{', dots), close = picture.path.find('}', dots);
        // std::stoi stops at the first character that does not belong to the number, so {1..10}
        // gives 1 and 10. A range that runs downwards gives no pictures.
        int from = std::stoi(picture.path.substr(open + 1)), to = std::stoi(picture.path.substr(dots + 2));
        for (int n = from; n <= to; ++n) {
            Picture one = picture;
            one.path.replace(open, close + 1 - open, std::to_string(n));
            replaceAll(one.recipe, "{n}", std::to_string(n));
            // Each copy has one range less, so this call deals with a further range or with {lang}
            // and the recursion ends. The first range has already taken every {n} of the recipe.
            for (Picture& each : expand(one)) all.push_back(std::move(each));
        }
        return all;
    }
    if (picture.path.find("{lang}") == std::string::npos) return {picture};
    int language = 0;
    // The order of the codes has to match the order of the parts that inLanguage cuts out.
    for (const char* code : {"cn", "tw", "en"}) {
        Picture one = picture;
        replaceAll(one.path, "{lang}", code);
        one.recipe = inLanguage(picture.recipe, language++);
        all.push_back(one);
    }
    return all;
}

}  // namespace

void Catalogue::read(const std::vector<std::string>& files) {
    std::vector<std::string> lines;
    for (const std::string& file : files)
        for (const std::string& text : readLines(file)) {
            std::size_t begin = text.find_first_not_of(" \t");
            if (begin > 0 && !lines.empty())
                lines.back() += ' ' + text.substr(begin);
            else
                lines.push_back(text.substr(begin));
        }

    std::vector<std::pair<std::string, std::string>> names;
    for (const std::string& line : lines)
        if (std::size_t equals = line.find(" = "); line.starts_with("let "))
            names.emplace_back('@' + line.substr(4, equals - 4), line.substr(equals + 3));
    // The longest names first, so that @town does not match in @townNight.
    std::sort(names.begin(), names.end(),
              [](const auto& a, const auto& b) { return a.first.size() > b.first.size(); });

    std::string folder;
    bool inSheet = false;
    for (const std::string& line : lines) {
        if (line.starts_with("let ")) continue;
        std::size_t blank = line.find(' ');
        std::string first = line.substr(0, blank),
                    rest = blank == std::string::npos ? "" : line.substr(blank + 1);
        if (first == "font") {
            std::size_t end = rest.find(' ');
            // The blank stays in front of the rest, so "0123456789 size=46" becomes "font
            // 0123456789 size=46".
            fonts.emplace_back(rest.substr(0, end), "font" + rest.substr(end));
            continue;
        }
        if (first == "folder" || first == "sheet") {
            folder = rest;
            inSheet = first == "sheet";
            if (inSheet) sheets.push_back({rest, {}});
            continue;
        }
        Picture picture;
        std::size_t sizeEnd = rest.find(' ');
        if (std::sscanf(rest.c_str(), "%dx%d", &picture.width, &picture.height) != 2 ||
            sizeEnd == std::string::npos)
            throw std::runtime_error("a size and a recipe are missing in: " + line);
        picture.path = (inSheet ? first : folder + '/' + first) + ".png";
        picture.recipe = rest.substr(sizeEnd + 1);
        // A meaning may hold further names, hence the rounds. The limit of eight also ends names
        // that refer to each other in a circle; an @ without a let simply stays in the recipe.
        for (int depth = 0; depth < 8 && picture.recipe.find('@') != std::string::npos; ++depth)
            for (const auto& [name, meaning] : names) replaceAll(picture.recipe, name, meaning);
        for (Picture& each : expand(picture))
            (inSheet ? sheets.back().frames : pictures).push_back(std::move(each));
    }
}

void Catalogue::putInFigures(const Looks& looks) {
    for (Picture& picture : pictures) picture.recipe = looks.withFigures(picture.recipe);
    for (Sheet& sheet : sheets)
        for (Picture& frame : sheet.frames) frame.recipe = looks.withFigures(frame.recipe);
}
