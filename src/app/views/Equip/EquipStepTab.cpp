/*
 * Shows what the next step of a piece costs, checks it and sends the command, for the pages
 * derived from it. Their Kind supplies the command, the caption, the event and the function that
 * works out the step. That function is asked anew at each use and its result is not stored, so a
 * changed equip_ is taken into account. A derived upData calls startDrawing first; takeStep runs
 * upData from the request's call-back.
 */
#include "src/app/views/Equip/EquipStepTab.h"

#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/NeedRow.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Kit.h"

class SearchItemNode;

// kind is copied into kind_, so the caller may pass a temporary.
EquipStepTab::EquipStepTab(std::shared_ptr<DOEquipObject> piece, const Layout& layout, const Kind& kind)
    : EquipTab(std::move(piece), layout), footer_(add<Node>()), kind_(kind) {
    needs_ =
        addPlaced(this, std::make_unique<NeedRow>(NeedStyle{.pitch = 100, .centred = false}), {100, 335});
    addSprite(footer_, "public_twoFrameLine", {Display::cx, 262});
    gold_ = addPrices(
        footer_, {}, {200, 215},
        {.scale = 0.45f, .color = COLOR_WHITE_PURE, .anchorX = 0.5f, .plate = true, .redWhenShort = true});
    button_ =
        addButton(footer_, "btn_normalGreen.png", text(kind.caption), {440, 215}, [this] { takeStep(); });
    button_->setName(kind.command);

    listen(this, equipViewArrow, [this](EventA3& event) {
        // An id that is not found leaves equip_ as it was, so it does not become null here.
        if (auto turnedTo = equipModeData.equipList.get(event.data.integer())) equip_ = turnedTo;
    });
}

void EquipStepTab::addName(const std::string& name, Vec2 place, Color color) {
    fitWidth(addText(drawn_, name, 22, place, 0.5f, color), 260);
}

bool EquipStepTab::startDrawing() {
    drawn_->removeAllChildren();
    next_->show({});
    setInfo();

    std::optional<EquipStep> next = kind_.nextStep(*equip_);
    // Grey behind the last step, yet a press says why.
    button_->setColor(next ? Color{} : COLOR_GRAYTxt);
    if (!next) {
        // needs_ and gold_ lie outside drawn_, so emptying that node does not reach them, and the
        // last step's costs must be removed here.
        needs_->clear();
        gold_->showText(ClintEnum::gold, "");
        return false;
    }
    // needsNow is handed over as a function, so a later refresh reads equip_ as it then stands.
    needs_->showLive([this] { return needsNow(); });
    gold_->show(next->gold);
    return true;
}

std::vector<Need> EquipStepTab::needsNow() const {
    std::optional<EquipStep> next = kind_.nextStep(*equip_);
    if (!next) return {};
    const Prices items = next->items();
    std::vector<Need> needs(items.begin(), items.end());
    // The copy is one more piece with the same equip_Id, listed after the items: two items and a
    // copy give three entries.
    if (next->needsCopy) needs.push_back({{ClintEnum::equip, equip_->equip_Id, 1}, next->copies()});
    return needs;
}

void EquipStepTab::takeStep() {
    std::optional<EquipStep> next = kind_.nextStep(*equip_);
    if (!next) return display.showTip(text(Text::highestLevelReached));
    // Nothing is sent while something is lacking; SearchItemNode opens for it instead.
    if (const Value lacking = next->lacking(); lacking.present()) {
        display.pushView<SearchItemNode>(lacking, LeadsOn);
        return display.showTip(text(Text::tooFewMaterials));
    }
    request(this, kind_.command, {{"equipid", equip_->roleEquipId}}, [this] {
        // The redraw comes before the event, so the flash plays over the piece's new state.
        upData();
        announce(kind_.effectEvent);
    });
}
