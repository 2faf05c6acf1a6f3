/*
 * Builds a hero's page: the figure at the left, a column of facts beside it, the story and skills
 * in a scrolling text below, and two buttons at the foot. The id is tried first among the player's
 * own heroes, and the rest works with the hero's table row, whichever way it was found. The figure
 * and the long text depend on the skin, so they are filled by a follower and built anew when the
 * skin changes; the fragment count has a follower of its own.
 */
#include "src/app/views/Info/CardInfoNode.h"

#include "src/common/TableText.h"
#include "src/data/Price.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/InfoText.h"

class CardExchangeSkin;
class FateView;

namespace {

constexpr float captionLeft = 365;
constexpr float valueLeft = 450;
constexpr float linePitch = 35;

// Finds the first item that awards this hero, by going through the whole item table. The result is
// absent when the hero has no row or no item awards it, and the page then leaves out the fragment
// count.
Value fragmentsOf(const Value& card) {
    if (card.isAbsent()) return {};
    for (const Value& item : JsonManager::getJson("item")) {
        if (item["awardsCard"].sameId(card["id"])) return item;
    }
    return {};
}

// The column at the right of the figure.
void addFacts(Node* view, const Value& card, float top) {
    addBoxText(view, rowName(card), 30, {captionLeft, top - 80, 220, 80});
    addSprite(view, "public_oneFrameThinLine", {captionLeft + 110, top - 86})->setSize(220, 3);

    // Both helpers share this height. Only addValue moves it down, so a caption stands level with
    // the value written after it, and further values follow below: a second role comes 35 lower,
    // with no caption beside it.
    float y = top - 120;
    auto addCaption = [&](const std::string& caption) {
        fitWidth(addText(view, caption, 22, {captionLeft, y}, 0, COLOR_GRAYBROWN), 78);
    };
    auto addValue = [&](const std::string& value) {
        fitWidth(addText(view, value, 22, {valueLeft, y}), 145);
        y -= linePitch;
    };
    addCaption(text(Text::aptitude));
    addValue(card["aptitude"].text());
    addCaption(text(Text::heroRoles));
    for (const std::string& role : heroRoles(card)) addValue(role);

    if (Value cardAnimaConfig = fragmentsOf(card); !cardAnimaConfig.isAbsent()) {
        // The fragments for one whole hero, treated as a price: with a useCount of 50 and 30 held,
        // the label reads 30/50.
        Price whole{cardAnimaConfig["id"].integer(), cardAnimaConfig["useCount"].integer()};
        addCaption(captionOf(Text::owned));
        // Too long to stand beside it.
        Label* count = addText(view, {}, 22, {captionLeft, y - linePitch});
        // The label is made empty and gets its text and colour here, so that the count stays right
        // while the page is open.
        follow(
            count, [whole] { return whole.held(); },
            [count, whole](std::int64_t held) {
                count->setText(text(Text::fragments) + " " + std::to_string(held) + "/" +
                               std::to_string(whole.amount));
                count->setColor(whole.isHeld() ? COLOR_GREEN : COLOR_RED);
            });
    }
}

// Writes a heading and a description for each skill of a skin that has a row. The levels belong to
// the three slots, not to single skills, so the alternatives in skill1Random are described at the
// level of the first slot.
void writeSkills(ScrollText* texts, const Value& skin, const std::array<int, 3>& levels) {
    // The label counts only for active skills; a passive one is headed as passive in whichever
    // slot it stands.
    auto write = [texts](const Value& skill, int level, int activeLabel = Text::activeSkill) {
        if (skillRow(skill).isAbsent()) return;
        bool passive = isPassiveSkill(skill);
        texts->addParagraph(captionOf(passive ? Text::passiveSkill : activeLabel) + skillName(skill), 22,
                            passive ? COLOR_QUALITY_C : COLOR_QUALITY_E);
        texts->addParagraph(skillDescription(skill, level));
    };
    write(skin["skill1"], levels[0]);
    for (const std::string& other : CsvStrSplit(skin["skill1Random"].text(), ",")) {
        // The list of alternatives may name the first skill too, which has been written already.
        if (!skin["skill1"].sameId(other)) write(other, levels[0]);
    }
    write(skin["skill2"], levels[1]);
    write(skin["skill3"], levels[2], Text::thirdSkill);
}

}  // namespace

CardInfoNode::CardInfoNode(const ViewData& data) {
    std::shared_ptr<DOCardObject> own = cardModeData.roleCardList.get(data["id"].integer());
    Value card = own ? own->getCSV() : tableRow("card", data["id"]);

    Rect board = addBoard(this, {590, 890});
    // An empty holder that keeps place and scale while the figures in it are exchanged.
    Node* figure = addPlaced(this, std::make_unique<Node>(), {190, board.y + 480}, 0.7f);
    addFacts(this, card, board.y + board.height - 60);

    addSprite(this, "public_lineCut.png", {Display::cx, board.y + 438});
    auto* texts = add<ScrollText>(Rect{65, board.y + 105, 510, 320});
    // A skin of 0 means that the hero wears none of its own choice, so the default of its row is
    // shown, as for a hero that is not owned. The lambdas hold the shared pointer, which keeps the
    // hero's object alive for them.
    follow(
        this, [own, card] { return own && own->skin != 0 ? own->skin : card["skinDefault"].integer(); },
        [=](std::int64_t skin) {
            // This runs again for a new skin, so the old figure and text must go first, or the new
            // ones would be added to them.
            figure->removeAllChildren();
            figure->addChild(SpineManager::createSpineBySkin(skin));
            texts->clear();
            texts->addParagraph(captionOf(Text::heroDescription), 22, COLOR_GRAYBROWN);
            texts->addParagraph(rowInfo(card));
            texts->addParagraph(captionOf(Text::skillsHeading), 22, COLOR_GRAYBROWN);
            writeSkills(texts, tableRow("skin", skin), own ? own->skillLevels() : std::array<int, 3>{});
        });

    addButton(this, "btn_normalBlue.png", text(Text::fatesButton), {200, board.y + 55}, [card] {
        display.pushView<FateView>({{"showCardid", card["id"]}});
    });
    // The id is the player's own hero if there is one, else the table row; hasRoleId tells the
    // skin screen which of the two it gets.
    addButton(this, "btn_normalYello.png", text(Text::skins), {440, board.y + 55},
              [id = own ? Value(own->roleCardId) : card["id"], hasRoleId = own != nullptr] {
                  display.pushView<CardExchangeSkin>({{"roleCardId", id}, {"hasRoleId", hasRoleId}});
              });
}
