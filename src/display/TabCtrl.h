#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

class Sprite;
class TouchPanel;

// A row of tabs. The screen's handler is asked at every tap and may refuse the change: by
// answering false it can fetch the page first and call setId() when the reply is there.
//
//     tabs_ = add<TabCtrl>(Vec2{150, 0});
//     tabs_->setPosition(120, 900);
//     tabs_->setList("btn_tabLight.png", "btn_tabDark.png", {text(Text::allServers), text(Text::myServers)},
//                    [this](int id) { showPage(id); return true; });
//
// setList() shows tab 0 and asks the handler for it, whose answer does not count then.
class TabCtrl : public Node {
public:
    struct Tab {
        TouchPanel* panel;     // for badges, and as a target of the tutorial
        Sprite* normalNode;    // shown while the tab is chosen
        Sprite* disabledNode;  // and while it is not
    };

    // The way from one tab to the next.
    explicit TabCtrl(Vec2 step) : step_(step) {}

    void setList(std::string_view selected, std::string_view unselected,
                 const std::vector<std::string>& captions, std::function<bool(int)> handler,
                 float letterSpacing = 0);

    // The current tab, counted from 0.
    int choose() const { return choose_; }
    // Asks the handler and shows the tab if it agrees; a tap does this.
    void changeId(int id);
    // Shows the tab without asking.
    void setId(int id);

    const std::vector<Tab>& tabAry() const { return tabAry_; }
    void setSwallowTouches(bool on);

private:
    Vec2 step_;
    std::vector<Tab> tabAry_;
    std::function<bool(int)> luaFunction_;
    int choose_ = 0;
    bool isInit_ = true;
};
