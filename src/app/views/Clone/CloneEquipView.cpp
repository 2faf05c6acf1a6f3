/*
 * Shows the same piece of equipment in both machines, with its prices below, and asks the server
 * for the copy when the button is pressed. Everything drawn comes from the item's table row, so
 * there is no state to redraw. The view closes from the request's call-back, or when the number of
 * pieces in equipList changes.
 */
#include "src/app/views/Clone/CloneEquipView.h"

#include "src/app/views/Clone/CopyMachines.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/CloneText.h"

CloneEquipView::CloneEquipView(const ViewData& data) {
    std::int64_t itemId = data["itemId"].integer();
    Value item = tableRow("item", itemId);
    addCopyMachines(this, Text::gearCloneTitle, ClintEnum::scoreCoin, HelpRow::clone);
    for (Vec2 machine : machines)
        addPlaced(this, std::make_unique<EquipIcon>(item["equipCloneToEquip"]), machine + Vec2{0, -75}, 1.1f);
    addBoxText(this, text(Text::gearCloneExplained), 22, {50, 400, 540, 64}, Align::Center, COLOR_GRAYBROWN);

    constexpr float pitch = 170;
    Prices prices = pricesInList(item["equipCloneCost"]);
    // Centres the row on cx: two prices stand 85 to either side, a single one at cx itself. The
    // cast comes before the subtraction, so an empty list does not wrap round.
    float x = Display::cx - pitch * (static_cast<float>(prices.size()) - 1) / 2;
    for (const Price& price : prices) {
        addPrice(this, price, {x, 340}, {.scale = 0.55f, .fontSize = 24, .anchorX = 0.5f});
        x += pitch;
    }
    addButton(this, "btn_normalYello.png", text(Text::clone), {Display::cx, 235}, [this, itemId] {
        request(this, "equipCopy", {{"copyItemId", itemId}}, [this] { display.closeView(this); });
    });
    closeOnceChanged(this, [] { return equipModeData.equipList.size(); });
}
