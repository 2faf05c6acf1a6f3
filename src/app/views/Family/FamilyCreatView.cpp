/*
 * Takes a name for a new guild, checks it and the player's diamonds, and sends the request. The
 * reply leads to the guild module, while the view closes by watching familyObject.
 */
#include "src/app/views/Family/FamilyCreatView.h"

#include "engine/scene/TextEntry.h"
#include "src/app/widgets/PriceLine.h"
#include "src/common/PlayerName.h"
#include "src/data/family/FamilyObject.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/ViewsManager.h"
#include "src/enum/text/FamilyText.h"

namespace {

// Both the price on show and the check before sending come from here, so they cannot name
// different amounts.
Price foundingPrice() {
    return {ClintEnum::diamond, systemNumber(SystemRow::guildCreatePrice)};
}

}  // namespace

FamilyCreatView::FamilyCreatView() {
    isShowTitle = false;
    Rect board = addBoard(this, {560, 360}, text(Text::nameYourGuild));
    name_ = addTextEntry(this, text(Text::enterName), {Display::cx, board.y + 240});
    addPrice(this, foundingPrice(), {Display::cx, board.y + 155}, {.fontSize = 24, .anchorX = 0.5f});
    addButton(this, "btn_normalYello.png", text(Text::create), {Display::cx, board.y + 72},
              [this] { create(); });
    // Closes the view as soon as the player has a guild, whichever way that became known.
    closeOnceChanged(this, [] { return familyObject.hasFamily(); });
}

void FamilyCreatView::create() {
    std::string name = name_->text();
    // Each check returns before anything is sent and leaves the typed name in its field for
    // another try.
    if (name.empty()) return display.showTip(text(Text::nameMissing));
    if (!UiUtil::stringHandle(name)) return display.showTip(text(Text::forbiddenWords));
    if (!foundingPrice().isHeld()) return display.showTip(text(Text::tooFewDiamonds));
    // The reply does not tell of the new guild; the router asks for it.
    request(this, "createFamily", {{"fName", name}}, [] { ViewsManager::startModule(ClintEnum::family); });
}
