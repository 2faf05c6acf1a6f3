#include "tests/game/Flaws.h"

#include <algorithm>

#include "engine/app/Pilot.h"
#include "engine/scene/Button.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Label.h"
#include "engine/scene/ScrollView.h"
#include "tests/game/Sight.h"

namespace {

// Letters have a little room of their own, and a rim may touch its neighbour.
constexpr float slack = 3;

// A text as the player sees it.
struct Writing {
    Seen seen;
    std::size_t depth;        // its place among the seen nodes
    std::vector<Rect> lines;  // where the letters are, which may be far less than the label's box

    std::string quoted() const { return '"' + seen.node->shownText() + '"'; }
};

std::vector<Rect> linesOf(const Seen& seen) {
    const auto* label = dynamic_cast<const Label*>(seen.node);
    if (!label) return {seen.box};
    const float size = label->fontSize();
    std::vector<Rect> lines;
    for (const TextLayout::Character& character : label->layout().characters()) {
        if (!character.glyph || !character.glyph->face) continue;
        const float bottom = character.pen.y - 0.1f * size;
        if (lines.empty() || lines.back().y != bottom)
            lines.push_back({character.pen.x, bottom, 0, 0.85f * size});
        lines.back().width = character.pen.x + character.glyph->advance * size - lines.back().x;
    }
    for (Rect& line : lines) line = boxInScene(*label, line);
    return lines;
}

bool isSomething(Rect box) {
    return box.width > slack && box.height > slack;
}

bool leavesSideways(Rect inner, Rect outer) {
    return inner.x < outer.x - slack || inner.x + inner.width > outer.x + outer.width + slack;
}

bool leavesUpOrDown(Rect inner, Rect outer) {
    return inner.y < outer.y - slack || inner.y + inner.height > outer.y + outer.height + slack;
}

bool leaves(Rect inner, Rect outer) {
    return leavesSideways(inner, outer) || leavesUpOrDown(inner, outer);
}

Rect boxOf(const Node& node) {
    return boxInScene(node, {0, 0, node.size().width, node.size().height});
}

// The box around a slanted text says little about its letters, and a tip floats over everything.
bool isJudged(const Seen& seen) {
    const Node* node = seen.node;
    if (seen.opacity < 30 || node->shownText().empty() || std::abs(node->toWorld().b) > 0.05f) return false;
    for (; node; node = node->parent()) {
        if (node->name() == "floatingTip") return false;
    }
    return true;
}

// A caption beside a button or a number on its corner is the button's child too, but no title.
bool runsOutOfButton(const Writing& writing, Rect line) {
    const Button* button = around<Button>(writing.seen.node);
    if (!button) return false;
    const Rect box = boxOf(*button);
    const Rect core{box.x, box.y + box.height * 0.3f, box.width, box.height * 0.4f};
    return core.contains(Pilot::middle(*writing.seen.node)) && leaves(line, box);
}

// What is wrong with the place of a line; null for nothing.
const char* misplacement(const Writing& writing, Rect line) {
    // What lies wholly outside is a page that waits for its turn.
    const Rect shown = common(line, writing.seen.window);
    if (!isSomething(common(shown, wholeScreen))) return nullptr;
    if (runsOutOfButton(writing, line)) return " runs out of its button";
    if (const ScrollView* list = around<ScrollView>(writing.seen.node)) {
        return leaves(line, boxOf(*list->content())) ? " is cut off by its list" : nullptr;
    }
    return leaves(shown, wholeScreen) ? " runs off the screen" : nullptr;
}

// Whether a picture that is drawn between two texts covers all of the lower one.
bool isHidden(const Writing& lower, const Writing& upper, const std::vector<Seen>& all) {
    for (std::size_t depth = lower.depth + 1; depth < upper.depth; ++depth) {
        const Seen& cover = all[depth];
        if (cover.opacity < 100) continue;
        if (cover.node->shownPicture().empty() && !dynamic_cast<ColorLayer*>(cover.node)) continue;
        // A caption that has slipped under a button is a fault, not a page that lies behind.
        if (dynamic_cast<Button*>(cover.node)) continue;
        const auto showsBeside = [&](Rect line) {
            const Rect shown = common(line, lower.seen.window);
            return isSomething(shown) && leaves(shown, common(cover.box, cover.window));
        };
        if (std::ranges::none_of(lower.lines, showsBeside)) return true;
    }
    return false;
}

std::optional<Rect> overlap(const Writing& lower, const Writing& upper) {
    const Rect window = common(common(lower.seen.window, upper.seen.window), wholeScreen);
    for (Rect a : lower.lines) {
        for (Rect b : upper.lines) {
            if (const Rect both = common(common(a, b), window); isSomething(both)) return both;
        }
    }
    return {};
}

std::vector<Writing> restingTexts(const std::vector<Seen>& all, const std::map<const Node*, Rect>& before) {
    std::vector<Writing> texts;
    for (std::size_t depth = 0; depth < all.size(); ++depth) {
        const Seen& seen = all[depth];
        const auto earlier = before.find(seen.node);
        const bool moves = earlier != before.end() && earlier->second != seen.box;
        if (!moves && isJudged(seen)) texts.push_back({seen, depth, linesOf(seen)});
    }
    return texts;
}

}  // namespace

std::vector<Flaw> flawsOnScreen(Pilot& pilot) {
    std::map<const Node*, Rect> before;
    for (const Seen& seen : seenNodes()) before[seen.node] = seen.box;
    pilot.step();
    const std::vector<Seen> all = seenNodes();
    const std::vector<Writing> texts = restingTexts(all, before);

    std::vector<Flaw> flaws;
    for (auto text = texts.begin(); text != texts.end(); ++text) {
        const std::string words = text->seen.node->shownText();
        if (words.find("%s") != words.npos || words.find("%d") != words.npos)
            flaws.push_back({text->quoted() + " was not filled in", text->seen.box});
        for (Rect line : text->lines) {
            const char* wrong = misplacement(*text, line);
            if (!wrong) continue;
            flaws.push_back({text->quoted() + wrong, line});
            break;
        }
        for (auto upper = text + 1; upper != texts.end(); ++upper) {
            const std::optional<Rect> both = overlap(*text, *upper);
            if (both && !isHidden(*text, *upper, all))
                flaws.push_back({text->quoted() + " and " + upper->quoted() + " lie on each other", *both});
        }
    }
    return flaws;
}

std::vector<std::string> shrunkTexts() {
    std::vector<std::string> texts;
    for (const Seen& seen : seenNodes()) {
        const auto* label = dynamic_cast<const Label*>(seen.node);
        if (!label || !isJudged(seen) || label->scaleX() >= 1) continue;
        if (label->fontSize() * label->scaleX() < 15.5f) texts.push_back(label->text());
    }
    return texts;
}

bool tellsOfException(const std::string& line) {
    return line.starts_with("Exception in ");
}

std::vector<Flaw> flawsInLog(const std::vector<std::string>& lines) {
    constexpr std::string_view beginnings[] = {
        "No picture ", "Picture ", "Sheet ",         "Skeleton ",    "No animation ",      "Sound ",
        "Font ",       "No text ", "No bitmap font", "There is no ", "A screen was given "};
    std::vector<Flaw> flaws;
    for (const std::string& line : lines) {
        const auto begins = [&](std::string_view words) { return line.starts_with(words); };
        if (tellsOfException(line) || std::ranges::any_of(beginnings, begins)) flaws.push_back({line, {}});
    }
    return flaws;
}
