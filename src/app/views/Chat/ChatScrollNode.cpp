/*
 * Shows the messages of one conversation and keeps the reader's place when new ones arrive. A
 * change rebuilds the whole page in fill; the chat event switches stepping on, and fill switches
 * it off again.
 */
#include "src/app/views/Chat/ChatScrollNode.h"

#include <algorithm>

#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/display/Kit.h"
#include "src/enum/text/ChatText.h"

namespace {

constexpr float textWidth = 340;
constexpr float mostLines = 5;

// Hangs a message under that height of the page, and gives the height of its row. The player's own
// stand at the right.
float addMessage(Node* page, const ChatEntry& entry, float top) {
    ChatEntry::Sender sender = entry.sender();
    bool own = entry.isOwn();
    float x = own ? 445 : 105;
    float anchorX = own ? 1 : 0;
    addPlayerHead(page, {sender.spirit, sender.medal, ""}, {own ? 480.0f : 70.0f, top - 36}, 0.6f);
    addText(page, own ? text(Text::me) : oneLine(sender.roleName, 18, textWidth), 18, {x, top - 18}, anchorX,
            COLOR_QUALITY_A);

    Label* message = addText(page, oneLine(entry.msg, 22, textWidth * mostLines), 22, {x, top - 32});
    message->setAnchor(anchorX, 1);
    // Short messages get no box, so the player's own stay flush with the right edge.
    if (message->size().width > textWidth) message->setBox(textWidth);
    // A one-line message takes at least 32 + 44 = 76, which leaves room for the head.
    return std::max(message->size().height, 32.0f) + 44;
}

}  // namespace

ChatScrollNode::ChatScrollNode(Size size) {
    setSize(size);
    listen(this, ChatModeData::chatListEvent, [this] { setStepping(true); });
}

void ChatScrollNode::setData(const ChatTarget& target) {
    showData_ = target;
    // Makes fill skip the comparison with the old messages and start at the newest.
    window_ = nullptr;
    fill();
}

void ChatScrollNode::fill() {
    setStepping(false);
    if (!showData_) return;
    const std::span<const ChatEntry> messages = chatModeData.shownMessages(*showData_);
    // What has arrived belongs to another conversation.
    if (window_ && std::ranges::equal(messages, shown_)) return;

    const float scrolledBack = window_ ? -window_->offset().y : 0;
    removeAllChildren();
    window_ = add<ScrollView>(size());
    window_->setInertia(false);
    auto* page = window_->add<Node>();
    float height = 0;
    float added = 0;  // of that, below the message that was the last
    for (const ChatEntry& entry : messages) {
        const float row = addMessage(page, entry, -height);
        height += row;
        // Starts again from 0 at the old last message: if a, b, c becomes b, c, d, e, the rows of
        // d and e are counted.
        added = !shown_.empty() && entry == shown_.back() ? 0 : added + row;
    }
    window_->setContentHeight(height);
    // The rows hang down from 0, so the page is raised by the full height.
    page->setPosition(0, window_->contentSize().height);
    // A reader 100 back, with two new rows of 76, is put at -252 and sees the same messages. One
    // at the foot stays there.
    window_->setOffset({0, scrolledBack > 0 ? -scrolledBack - added : 0});
    shown_.assign(messages.begin(), messages.end());
}
