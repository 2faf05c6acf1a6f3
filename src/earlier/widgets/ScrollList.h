#pragma once

#include <functional>
#include <vector>

#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// A vertical list of equal cells that slide in when it is built. It is dragged and flung, resists
// beyond its ends, and hides the cells that are out of sight while it moves. Cells count from 1, and
// each hangs down from its origin. The offset is 0 at the first cell and grows towards later ones.
class ScrollList : public Node {
public:
    struct Options {
        Size size{640, 690};
        bool noClip = false;
        Size cellSize{620, 210};
        std::function<int()> numberOfCells;
        std::function<std::unique_ptr<Node>(int cell)> createCell;
    };

    explicit ScrollList(Options options);

    // Builds all cells anew.
    void init();
    void checkVisible(bool animate = false);
    // The cell of that number, which is made if it is not there.
    Node* createCell(int number, bool animate = false);
    ScrollList& setTouch(bool on);
    void setBounceable(bool bounce) { bounces_ = bounce; }

    void reset() { setCellIndex(1); }
    // Puts the cell at the top at once, even when that leaves room below the last.
    void setCellIndex(int number);
    Vec2 getContentOffset() const { return container_->position(); }
    static Vec2 minContainerOffset() { return {}; }
    // Its y is below 0 when the cells do not fill the view.
    Vec2 maxContainerOffset() const;
    bool isMoving() const { return isMoving_; }

    // Hides a node and, after the delay, shows it and slides it to its place.
    static void showMc(Node* node, float delay, Vec2 place);

private:
    void step(double) override;
    int cellCount() const { return static_cast<int>(cells_.size()); }
    Vec2 placeOf(int number) const;
    Node* makeCell(int number, Vec2 position);
    void onTouch(const TouchEvent& touch);
    void onTouchBegan();
    void onTouchMoved(float way);
    void onTouchEnded(float speed);
    void moveFinish();
    void stand();

    Options options_;
    Node* container_;
    TouchArea* capture_;
    TouchArea* shield_;
    std::vector<NodeRef<Node>> cells_;
    int curShowIndex_ = 0;
    bool bounces_ = true;
    bool isMoving_ = false;
    bool movedFast_ = false;  // so that the list may be flung
    bool dragged_ = false;
};

}  // namespace earlier
