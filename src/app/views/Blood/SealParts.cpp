/*
 * Holds the pieces that the seal screens share, so that a seal looks the same in the bag and in
 * the chooser.
 */
#include "src/app/views/Blood/SealParts.h"

#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/BloodIcon.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/display/Kit.h"

Color sealColor(const Value& row) {
    // An aptitude without a colour of its own falls back to white.
    return bloodModeData.getColorByRare(toInt(row["aptitude"])).value_or(COLOR_CHUN_WHITE);
}

// Places are measured from the middle of the cell's left edge, so the plate's centre is at x 540 /
// 2 = 270 and y 0.
void fillSealRow(Node* cell, const Value& row, int level) {
    // The bag's dark plate, on which the colours of all rarities can be read.
    addSprite9(cell, "public_bag.png", {sealRowSize.width - 6, sealRowSize.height - 8},
               {sealRowSize.width / 2, 0});
    addSprite(cell, row["icon"].text(), {62, 0});
    std::string name = sealName(row) + (level > 0 ? "  Lv." + std::to_string(level) : "");
    fitWidth(addText(cell, name, 21, {118, 38}, 0, sealColor(row)), 280);
    addAttributes(cell, sealAttributes(row), {118, 0},
                  {.fontSize = 21, .pitch = 34, .width = 145, .perColumn = 2});
}

std::string ownedText(std::size_t count) {
    return captionOf(Text::owned) + std::to_string(count);
}
