#include "src/display/BoxLabel.h"

#include <algorithm>

#include "src/common/TableText.h"

namespace {

// A text that is this little too long looks better narrowed than with a stump of a second line.
constexpr float narrowest = 0.88f;

// A box that is narrower would break this word in two. Chinese breaks anywhere.
float widestWord(const Label& label) {
    float widest = 0;
    for (const std::string& word : CsvStrSplit(label.text(), " ")) {
        if (std::ranges::all_of(word, [](unsigned char letter) { return letter < 128; }))
            widest = std::max(widest, UILabel(word, label.fontSize()).size().width);
    }
    return widest;
}

}  // namespace

void fitBox(Label* label, Size box) {
    label->setBox(0);
    fitWidth(label, box.width);
    float unwrapped = label->scaleX();
    if (label->lineCount() > 1) {
        unwrapped = std::min(unwrapped, box.height / label->size().height);
    }
    if (unwrapped < narrowest) {
        // Wrapping wider and showing it smaller makes the letters smaller without a new size of them.
        for (float scale = std::min(1.0f, box.width / (widestWord(*label) + 1)); scale > unwrapped;
             scale -= 0.03f) {
            label->setBox(box.width / scale);
            if (label->size().height * scale <= box.height) return label->setScale(scale);
        }
        label->setBox(0);
    }
    label->setScale(unwrapped);
}

BoxLabel::BoxLabel(float size, Rect box, Align align, VerticalAlign verticalAlign)
    : UILabel({}, size), box_{box.width, box.height} {
    float across = align == Align::Left ? 0 : align == Align::Center ? 0.5f : 1;
    float up = verticalAlign == VerticalAlign::Bottom ? 0 : verticalAlign == VerticalAlign::Center ? 0.5f : 1;
    setAlign(align);
    setAnchor(across, up);
    setPosition(box.x + box.width * across, box.y + box.height * up);
}

void BoxLabel::show(std::string_view text) {
    setText(text);
    fitBox(this, box_);
}

BoxLabel* addBoxText(Node* parent, std::string_view text, float size, Rect box, Align align, Color color) {
    auto* label = parent->add<BoxLabel>(size, box, align);
    label->setColor(color);
    label->show(text);
    return label;
}
