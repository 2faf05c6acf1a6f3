#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "tools/artwork/Brush.h"

// The lines of a file of descriptions, without empty ones and comments, which begin with #.
std::vector<std::string> readLines(const std::string& file);

// One step of a recipe: a painter's name with what it is told, such as
// `button red icon=coin`. Words without a name count from 0.
class Step {
public:
    Step() = default;
    explicit Step(std::string_view text);

    const std::string& painter() const { return painter_; }
    const std::vector<std::string>& words() const { return words_; }
    bool has(const std::string& name) const { return named_.contains(name); }
    bool says(std::string_view word) const;

    std::string text(std::size_t place, std::string_view otherwise = {}) const;
    std::string text(const std::string& name, std::string_view otherwise = {}) const;
    double number(std::size_t place, double otherwise = 0) const;
    double number(const std::string& name, double otherwise = 0) const;
    Colour colour(std::size_t place, std::string_view otherwise) const;
    Colour colour(const std::string& name, std::string_view otherwise) const;
    // A number that is different for every text, yet always the same for one.
    unsigned seed() const;

private:
    std::string painter_;
    std::vector<std::string> words_;
    std::map<std::string, std::string> named_;
};

// How one picture is drawn: steps, painted one over the other, written as text with
// " | " between them. The text is all that a picture depends on besides the program, so
// a picture whose recipe did not change need not be drawn again.
//
// `view x y` moves the steps behind it, up to the next view: a part of a large scene.
// Every step understands x, y (an offset, or a motif's centre), scale, turn and opacity.
using Recipe = std::string;

using Painter = std::function<void(Brush&, const Step&)>;
// All painters by name.
const std::map<std::string, Painter>& painters();

void paint(Brush& brush, const Recipe& recipe);
// The colours "a" to "d" that a step names, as words that hand them on to the step of a motif.
std::string tintWords(const Step& step);

// The painters' own files hand theirs over here.
std::map<std::string, Painter> panelPainters();
std::map<std::string, Painter> markPainters();
std::map<std::string, Painter> motifPainters();
std::map<std::string, Painter> scenePainters();
std::map<std::string, Painter> figurePainters();
std::map<std::string, Painter> lightPainters();
