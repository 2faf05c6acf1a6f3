/*
 * Lays out a message list, a typing line and the conversation buttons, and routes what is typed to
 * the conversation that is open. A press on a conversation button goes through setChatList, which
 * records the target both here and in chatModeData before handing it to the message list. send
 * reads the recorded target to choose between a friend message and a world message. The entry is
 * not emptied at the press but later, when the model's event reports the outcome.
 */
#include "src/app/views/Chat/ChatView.h"

#include "engine/scene/TextEntry.h"
#include "src/app/views/Chat/ChatChooseIconNode.h"
#include "src/app/views/Chat/ChatScrollNode.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ChatText.h"

namespace {

constexpr std::size_t longestMessage = 35;
constexpr float left = 45;
// Of the conversations' buttons.
constexpr Size pitch{185, 66};

}  // namespace

ChatView::ChatView() {
    addBoard(this, {620, 890});
    addSprite9(this, "public_twoFrame.png", {570, 505}, {Display::cx, 744});
    // The header gives messages_ and input_ no initial value, so both are set here before a
    // conversation button can be pressed.
    messages_ = addPlaced(this, std::make_unique<ChatScrollNode>(Size{550, 485}), {left, 502});
    addInput();
    addConversations();
}

void ChatView::onExit() {
    chatModeData.firstInChat = false;
}

void ChatView::addInput() {
    constexpr Vec2 middle{252, 453};
    addSprite9(this, "commonNo/login/login_text_bg.png", {434, 57}, middle);
    input_ = add<TextEntry>(Size{400, 44}, 20.0f, UILabel::gameFont);
    input_->setAnchor(0.5f, 0.5f);
    input_->setPosition(middle);
    input_->setMaxLength(longestMessage);
    input_->setColor(COLOR_GREEN);
    addButton(this, "btn_slightBlue.png", "send", {543, middle.y}, [this] { send(); });
    // What reaches nobody stays in the entry, as does what was typed since.
    listen(this, ChatModeData::chatListEvent, [this](const EventA3& stored) {
        // With "hi" sent and "hi there" now in the entry, the two differ and the entry is left
        // alone.
        if (stored.data.boolean() && input_->text() == sent_) input_->setText("");
    });
}

void ChatView::addConversations() {
    addText(this, text(Text::chatChannels), 20, {left + 10, 403}, 0, COLOR_GRAYBROWN);
    addConversation(this, {ClintEnum::chatWorldMyChannel, text(Text::worldChannel), {}, {}},
                    {left + 90, 357});
    addText(this, text(Text::chatFriends), 20, {left + 10, 308}, 0, COLOR_GRAYBROWN);

    auto fill = [this](Node* cell, const std::vector<FriendRecord>& friends) {
        // Buttons are placed at 90, 275 and 460, so a row of three fits the list's width of 550.
        float x = 90;
        for (const FriendRecord& one : friends) {
            addConversation(cell, {ClintEnum::chatFriend, one.roleName, one.roleId, one.friendId}, {x, 0});
            x += pitch.width;
        }
    };
    addList(this, {left, 160, 550, 2 * pitch.height}, pitch.height, inRows(friendModeData.friendData.hots, 3),
            fill);
}

void ChatView::addConversation(Node* parent, const ChatTarget& target, Vec2 place) {
    auto* button = addPlaced(parent, std::make_unique<ChatChooseIconNode>(), place);
    button->init(target, makeA3Handler(this, &ChatView::setChatList));
}

void ChatView::setChatList(const ChatTarget& target) {
    nowData_ = chatModeData.curChatFriend = target;
    messages_->setData(target);
}

void ChatView::send() {
    std::string message = input_->text();
    if (message.empty()) return display.showTip(text(Text::forbiddenWords));
    // nowData_ stays empty until setChatList has run for the first time.
    if (!nowData_) return display.showTip("choose friend");
    // Recorded before the message goes out, so the handler of chatListEvent already finds it;
    // while isSend is false the former value stays.
    if (chatModeData.isSend) sent_ = message;
    if (nowData_->type == ClintEnum::chatFriend)
        chatModeData.sendMsgByFriend(nowData_->friendLongId, message);
    else
        chatModeData.sendMsgByWorld(message);
}
