#pragma once

#include "src/common/Handler.h"
#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// One position of the team bar: a pet, a blinking mark where one could stand, or a lock with the
// level that opens it.
class GoBattleBg : public Node {
public:
    // The position counts from 1.
    explicit GoBattleBg(int position);

    // Null for an empty position.
    void setData(const Pet* pet);
    void setIcon(std::string_view code);
    void setQuality(const Value& quality);
    // Called with the position, if that is open.
    GoBattleBg& setClickHandler(Handler<int> onClick);
    GoBattleBg& setTouch(bool on);
    Size getSize() const { return size(); }

private:
    bool isOpen() const;
    std::string openingLevel() const;
    void onTouch(const TouchEvent& touch);

    int index_;
    Sprite* icon_;
    Sprite* iconQuality_;
    Label* lvLabel_;
    TouchArea* touch_;
    Handler<int> func_;
};

}  // namespace earlier
