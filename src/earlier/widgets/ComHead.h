#pragma once

#include <string>

#include "src/common/Handler.h"
#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

class AtlasLabel;

// A pet's large card, around the node's origin: its picture, quality, power, values and name.
class ComHead : public Node {
public:
    explicit ComHead(const Pet& pet, float scale = 1, bool noTouch = false, bool grey = false);

    void setCard(const Pet& pet, bool grey = false);
    void grayCard() { setShade(Shade::Grey); }
    // "15w" above 100000, "15k" above 10000.
    static std::string formatNum(const Value& number);
    Label* addLabel(std::string_view text = "20k", Vec2 position = {}, float fontSize = 20);
    // Called with 1 for a swipe to the right, -1 for one to the left, and 0 for a tap.
    void onTouchListener(Handler<int> listener) { listener_ = std::move(listener); }

private:
    void setShade(Shade shade);
    void onTouch(const TouchEvent& touch);

    Sprite* bg_;
    Sprite* icon_;
    Sprite* frame_;
    Sprite* quality_;
    AtlasLabel* power_;
    Label* attack_;
    Label* hp_;
    Label* defence_;
    Label* name_;
    Handler<int> listener_;
    int direction_ = 0;
};

}  // namespace earlier
