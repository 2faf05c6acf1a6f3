/*
 * Makes the tapped conversation the selected one, opens it through the handler and tells the other
 * buttons, which then check their own highlight.
 */
#include "src/app/views/Chat/ChatChooseIconNode.h"

#include "src/app/widgets/TypedText.h"
#include "src/display/Kit.h"

namespace {

constexpr char chatIconEvent[] = "chatIconEvent";

}  // namespace

void ChatChooseIconNode::init(const ChatTarget& target, Handler<const ChatTarget&> open) {
    showData_ = target;
    callFun_ = std::move(open);
    addButton(this, "btn_normalBlue.png", oneLine(target.friendName, 20, 140), {}, [this] { choose(); });
    selectSp_ = addSprite(this, "btn_normalYelloSelected.png");
    selected(false);
    listen(this, chatIconEvent, [this] { selected(isChosen()); });
    // Reads and sets the flag in one step, so later buttons don't open theirs. It stands last
    // because choose needs the handler, the highlight and the listener.
    if (!std::exchange(chatModeData.firstInChat, true)) choose();
}

void ChatChooseIconNode::choose() {
    // Must come before the announcement, as the listeners compare themselves with selectData.
    chatModeData.selectData = showData_;
    callFun_(showData_);
    announce(chatIconEvent, {});
}

bool ChatChooseIconNode::isChosen() const {
    return chatModeData.selectData.type == showData_.type &&
           chatModeData.selectData.friendId == showData_.friendId;
}
