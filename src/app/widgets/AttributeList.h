#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Node.h"
#include "src/data/Attribute.h"
#include "src/enum/LabelColor.h"

struct AttributeStyle {
    // Between name and value; see Attribute::text.
    std::string joint = ":";
    Percent percent = Percent::ByKind;
    float fontSize = 20;
    float pitch = 30;
    // Of a column; a longer line is shown smaller.
    float width = 220;
    // After this many lines the next column begins; 0 for one column.
    int perColumn = 0;
    Color color = COLOR_CHUN_WHITE;
    Color valueColor = color;
};

// Lines of attributes, one under the other. Its place is the left end and middle of the first.
//
//     addAttributes(this, typedAttributes(seal), {200, 600}, {.joint = "+"});
class AttributeList : public Node {
public:
    explicit AttributeList(AttributeStyle style = {}) : style_(std::move(style)) {}

    // In the place of what it showed before.
    void show(const Attributes& attributes);
    // One more line, in a colour of its own.
    void addLine(std::string_view text, Color color);

private:
    Vec2 nextPlace();

    AttributeStyle style_;
    int lines_ = 0;
};

AttributeList* addAttributes(Node* parent, const Attributes& attributes, Vec2 place,
                             AttributeStyle style = {});
