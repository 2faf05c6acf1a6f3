/*
 * Shows a seal's icon beside its attributes, one line each, on a board that grows with their
 * number.
 */
#include "src/app/views/Info/BloodInfoNode.h"

#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/BloodIcon.h"
#include "src/display/Kit.h"

BloodInfoNode::BloodInfoNode(const ViewData& data) {
    constexpr float pitch = 30;
    Value seal = tableRow("blood", data["id"]);
    Attributes attributes = typedAttributes(seal);
    float height = pitch * static_cast<float>(attributes.size());

    // Up to five lines the board stays 220 high, which leaves room for the icon; six lines make it
    // 250.
    Rect board = addBoard(this, {460, std::max(height, 150.0f) + 70});
    float middle = board.y + board.height / 2;
    addPlaced(this, std::make_unique<BloodIcon>(data["id"]), {board.x + 105, middle + 24})
        ->setIconName(toInt(seal["aptitude"]));
    // Three lines are 90 high, so the first stands 30 above the middle and the block is centred.
    addAttributes(this, attributes, {board.x + 210, middle + (height - pitch) / 2},
                  {.fontSize = 22, .pitch = pitch});
}
