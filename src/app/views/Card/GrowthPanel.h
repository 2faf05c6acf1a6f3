#pragma once

#include <memory>

#include "engine/scene/Node.h"
#include "src/data/Price.h"

class DOCardObject;

// A page of the window in which a hero grows. It lives as long as the window, is told whether its
// tab is the chosen one, and is drawn anew when the hero or the player's means have changed.
class GrowthPanel : public Node {
public:
    // A page that comes into view is drawn afresh, since another may have changed the hero.
    void isShow(bool on);

protected:
    explicit GrowthPanel(std::shared_ptr<DOCardObject> hero);

    // Redraws the page if it is on show.
    void onUpdata();
    virtual void redraw() = 0;
    // For pages that share a tab: whether it is this one's turn.
    virtual bool isDue() const { return true; }

    // The picture on which heroes stand, in the upper half of the page.
    void addStage();
    // A caption on a line across the page.
    static void addCaption(Node* parent, std::string_view caption, float y);
    // Says so with a tip when the player cannot pay.
    static bool canPay(const Prices& costs);

    static constexpr float feetY = 580;
    static constexpr float figureScale = 0.7f;
    static constexpr float buttonY = 205;

    const std::shared_ptr<DOCardObject> hero_;

private:
    bool chooseVisible_ = false;
};
