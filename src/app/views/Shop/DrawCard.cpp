#include "src/app/views/Shop/DrawCard.h"

#include "src/app/widgets/PriceLine.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"

namespace {

constexpr Size cardSize{580, 280};
constexpr float turnSeconds = 0.1f;
constexpr float buttonReach = 160;
constexpr Color backTint{85, 85, 115};

PriceLine* addDrawPrice(Node* face, Vec2 place) {
    return addPrices(face, {}, place, {.scale = 0.7f, .fontSize = 26, .anchorX = 0.5f, .width = 200});
}

void showPrice(PriceLine* line, const ShopModeData::DrawPrice& price) {
    switch (price.kind) {
        case ShopModeData::DrawPrice::Free:
            return line->showText(0, text(Text::free));
        case ShopModeData::DrawPrice::CountedFree:
            return line->showText(0, captionOf(Text::freeTries) + std::to_string(price.amount));
        default:
            return line->show({price.item, price.amount});
    }
}

}  // namespace

DrawCard::DrawCard(ShopModeData::Summon kind, const std::string& name) : kind_(kind) {
    cover_ = addFace(name, COLOR_WHITE_PURE, [this] { onClickOut(); });
    addSprite9(cover_, "public_coinUnder", {220, 56}, {-150, -92});
    coverPrice_ = addDrawPrice(cover_, {-150, -92});

    back_ = addFace(name, backTint, [this] { onClickIn(); });
    back_->setScale(1, 0);
    addSprite9(back_, "public_bag", {540, 170}, {0, -38});
    addText(back_, text(Text::summon), 24, {0, -78}, 0.5f, COLOR_GRAYBROWN);
    tenPrice_ = addDrawPrice(back_, {-buttonReach, -2});
    onePrice_ = addDrawPrice(back_, {buttonReach, -2});
    addDrawButton(10, -buttonReach);
    drawOne_ = addDrawButton(1, buttonReach);
    updateData();
}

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
    return addButton(back_, once ? "btn_normalBlue.png" : "btn_normalYello.png",
                     text(once ? Text::once : Text::tenTimes), {x, -78}, [this, count] {
                         shopModeData.unlockDrawSoon();
                         drawCard(kind_, count);
                     });
}

void DrawCard::turn(Node* from, Node* to) {
    from->run(scaleTo(turnSeconds, 1, 0));
    to->run(scaleTo(turnSeconds, 1, 1));
}

void DrawCard::updateData() {
    showPrice(coverPrice_, shopModeData.drawPrice(kind_, 1));
    showPrice(onePrice_, shopModeData.drawPrice(kind_, 1));
    showPrice(tenPrice_, shopModeData.drawPrice(kind_, 10));
}

void DrawCard::drawCard(ShopModeData::Summon kind, int count, Handler<> failed) {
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
                [this](const Value& reply) { buySummonCB(reply); },
                [failed](Outcome outcome) {
                    if (outcome != Outcome::Success) failed();
                });
    }
    failed();
}

void DrawCard::buySummonCB(const Value& reply) {
    updateData();
    display.pushView<ShopDrawAnimationNode>({{"type", 1}, {"data", reply["awardList"]}});
}

ShopDiamondDrawNode::ShopDiamondDrawNode() : DrawCard(ShopModeData::DiamondSummon, "drawDiamond") {
    GuideRegister::registerBtn(this, "drawDiamond");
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
