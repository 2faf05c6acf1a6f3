#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/data/social/ChatModeData.h"

// The button of a conversation, highlighted while that is open. The first that is made on the chat's
// screen opens its own.
class ChatChooseIconNode : public Node {
public:
    void init(const ChatTarget& target, Handler<const ChatTarget&> open);
    void selected(bool on) { selectSp_->setVisible(on); }

private:
    void choose();
    bool isChosen() const;

    ChatTarget showData_;
    Handler<const ChatTarget&> callFun_;
    Node* selectSp_ = nullptr;
};
