#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Node.h"
#include "src/data/social/ChatModeData.h"

class ScrollView;

// The newest messages of a conversation, the last at the bottom and in view; whoever has scrolled back
// stays with what he reads. However many arrive in a frame, the rows are made once.
class ChatScrollNode : public Node {
public:
    explicit ChatScrollNode(Size size);

    void setData(const ChatTarget& target);

protected:
    // Runs only in a frame in which something has arrived.
    void step(double) override { fill(); }

private:
    void fill();

    std::optional<ChatTarget> showData_;
    std::vector<ChatEntry> shown_;
    ScrollView* window_ = nullptr;
};
