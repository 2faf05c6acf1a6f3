/*
 * Reads drawings from text files into one shared table and paints them by name, line by line.
 * Motifs::load fills the table, and it must run before anything is drawn, since an unknown name
 * throws. Text is parsed once, on loading, but colours and the names of other motifs are looked up
 * only while drawing. A line may therefore name a motif that is loaded later. Motifs::draw and
 * drawLine call each other to nest drawings, handing the tints down.
 */
#include "tools/artwork/Motif.h"

#include <algorithm>
#include <cstdlib>
#include <sstream>
#include <stdexcept>

#include "tools/artwork/Recipe.h"

namespace {

// For "also" and "mirror" too, path holds the rest of the line, here the name of a motif, and
// colour stays empty.
struct Line {
    std::string colour, finish, path;  // finish "use": path holds the rest of the line
    double amount = 0, opacity = 1;
};

std::map<std::string, std::vector<Line>, std::less<>> motifs;

// Cuts the first word from its end: "gold.line:2%40" gives opacity 0.4, then amount 2, then colour
// "gold" and finish "line". The percent part must come last, since all that follows it is dropped.
Line readLine(const std::string& text) {
    Line line;
    std::istringstream in(text);
    std::string look;
    in >> look;
    std::getline(in >> std::ws, line.path);
    if (look == "use" || look == "also" || look == "mirror") {
        line.finish = look;
        return line;
    }
    if (std::size_t percent = look.find('%'); percent != std::string::npos) {
        line.opacity = std::strtod(look.c_str() + percent + 1, nullptr) / 100;
        look.resize(percent);
    }
    if (std::size_t colon = look.find(':'); colon != std::string::npos) {
        line.amount = std::strtod(look.c_str() + colon + 1, nullptr);
        look.resize(colon);
    }
    std::size_t dot = look.find('.');
    line.colour = look.substr(0, dot);
    line.finish = dot == std::string::npos ? "matt" : look.substr(dot + 1);
    return line;
}

// A tint wins over a palette colour of the same name. With "a+", the tint "a" is looked up and "+"
// is applied to it; a name that is no tint goes to the palette whole, signs included.
Colour tinted(std::string_view name, const Tints& tints) {
    // Without a sign the search gives npos, which substr would reject as a start, so it is capped
    // at the length.
    const std::size_t plain = std::min(name.find_first_of("+-"), name.size());
    auto found = tints.find(name.substr(0, plain));
    return found == tints.end() ? Colour::named(name) : found->second.toned(name.substr(plain));
}

void drawLine(Brush& brush, const Line& line, const Tints& tints) {
    if (line.finish == "use") {
        std::istringstream in(line.path);
        std::string name, word;
        // A line that ends early keeps these defaults: "cork 50 10 0.5" is drawn at half size,
        // unturned. Words such as "mirror" belong after the scale, because a failed reading of a
        // number stores 0.
        double x = 50, y = 50, scale = 1, turn = 0;
        in >> name >> x >> y >> scale >> turn;
        in.clear();
        Tints own = tints;
        bool mirror = false;
        std::istringstream rest(line.path);
        while (rest >> word) {
            // The right side is looked up in the caller's tints, not in the copy being changed, so
            // "a=b b=a" swaps the two.
            if (std::size_t equals = word.find('='); equals != std::string::npos)
                own[word.substr(0, equals)] = tinted(std::string_view(word).substr(equals + 1), tints);
            mirror |= word == "mirror";
        }
        // A negative x scale flips the motif about its own middle, so it stays in its place.
        Motifs::drawAt(brush, name, own, x, y, mirror ? -scale : scale, scale, turn);
        return;
    }
    if (line.finish == "also" || line.finish == "mirror") {
        // Here the flip is about x = 0: a point at x 20 lands at -20.
        brush.placed(0, 0, line.finish == "mirror" ? -1 : 1, 1, 0,
                     [&] { Motifs::draw(brush, line.path, tints); });
        return;
    }
    Colour colour = tinted(line.colour, tints).alpha(line.opacity);
    brush.path(line.path);
    if (line.finish == "matt")
        brush.volume(colour, Finish::matt());
    else if (line.finish == "cloth")
        brush.volume(colour, Finish::cloth());
    else if (line.finish == "metal")
        brush.volume(colour, Finish::metal());
    else if (line.finish == "glass")
        brush.volume(colour, Finish::glass());
    else if (line.finish == "face")
        brush.volume(colour, {2, 0.2, 0.3, 0, 0.07});
    else if (line.finish == "bare")
        brush.volume(colour, {0, 0.3, 0.4, 0, 0.12});
    else if (line.finish == "flat")
        brush.fill(colour);
    else if (line.finish == "round")
        brush.fillRound(colour.light(0.45), colour.dark(0.4), 0.45, 0.35);
    else if (line.finish == "line")
        brush.stroke(colour, line.amount);
    else if (line.finish == "soft")
        brush.soft(colour, line.amount);
    else if (line.finish == "add") {
        // Switched off again at once, or the lines after this one would glow as well.
        brush.additive(true);
        brush.soft(colour, line.amount);
        brush.additive(false);
    } else
        throw std::runtime_error("unknown finish: " + line.finish);
}

// `motif name [size=] [a= b= c= d=] [lean=] [bare]`: the drawing, centred, with a soft
// shadow below it.
void motif(Brush& brush, const Step& step) {
    Tints tints;
    for (auto [name, usual] : {std::pair{"a", "blue"}, {"b", "gold"}, {"c", "cream"}, {"d", "red"}})
        tints[name] = step.colour(name, usual);
    // Motifs are 100 wide, hence the division by 100 below: on a 200 by 100 brush the default size
    // is 86 and the scale 0.86.
    double size = step.number("size", std::min(brush.width(), brush.height()) * 0.86);
    // Drawn on a brush of its own, so that its outline can serve as the shadow's mask before
    // either reaches the picture.
    Brush apart(brush.width(), brush.height());
    Motifs::drawAt(apart, step.text(0), tints, brush.width() / 2.0, brush.height() / 2.0, size / 100,
                   size / 100, step.number("lean"));
    if (!step.says("bare")) {
        // The shadow is the drawing itself, blackened and blurred.
        Brush shadow(brush.width(), brush.height());
        cairo_set_source_rgba(shadow.context(), 0.03, 0.01, 0.1, 0.55);
        cairo_mask_surface(shadow.context(), apart.surface(), 0, size * 0.035);
        shadow.blur(size * 0.03);
        brush.picture(shadow, 0, 0);
    }
    brush.picture(apart, 0, 0);
}

}  // namespace

