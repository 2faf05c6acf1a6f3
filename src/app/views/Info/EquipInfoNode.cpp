/*
 * Builds the page of a piece of equipment by stacking blocks on an InfoPage: head, attributes,
 * skills and the heroes it is made for. EquipFacts joins the table row with the player's piece,
 * which may be null when only the kind of equipment is known. The blocks appear in the order of
 * the calls, and the board comes last because its size depends on them all.
 */
#include "src/app/views/Info/EquipInfoNode.h"

#include "src/app/views/Info/InfoPage.h"
#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/data/Columns.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/equip/DOEquipObject.h"
#include "src/data/equip/EquipFacts.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/InfoText.h"

class SearchEquipNode;

namespace {

using Piece = std::shared_ptr<DOEquipObject>;

void addHead(InfoPage* page, const Value& row, const Piece& piece) {
    Node* place = page->addHead(rowName(row), {});
    auto* icon = place->add<EquipIcon>();
    icon->equipObj = piece;
    icon->updataEquip(row["id"]);
    if (piece) {
        icon->setBall(piece->equipJinjie);
        icon->setWekeStar(piece->wakeLv);
    }
    // A type without a text gives 0 and leaves the line empty. Otherwise sign and name take the
    // head's second line, for which addHead was given no text.
    if (int type = ClintEnum::equipTypeStr(toInt(row["eType"]))) {
        lineUp({addSprite(place, "zr_equipType" + row["eType"].text()), addText(place, text(type), 22, {})},
               {64, -24});
    }
}

// Main attributes and hidden bonuses share one room, so its height counts both. With three and two
// lines it is 160 high, and the first line stands 64 above its middle.
void addAttributeLines(InfoPage* page, const EquipFacts& facts) {
    constexpr float pitch = 32;
    Attributes main = facts.attributes();
    EquipFacts::HiddenBonuses hidden = facts.hiddenBonuses();
    float height = pitch * static_cast<float>(main.size() + hidden.bonuses.size());

    page->addHeading(text(Text::attributesHeading));
    AttributeList* lines = addAttributes(page->addRoom(height), main, {0, (height - pitch) / 2},
                                         {.fontSize = 22, .pitch = pitch, .width = InfoPage::width});
    std::string waits = " (Lv." + std::to_string(hidden.tier) + " " + text(Text::unlocks) + ")";
    // Bonuses that are not reached are listed as well, in grey and with the level that unlocks
    // them.
    for (const Attribute& bonus : hidden.bonuses) {
        lines->addLine(bonus.text(":+", Percent::Always) + (hidden.reached ? "" : waits),
                       hidden.reached ? COLOR_TIANLAN : COLOR_GRAYTxt);
    }
}

void writeSkills(ScrollText* texts, const Value& row) {
    for (int slot = 1; slot <= 3; ++slot) {
        // Despite the column's name the skill may be an active one, so the heading asks the skill
        // itself.
        Value skill = row[column("passiveSkill_", slot)];
        if (skillRow(skill).isAbsent()) continue;
        texts->addParagraph(
            captionOf(isPassiveSkill(skill) ? Text::passiveSkill : Text::activeSkill) + skillName(skill), 22,
            COLOR_QUALITY_E);
        texts->addParagraph(skillDescription(skill));
    }
}

}  // namespace

EquipInfoNode::EquipInfoNode(const ViewData& icon) {
    Value id = icon["configId"];
    Piece piece = icon.get<Piece>("serverEquip");
    // An icon may carry its piece in either field; serverEquip goes first.
    if (!piece) piece = icon.get<Piece>("equipObj");
    EquipFacts facts{tableRow("equip", id), piece.get()};

    auto* page = add<InfoPage>();
    addHead(page, facts.row, piece);
    page->addWhereToGet([this, id] {
        // This page closes before the search opens, so it does not stay beneath it.
        display.closeView(this);
        display.pushView<SearchEquipNode>({{"id", id}}, LeadsOn);
    });
    addAttributeLines(page, facts);
    page->addRoom(10);
    page->addTexts(145, [&](ScrollText* texts) { writeSkills(texts, facts.row); });
    // Without owners the gap is left out too, and the board ends after the skills.
    if (std::string owners = facts.owners(); !owners.empty()) {
        page->addRoom(8);
        page->addTexts(90, [&](ScrollText* texts) {
            texts->addParagraph(text(Text::madeForHeroes, owners), 20, COLOR_QUALITY_E);
        });
    }
    page->putOnBoard(this);
}
