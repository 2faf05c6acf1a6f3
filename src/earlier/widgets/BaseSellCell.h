#pragma once

#include <array>
#include <optional>

#include "src/earlier/platform/PushButton.h"

namespace earlier {

// A cell of a list of things to sell: an icon button that tells a tap from a drag, a mark for the
// selection, and the labels and stars that a derived cell fills.
class BaseSellCell : public Node {
public:
    BaseSellCell();

    // Set when the icon is pressed; the owner clears it.
    bool getBtnIconPressed() const { return btnIconPressed_; }
    void setBtnIconPressed(bool pressed) { btnIconPressed_ = pressed; }
    // Sets the selection, or without a flag toggles it with a click. Gives the index and the result.
    std::pair<int, bool> updSelect(std::optional<bool> selected = {});

    int _index = 0;  // set by the owner

protected:
    virtual void btnIconClick() {}

    Node* node_;
    Sprite* icon_;
    Sprite* iconBg_;
    PushButton* btnIcon_;
    Label* name_;
    Node* selPic_;
    Label* grdLv_;
    Node* grdImg_;
    Label* ehGrdLevel_;
    Label* holyGrd_;
    Label* level_;
    Label* lblGrade_;
    Label* lblDesc_;
    Label* price_;
    Node* starPanel_;
    std::array<Node*, 5> stars_;

private:
    void listener(const TouchEvent& touch);

    bool btnIconPressed_ = false;
    bool isMoving_ = false;
};

}  // namespace earlier
