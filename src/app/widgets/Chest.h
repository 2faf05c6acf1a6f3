#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class BoxLabel;
class UIButton;

// The pictures of a chest that is locked, that can be claimed and that is claimed, and the figure
// that glows on it while it can be claimed.
struct ChestLook {
    std::string pictures[3] = {"pve_boxClose.png", "pve_boxOpen.png", "pve_boxEmpty.png"};
    std::string glow = "res/commonNo/effect/publicEffect/yinxiangzi";
    std::string glowAnimation = "play";
    float glowScale = 1;
    float glowRotation = 0;
};

// A chest of rewards with a caption under it. It takes a tap in every state.
//
//     auto* chest = add<Chest>([row] { display.pushView<WheelBoxInfo>(row); });
//     chest->setCaption(row["times"].text() + " " + times);
//     chest->showState(static_cast<int>(wheelModeData.boxInfoById(row["id"].integer())));
class Chest : public Node {
public:
    explicit Chest(Handler<> open, ChestLook look = {});

    // 0 locked, 1 to be claimed, 2 claimed.
    void showState(int state);
    void setCaption(std::string_view text);
    // The same for all states, so the tutorial may keep it.
    UIButton* button() const { return button_; }

private:
    ChestLook look_;
    UIButton* button_;
    BoxLabel* caption_;
    NodeRef<Node> glow_;
};
