#pragma once

#include <array>

#include "engine/scene/Node.h"

namespace earlier {

class GoBattleBg;

// The team bar at the side of the older town: a button under which the five positions of the team
// slide out and back. A tap on an open position leads to the team's screen.
class FormatView : public Node {
public:
    FormatView();

    // Opens or closes it at once.
    void setState(bool open);
    // The button's click. The bar counts as open, or closed, once its first slot has arrived.
    void change() { open_ ? actionIn() : actionOut(); }
    void actionOut() { slide(true); }
    void actionIn() { slide(false); }
    bool isOpen() const { return open_; }
    void updateUI();

private:
    Vec2 placeOf(int position, bool open) const;
    void slide(bool open);
    void onClickHeadBg(int position);

    Node* bg_;
    Node* arrow_;
    std::array<GoBattleBg*, 5> headsBg_;
    bool open_ = false;
    bool moving_ = false;
};

}  // namespace earlier
