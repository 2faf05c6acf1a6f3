#pragma once

#include "src/display/View.h"

class ScrollCellTable;

// The stages of an activity chapter, which share their daily fights. A tap on a row fights its
// stage; those won with three stars have a button that sweeps them.
class FBActiveChooseNode : public View {
public:
    explicit FBActiveChooseNode(const ViewData& chapterId);

private:
    void fillRow(Node* cell, const Value& stage);
    bool mayStart(const Value& stage) const;
    void sweep(const Value& stage);

    std::int64_t activeId_;
    ScrollCellTable* stages_ = nullptr;
};
