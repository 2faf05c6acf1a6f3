/*
 * Runs a summon card that folds between a cover and a back, and sends the draws. A button on the
 * back first calls unlockDrawSoon and then drawCard, which lets shopModeData decide whether the
 * draw may go. Only the result Send leads to a request, whose reply opens the animation view. A
 * refused or unsuccessful draw ends in the failed handler, through which the diamond card tells
 * the tutorial.
 */
#include "src/app/views/Shop/DrawCard.h"

#include "src/app/widgets/PriceLine.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/enum/text/ShopText.h"

// The declaration is enough to name the view to pushView.
class ShopDrawAnimationNode;

namespace {

constexpr Size cardSize{580, 280};
constexpr float turnSeconds = 0.1f;
constexpr float buttonReach = 160;
constexpr Color backTint{85, 85, 115};

// A free draw shows a word alone and a counted one a caption before its number, so an amount of 3
// reads as the caption and 3. A paid draw shows the bare amount.
std::string priceText(const ShopModeData::DrawPrice& price) {
    if (price.kind == ShopModeData::DrawPrice::Free) return text(Text::free);
    std::string amount = std::to_string(price.amount);
    return price.kind == ShopModeData::DrawPrice::CountedFree ? captionOf(Text::freeTries) + amount : amount;
}

// Hands showLive a function instead of a fixed price, so the amount and even the item can change
// while the card is on screen.
void addDrawPrice(Node* face, ShopModeData::Summon kind, int count, Vec2 place) {
    addPrices(face, {}, place, {.scale = 0.7f, .fontSize = 26, .anchorX = 0.5f, .width = 200})
        ->showLive([kind, count] {
            ShopModeData::DrawPrice price = shopModeData.drawPrice(kind, count);
            return std::vector{PriceLine::Amount{price.item, priceText(price)}};
        });
}

}  // namespace

DrawCard::DrawCard(ShopModeData::Summon kind, const std::string& name) : kind_(kind) {
    cover_ = addFace(name, COLOR_WHITE_PURE, [this] { onClickOut(); });
    addSprite9(cover_, "public_coinUnder", {220, 56}, {-150, -92});
    addDrawPrice(cover_, kind_, 1, {-150, -92});

    back_ = addFace(name, backTint, [this] { onClickIn(); });
    // The back starts with a vertical scale of zero, so it stays invisible until the first turn
    // unfolds it.
    back_->setScale(1, 0);
    addSprite9(back_, "public_bag", {540, 170}, {0, -38});
    addText(back_, text(Text::summon), 24, {0, -78}, 0.5f, COLOR_GRAYBROWN);
    // Prices and buttons share the same reach, which puts each price straight above its button:
    // ten draws at x -160, one at 160.
    addDrawPrice(back_, kind_, 10, {-buttonReach, -2});
    addDrawPrice(back_, kind_, 1, {buttonReach, -2});
    addDrawButton(10, -buttonReach);
    drawOne_ = addDrawButton(1, buttonReach);
}

// Everything on a face hangs on one plain node, so scaling that node folds the pictures, texts and
// tap area together.
Node* DrawCard::addFace(const std::string& name, Color tint, Handler<> tapped) {
    auto* face = add<Node>();
    addTapArea(face, cardSize, {}, std::move(tapped));
    addSprite(face, "uiShop/shop_" + name + ".png")->setColor(tint);
    addSprite(face, "uiPublicText/" + LuaUtil::language + "/text_" + name + ".png", {-145, 96})
        ->setScale(0.85f);
    return face;
}

UIButton* DrawCard::addDrawButton(int count, float x) {
    bool once = count == 1;
    UIButton* button = addButton(back_, once ? "btn_normalBlue.png" : "btn_normalYello.png",
                                 text(once ? Text::once : Text::tenTimes), {x, -78}, [this, count] {
                                     shopModeData.unlockDrawSoon();
                                     drawCard(kind_, count);
                                 });
    // Worked out when asked for, since the price can change between draws. Where the price names
    // no item, the amount is no cost and 0 is given instead.
    button->price = [this, count] {
        const ShopModeData::DrawPrice price = shopModeData.drawPrice(kind_, count);
        return price.item > 0 ? price.amount : 0;
    };
    return button;
}

void DrawCard::turn(Node* from, Node* to) {
    // Both scalings start together and last 0.1 seconds, so one face closes while the other opens.
    // Only the height changes.
    from->run(scaleTo(turnSeconds, 1, 0));
    to->run(scaleTo(turnSeconds, 1, 1));
}

void DrawCard::drawCard(ShopModeData::Summon kind, int count, Handler<> failed) {
    // The refusals break out of the switch and reach failed at the end, a locked draw without any
    // tip. Send returns instead, because its outcome is not known yet; failed then runs only if
    // the request does not succeed.
    switch (shopModeData.drawCard(kind, count)) {
        case ShopModeData::Draw::Locked:
            break;
        case ShopModeData::Draw::TooFewTickets:
            display.showTip(Price{ClintEnum::commonDrawTicket, count}.lackText());
            break;
        case ShopModeData::Draw::TooFewDiamonds:
            display.showTip(text(Text::tooFewDiamondsForGoods));
            break;
        case ShopModeData::Draw::Send:
            return request(
                this, "getBuySummon", ShopModeData::getDrawCard(kind, count),
                [](const Value& reply) {
                    display.pushView<ShopDrawAnimationNode>({{"type", 1}, {"data", reply["awardList"]}});
                },
                [failed](Outcome outcome) {
                    if (outcome != Outcome::Success) failed();
                });
    }
    failed();
}

ShopDiamondDrawNode::ShopDiamondDrawNode() : DrawCard(ShopModeData::DiamondSummon, "drawDiamond") {
    GuideRegister::registerBtn(this, "drawDiamond");
    // The base constructor has already set drawOne_ when this body runs.
    GuideRegister::registerBtn(drawOne_, "drawOne");
    GuideRegister::registerAction(this, "onClickOut", [this] { onClickOut(); });
    GuideRegister::registerAction(this, "drawCard", [this](int kind, int count) {
        drawCard(static_cast<ShopModeData::Summon>(kind), count, [] {
            // The tutorial offers the draw again, and no button has opened the lock for it.
            shopModeData.canDrawCard = true;
            announce(GuideRegister::failedEvent);
        });
    });
}
