/*
 * Shows a hero's power and ten attributes on a panel that slides between two heights. addRows
 * creates the captions and value labels once, and updateAttr only changes their texts. Both take
 * the order from attributesOf, so a label's index is also its attribute's index. A tap on the
 * panel, or anywhere on the dimmed screen, goes to onAttrDetail, which turns the state round.
 */
#include "src/app/views/Formation/AttributePanel.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/HeroGrowth.h"
#include "src/display/Kit.h"
#include "src/display/TouchShade.h"

namespace {

constexpr Size panelSize{610, 300};
constexpr Vec2 collapsed{Display::cx, 150};
constexpr Vec2 expanded{Display::cx, 215};
constexpr float moveSeconds = 0.5f;
// Rows 0 to 2 belong to the panel itself; the rest go under moreRows_, which is hidden while the
// panel is down.
constexpr int rowsAlwaysShown = 3;

// Row by row, the left one before the right.
Attributes attributesOf(const DOCardObject& hero) {
    Attributes points = HeroGrowth::points(hero);
    return {points[1],
            {"crit", hero.getCrit()},
            points[2],
            {"dodge", hero.getDodge()},
            points[0],
            {"hit", hero.getHit()},
            {"defend", hero.getDefend()},
            {"critDamage", hero.getCritDamage()},
            {"penetration", hero.getPenetration()},
            {"cirtRes", hero.getCirtRes()}};
}

}  // namespace

AttributePanel::AttributePanel() {
    // Added before the panel, so that the shade it later holds comes earlier among the children.
    dim_ = add<Node>();

    panel_ = addButton(this, "public_twoFrame.png", {}, collapsed, [this] { onAttrDetail(); });
    panel_->setSize(panelSize);
    panel_->noScale = true;
    panel_->leadsOn = true;
    panel_->setName("attributes");
    power_ = addText(panel_, "", 26, {panelSize.width / 2, 268}, 0.5f);
    moreRows_ = panel_->add<Node>();
    moreRows_->setVisible(false);
    addRows();
}

// The right column mirrors the left, so the values meet in the middle.
void AttributePanel::addRows() {
    // A default hero serves here only to give the names. The count of values_ so far places each
    // one: the sixth attribute finds 5 labels, so it goes to row 2, on the right.
    for (const Attribute& attribute : attributesOf({})) {
        int row = static_cast<int>(values_.size() / 2);
        bool right = values_.size() % 2 == 1;
        // Mirrors a left-hand x about the panel's middle: a caption at 40 goes to 570 and a value
        // at 280 to 330. The alignment is swapped along with it.
        auto across = [right](float x) { return right ? panelSize.width - x : x; };
        float y = static_cast<float>(227 - 39 * row);
        Node* parent = row < rowsAlwaysShown ? panel_ : moreRows_;

        addText(parent, attribute.name(), 20, {across(40), y}, right ? 1 : 0, COLOR_GRAYBROWN);
        values_.push_back(addText(parent, "", 20, {across(280), y}, right ? 0 : 1));
        addSprite(parent, "public_oneFrameThinLine", {across(160), y - 19})->setSize(250, 2);
    }
}

void AttributePanel::updateAttr(const DOCardObject* hero) {
    Value power = hero ? hero->getFightPoint().value_or(0) : 0.0;
    power_->setText(powerText(power));
    power_->setColor(LuaUtil::getColorByFightPoint(power));

    // Without a hero the list stays empty, so the loop must not index it; the labels are blanked
    // instead and the power reads as 0.
    Attributes attributes = hero ? attributesOf(*hero) : Attributes();
    for (std::size_t i = 0; i < values_.size(); ++i)
        values_[i]->setText(hero ? attributes[i].valueText() : "");
}

void AttributePanel::onAttrDetail() {
    // Taps are ignored until the move has ended, as a second one would start an opposite move
    // against the first. Only the final call below clears the flag.
    if (std::exchange(moving_, true)) return;
    // There is no separate flag for the state: children under dim_ mean that the panel is up.
    bool expand = dim_->children().empty();
    if (expand) {
        dim_->add<TouchShade>(180);
        addTapArea(dim_, {Display::width, Display::height}, {Display::cx, Display::cy},
                   [this] { onAttrDetail(); });
        addText(dim_, text(Text::tapToGoOn), 22, {Display::cx, 480}, 0.5f);
    } else {
        dim_->removeAllChildren();
    }
    // Shown in both directions: on the way up the rows must be there from the start, and on the
    // way down they stay until the panel has arrived.
    moreRows_->setVisible(true);
    panel_->run(sequence(moveTo(moveSeconds, expand ? expanded : collapsed), call([this, expand] {
                             moreRows_->setVisible(expand);
                             moving_ = false;
                         })));
}
