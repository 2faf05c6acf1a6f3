#pragma once

#include <cstdint>

#include "src/display/View.h"

// A short conversation from the table "story", line by line. A tap anywhere, or three seconds,
// bring the next line; taps also reach what lies beneath. After the last line it calls its
// handler and goes. Removed before that, it calls nothing.
//
//     addChild(display.makeView<BattleTalkNode>({{"talkId", story}, {"callFun", [this] { goOn(); }}}));
class BattleTalkNode : public View {
public:
    explicit BattleTalkNode(const ViewData& data);

private:
    void onEnter() override { addTalkNode(firstId_); }
    // Shows a line, or ends when there is none of that id.
    void addTalkNode(std::int64_t talkId);

    std::int64_t firstId_;
    std::int64_t nextId_ = 0;
    std::int64_t touched_ = 0;  // the next line when the touch began
    ViewData::Callback callFun_;
    NodeRef<Node> nowTalkNode_;
    bool isTalkMoveOver_ = false;
};
