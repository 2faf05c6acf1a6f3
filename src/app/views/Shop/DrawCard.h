#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/data/shop/ShopModeData.h"

class UIButton;

// The card of one summon, around its place. The cover tells what one draw costs; a tap turns it to
// its back, which has the buttons for ten draws and for one.
class DrawCard : public Node {
public:
    void onClickOut() { turn(cover_, back_); }
    void onClickIn() { turn(back_, cover_); }
    void drawCard(ShopModeData::Summon kind, int count, Handler<> failed = {});

protected:
    // The name ends those of the card's pictures.
    DrawCard(ShopModeData::Summon kind, const std::string& name);

    UIButton* drawOne_;

private:
    Node* addFace(const std::string& name, Color tint, Handler<> tapped);
    UIButton* addDrawButton(int count, float x);
    static void turn(Node* from, Node* to);

    ShopModeData::Summon kind_;
    Node* cover_;
    Node* back_;
};

// The summon for common tickets. It takes no gold, whatever its name says.
struct ShopGoldDrawNode : DrawCard {
    ShopGoldDrawNode() : DrawCard(ShopModeData::TicketSummon, "drawGold") {}
};

// The summon for diamonds or their tickets, on which the tutorial shows how to draw.
struct ShopDiamondDrawNode : DrawCard {
    ShopDiamondDrawNode();
};