void Motifs::load(const std::vector<std::string>& files) {
    for (const std::string& file : files) {
        // Starts empty for each file, so lines above a file's first heading are skipped. The
        // pointer stays good while motifs are added, since a map doesn't move its entries.
        std::vector<Line>* lines = nullptr;
        for (const std::string& text : readLines(file)) {
            std::size_t begin = text.find_first_not_of(" \t");
            if (text[begin] == '=') {
                std::size_t name = text.find_first_not_of("= \t", begin);
                lines = &motifs[text.substr(name, text.find_last_not_of(" \t") - name + 1)];
                lines->clear();
            } else if (lines) {
                lines->push_back(readLine(text));
            }
        }
    }
}

bool Motifs::has(std::string_view name) {
    return motifs.find(name) != motifs.end();
}

// A motif must not lead back to itself through its lines, since each reference is drawn as soon as
// it is met.
void Motifs::draw(Brush& brush, std::string_view name, const Tints& tints) {
    auto found = motifs.find(name);
    if (found == motifs.end()) throw std::runtime_error("unknown motif: " + std::string(name));
    for (const Line& line : found->second) drawLine(brush, line, tints);
}

// The inner shift puts the box's middle on the origin, so that scaling and turning happen around
// it. At 50, 10 with scale 0.5, the corner 0, 0 goes to -25, -25 and ends at 25, -15.
void Motifs::drawAt(Brush& brush, std::string_view name, const Tints& tints, double x, double y,
                    double scaleX, double scaleY, double degrees) {
    brush.placed(x, y, scaleX, scaleY, degrees,
                 [&] { brush.placed(-50, -50, 1, 1, 0, [&] { draw(brush, name, tints); }); });
}

std::map<std::string, Painter> motifPainters() {
    return {{"motif", motif}};
}
