#pragma once

#include "src/display/View.h"

struct KorvanHelper;

// The players who can be hired against the staged boss, the cheapest first. It is opened with the
// server's list of them.
class StrongestKorvanChooseHelperNode : public View {
public:
    explicit StrongestKorvanChooseHelperNode(const ViewData& waiyuanList);

private:
    void fillRow(Node* cell, const KorvanHelper& helper);
    void choose(const KorvanHelper& helper);
    void cancel();
};
