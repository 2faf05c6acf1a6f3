/*
 * Lays out attributes as lines of text, in one or several columns. Every line takes its place from
 * nextPlace(), which counts in lines_, so lines added later by addLine() follow on from those of
 * show().
 */
#include "src/app/widgets/AttributeList.h"

#include "src/display/ScreenParts.h"
#include "src/display/UILabel.h"

namespace {

constexpr float columnGap = 10;

}  // namespace

void AttributeList::show(const Attributes& attributes) {
    removeAllChildren();
    lines_ = 0;
    for (const Attribute& attribute : attributes) {
        // One colour needs only one label, which addLine() also fits to the width.
        if (style_.valueColor == style_.color) {
            addLine(attribute.text(style_.joint, style_.percent), style_.color);
            continue;
        }
        auto* line = add<Node>();
        line->setPosition(nextPlace());
        Node* name = line->add<UILabel>(attribute.name(), style_.fontSize, style_.color);
        // The full text begins with the name, so cutting that off leaves joint and value.
        std::string rest = attribute.text(style_.joint, style_.percent).substr(attribute.name().size());
        Node* value = line->add<UILabel>(rest, style_.fontSize, style_.valueColor);
        line->setScale(std::min(1.0f, (style_.width - columnGap) / lineUp({name, value}, {}, 0, 2)));
    }
}

void AttributeList::addLine(std::string_view text, Color color) {
    fitWidth(addText(this, text, style_.fontSize, nextPlace(), 0, color), style_.width - columnGap);
}

Vec2 AttributeList::nextPlace() {
    int column = style_.perColumn > 0 ? lines_ / style_.perColumn : 0;
    int line = lines_++ - column * style_.perColumn;
    return {style_.width * static_cast<float>(column), -style_.pitch * static_cast<float>(line)};
}

AttributeList* addAttributes(Node* parent, const Attributes& attributes, Vec2 place, AttributeStyle style) {
    auto* list = parent->add<AttributeList>(std::move(style));
    list->setPosition(place);
    list->show(attributes);
    return list;
}
