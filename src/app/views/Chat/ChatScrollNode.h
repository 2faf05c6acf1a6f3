#pragma once

#include <optional>

#include "engine/scene/Node.h"
#include "src/data/social/ChatModeData.h"

// The newest messages of a conversation, the last at the bottom and in view. However many arrive in
// a frame, the rows are made once.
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
};
