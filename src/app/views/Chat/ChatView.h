#pragma once

#include <optional>
#include <string>

#include "src/data/social/ChatModeData.h"
#include "src/display/View.h"

class ChatScrollNode;
class TextEntry;

// The chat: the messages of the open conversation, the line to type in, and a button for the world
// channel and for each friend. It always opens on the world channel.
class ChatView : public View {
public:
    ChatView();

    // Opens a conversation.
    void setChatList(const ChatTarget& target);

protected:
    void onExit() override;

private:
    void addInput();
    void addConversations();
    void addConversation(Node* parent, const ChatTarget& target, Vec2 place);
    void send();

    std::optional<ChatTarget> nowData_;  // the open conversation
    std::string sent_;                   // the last message that was sent
    ChatScrollNode* messages_;
    TextEntry* input_;
};
