/*
 * Reads recipes and carries them out. paint cuts the text at " | ", lets Step split each part into
 * a painter's name, plain words and name=value pairs, finds the painter in the joined table and
 * calls it with the brush moved, scaled and turned as the step says. Painters then ask the Step
 * for their values, with a default for whatever was left out.
 */
#include "tools/artwork/Recipe.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <stdexcept>

namespace {

// Splits at blanks outside double quotes; the quotes go.
std::vector<std::string> splitWords(std::string_view text) {
    std::vector<std::string> words;
    std::string word;
    // any remembers that a quote was seen, so that "" still counts as a word, though an empty one.
    // The text a "b c" gives the two words a and b c.
    bool quoted = false, any = false;
    for (char c : text) {
        if (c == '"') {
            quoted = !quoted;
            any = true;
        } else if (!quoted && (c == ' ' || c == '\t')) {
            if (any || !word.empty()) words.push_back(std::exchange(word, {}));
            any = false;
        } else {
            word += c;
        }
    }
    if (any || !word.empty()) words.push_back(word);
    return words;
}

}  // namespace

std::vector<std::string> readLines(const std::string& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("cannot read " + file);
    std::vector<std::string> lines;
    for (std::string line; std::getline(in, line);) {
        // Blanks before the # are allowed. A line that is kept stays whole, with its leading
        // blanks.
        std::size_t begin = line.find_first_not_of(" \t");
        if (begin != std::string::npos && line[begin] != '#') lines.push_back(line);
    }
    return lines;
}

// Sorts the words of `button red icon=coin` into painter button, word 0 red and the pair icon,
// coin. When a name comes twice, the later value wins.
Step::Step(std::string_view text) {
    for (std::string& word : splitWords(text)) {
        std::size_t equals = word.find('=');
        if (painter_.empty()) {
            // A word that begins with = has no name before it and so falls through to the plain
            // words.
            painter_ = std::move(word);
        } else if (equals != std::string::npos && equals > 0) {
            named_[word.substr(0, equals)] = word.substr(equals + 1);
        } else {
            words_.push_back(std::move(word));
        }
    }
}

bool Step::says(std::string_view word) const {
    return std::find(words_.begin(), words_.end(), word) != words_.end();
}

std::string Step::text(std::size_t place, std::string_view otherwise) const {
    return place < words_.size() ? words_[place] : std::string(otherwise);
}

std::string Step::text(const std::string& name, std::string_view otherwise) const {
    auto found = named_.find(name);
    return found == named_.end() ? std::string(otherwise) : found->second;
}

// The default stands in for a missing word, not for an unreadable one: strtod gives 0 for text
// that is no number.
double Step::number(std::size_t place, double otherwise) const {
    return place < words_.size() ? std::strtod(words_[place].c_str(), nullptr) : otherwise;
}

double Step::number(const std::string& name, double otherwise) const {
    auto found = named_.find(name);
    return found == named_.end() ? otherwise : std::strtod(found->second.c_str(), nullptr);
}

Colour Step::colour(std::size_t place, std::string_view otherwise) const {
    return Colour::named(text(place, otherwise));
}

Colour Step::colour(const std::string& name, std::string_view otherwise) const {
    return Colour::named(text(name, otherwise));
}

// Mixes the painter, the plain words and `seed`. Other named values stay out, so changing x, scale
// or haze keeps the same dice, and another `seed` gives a new variant of the same step.
unsigned Step::seed() const {
    unsigned hash = 2166136261u;
    auto mix = [&hash](std::string_view text) {
        for (char c : text) hash = (hash ^ static_cast<unsigned char>(c)) * 16777619u;
    };
    mix(painter_);
    for (const std::string& word : words_) mix(word);
    mix(text("seed"));
    return hash;
}

const std::map<std::string, Painter>& painters() {
    // Built at the first call and kept. Each part is copied out of the list, whose elements are
    // const, because merge takes nodes out of its source. Where two parts share a name, the
    // earlier one stays.
    static const std::map<std::string, Painter> all = [] {
        std::map<std::string, Painter> joined;
        for (auto part : {panelPainters(), markPainters(), motifPainters(), scenePainters(), figurePainters(),
                          lightPainters()})
            joined.merge(part);
        return joined;
    }();
    return all;
}

void paint(Brush& brush, const Recipe& recipe) {
    std::size_t begin = 0;
    double viewX = 0, viewY = 0;
    while (begin <= recipe.size()) {
        // Without a further separator find gives npos, which min turns into the text's end. For
        // "sky | fog 5" the steps run from 0 to 3 and from 6 to 11; begin then becomes 14 and ends
        // the loop.
        std::size_t end = std::min(recipe.find(" | ", begin), recipe.size());
        Step step(std::string_view(recipe).substr(begin, end - begin));
        begin = end + 3;
        if (step.painter().empty()) continue;
        if (step.painter() == "view") {
            // A view replaces the one before it and does not add to it; `view 0 0` goes back to
            // the start.
            viewX = step.number(0), viewY = step.number(1);
            continue;
        }
        auto painter = painters().find(step.painter());
        if (painter == painters().end()) throw std::runtime_error("unknown painter: " + step.painter());

        double scale = step.number("scale", 1), opacity = step.number("opacity", 1);
        auto draw = [&] {
            // The offset is applied here, so a painter draws in its own coordinates and must not
            // add x and y again.
            brush.placed(viewX + step.number("x"), viewY + step.number("y"), scale, scale,
                         step.number("turn"), [&] { painter->second(brush, step); });
        };
        if (opacity < 1)
            brush.layer(opacity, draw);
        else
            draw();
    }
}

std::string tintWords(const Step& step) {
    std::string all;
    // Each pair brings its own leading blank, so the result can be hung straight onto a step's
    // text: " a=red c=blue", or nothing when no colour is named.
    for (const char* name : {"a", "b", "c", "d"})
        if (step.has(name)) all += std::string(" ") + name + '=' + step.text(name);
    return all;
}
