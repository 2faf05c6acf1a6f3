/*
 * Places two buttons from one picture on either side of the node's origin and passes a tap on as
 * -1 or 1. addPageArrows makes the node and sets its place; show then decides which of the two can
 * be seen.
 */
#include "src/app/widgets/PageArrows.h"

#include "src/display/UIButton.h"

PageArrows::PageArrows(float reach, Handler<int> turn, float scale) {
    auto arrow = [&](int way, const char* name) {
        // The direction also gives the place: with a reach of 270 the arrows stand at -270 and
        // 270. Each tap handler holds its own copy of turn, so it doesn't depend on the
        // constructor's arguments.
        UIButton* button = addButton(this, "res/common/uiPve/pve_arrow.png", {},
                                     {reach * static_cast<float>(way), 0}, [turn, way] { turn(way); });
        button->setName(name);
        button->setScale(scale);
        // The left arrow is the same picture mirrored.
        button->setFlipped(way < 0);
        return button;
    };
    previous_ = arrow(-1, "previous");
    next_ = arrow(1, "next");
}

void PageArrows::show(bool previous, bool next) {
    previous_->setVisible(previous);
    next_->setVisible(next);
}

PageArrows* addPageArrows(Node* parent, Vec2 middle, float reach, Handler<int> turn, float scale) {
    auto* arrows = parent->add<PageArrows>(reach, std::move(turn), scale);
    arrows->setPosition(middle);
    return arrows;
}
