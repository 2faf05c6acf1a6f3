/*
 * Registers ChatView, the one view of the chat.
 */
#include "src/app/views/Chat/ChatView.h"

void registerChatViews() {
    registerViews<ChatView>();
}
