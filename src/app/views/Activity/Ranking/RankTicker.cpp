/*
 * Moves three labels leftwards in a ring: each step shifts them all by 1, and a label that has
 * left the window is set behind the last one. The order 0, 1, 2 is kept by index arithmetic modulo
 * 3.
 */
#include "src/app/views/Activity/Ranking/RankTicker.h"

#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/display/Kit.h"

namespace {

constexpr Size window{335, 36};
constexpr float gap = 40;
constexpr float fontSize = 22;
constexpr float longest = 2 * window.width;
constexpr Color colors[] = {COLOR_QUALITY_E, COLOR_QUALITY_D, COLOR_QUALITY_C};

}  // namespace

// Places the labels in order, since each needs the position and width of the one before. With
// three empty lines no timer is set, and show() does not set one later.
RankTicker::RankTicker(const Lines& lines) : ClipNode(window) {
    for (std::size_t line = 0; line < labels_.size(); ++line) {
        labels_[line] = addText(this, oneLine(lines[line], fontSize, longest), fontSize,
                                {0, window.height / 2}, 0, colors[line]);
        if (line > 0) putBehind(line, labels_[line - 1]->position().x);
    }
    // Shorter than any frame, so one move in each.
    if (lines != Lines()) every(this, 0.008, [this] { move(); });
}

void RankTicker::show(const Lines& lines) {
    for (std::size_t line = 0; line < labels_.size(); ++line)
        labels_[line]->setText(oneLine(lines[line], fontSize, longest));
}

void RankTicker::putBehind(std::size_t line, float xOfTheOneBefore) {
    labels_[line]->setPosition(xOfTheOneBefore + labels_[(line + 2) % 3]->size().width + gap,
                               window.height / 2);
}

void RankTicker::move() {
    std::array<float, 3> x{};
    for (std::size_t line = 0; line < labels_.size(); ++line) {
        x[line] = labels_[line]->position().x - 1;
        labels_[line]->setPosition(x[line], window.height / 2);
    }
    // Once a line begins to leave the window, the one before it has gone and queues up again.
    for (std::size_t line = 0; line < labels_.size(); ++line) {
        if (x[line] < -3) putBehind((line + 2) % 3, x[(line + 1) % 3]);
    }
}

RankTicker* addRankTicker(Node* parent, int caption, const RankTicker::Lines& lines, float y) {
    addPane(parent, {20, y - 24, 498, 48});
    fitWidth(addText(parent, text(caption), 22, {34, y}), 125);
    return addPlaced(parent, std::make_unique<RankTicker>(lines), {170, y - window.height / 2});
}
