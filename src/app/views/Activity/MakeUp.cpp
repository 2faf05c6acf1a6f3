/*
 * Draws a price in diamonds 48 above a button; a press hands claim to ask(), together with a
 * question that names the same price.
 */
#include "src/app/views/Activity/MakeUp.h"

#include "src/app/widgets/PriceLine.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActivityText.h"

void addMakeUp(Node* parent, Vec2 place, std::int64_t price, Handler<> claim) {
    addPrice(parent, {ClintEnum::diamond, price}, place + Vec2{0, 48}, {.scale = 0.4f, .anchorX = 0.5f});
    addButton(parent, "btn_slightBlue.png", text(Text::makeUpSignIn), place,
              [parent, price, claim] { ask(parent, text(Text::askSpendDiamonds, price), claim); });
}
