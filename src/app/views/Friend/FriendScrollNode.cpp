/*
 * Fills one scrolling list with either friends or applicants, or puts a line of text in its place
 * when there are none. show() draws what both kinds of row share and calls the member function
 * kept in controls_ for the buttons, so that pointer also tells which kind is on show. Friends are
 * read from friendModeData and drawn again when it changes; applicants come with a reply and are
 * drawn by showApplicants().
 */
#include "src/app/views/Friend/FriendScrollNode.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/RoleKey.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/FriendText.h"

namespace {

constexpr Size row{570, 124};
constexpr float textLeft = 128;
constexpr float lowerLine = -22;
constexpr Vec2 leftButton{370, lowerLine};
constexpr Vec2 rightButton{492, lowerLine};

}  // namespace

FriendScrollNode::FriendScrollNode() {
    follow(
        this,
        [] {
            // The friends alone would not do: the gift buttons of a row can change while the list
            // of friends stays the same.
            const FriendBlock& held = friendModeData.friendData;
            return std::tuple(held.hots, held.mpSend, held.mpRecv);
        },
        [this] {
            // Before the first showing controls_ is null and nothing is drawn; while applicants
            // are on show, a change among the friends must not replace them.
            if (controls_ == &FriendScrollNode::addGifts) showFriends();
        });
}

void FriendScrollNode::showFriends() {
    show(friendModeData.friendData.hots, &FriendScrollNode::addGifts);
}

void FriendScrollNode::showApplicants(const Value& data) {
    show(FriendRecord::listOf(data["hots"]), &FriendScrollNode::addAnswers);
}

void FriendScrollNode::show(const Array<FriendRecord>& players, Controls addControls) {
    // The same kind of list stays scrolled as it was; the other begins at its top.
    if (std::exchange(controls_, addControls) != addControls && list_)
        std::exchange(list_, nullptr)->remove();
    auto fill = [this, addControls](Node* cell, const FriendRecord& player) {
        addRowPlate(cell, row);
        addPlayerHead(cell, {player.spirit, player.medal, player.friendId}, {68, 0}, 0.9f);
        addText(cell, oneLine(player.roleName, 22, 320) + " Lv." + std::to_string(player.level), 22,
                {textLeft, 26}, 0, COLOR_GRAYBROWN);
        (this->*addControls)(cell, player);
    };
    if (nobody_) std::exchange(nobody_, nullptr)->remove();
    if (!players.empty()) {
        // list_ is null here at the first showing and after a change of kind; otherwise the old
        // list is handed over for its scroll position.
        list_ = addList(this, {35, 238, row.width, 687}, row.height, players, fill)->replace(list_);
        return;
    }
    if (list_) std::exchange(list_, nullptr)->remove();
    const int why = addControls == &FriendScrollNode::addGifts ? Text::noFriendsYet : Text::noFriendRequests;
    nobody_ = addBoxText(this, text(why), 24, {60, 540, 520, 120}, Align::Center);
}

void FriendScrollNode::addGifts(Node* cell, const FriendRecord& player) {
    // A friend without a time difference gets no such line. The box reaches from -37 to -7, so its
    // middle is level with the buttons at -22.
    if (player.timeDiff)
        addBoxText(cell, LuaUtil::formatDiffTime(*player.timeDiff), 20, {textLeft, lowerLine - 15, 175, 30},
                   Align::Left, COLOR_QUALITY_A);
    std::string account = LuaUtil::getUUID(player.friendId);
    // The two tests are independent, so a row can have both buttons, one or none.
    if (friendModeData.getFriendIsRevMp(player.friendId))
        addButton(cell, "btn_smallBlue.png", text(Text::claim), leftButton, [this, account] {
            // This command takes an array of accounts, hence the list of one.
            exchangeGift("recvMp", {{"friendArr", Value::list({account})}}, Text::energyReceived);
        });
    if (!friendModeData.getFriendIsMp(player.friendId))
        addButton(cell, "btn_smallYello.png", text(Text::sendEnergy), rightButton, [this, account] {
            exchangeGift("sendMP", {{"friendID", account}}, Text::energySent);
        });
}

void FriendScrollNode::exchangeGift(const char* command, Record fields, int tip) {
    // Only the tip is shown here; the rows are drawn again through the constructor's follow() once
    // the friends' data changes.
    request(this, command, std::move(fields), [tip] { display.showTip(text(tip)); });
}

void FriendScrollNode::addAnswers(Node* cell, const FriendRecord& player) {
    const Record applicant{{"targetID", LuaUtil::getUUID(player.friendId)}};
    addButton(cell, "btn_smallRed.png", text(Text::decline), leftButton, [this, applicant] {
        // FriendView listens for this event and queries its tab again, which brings a new list.
        request(this, "fefuseAskFor", applicant, [] { announce(FriendModeData::evnetFefuseAskFor); });
    });
    addButton(cell, "btn_smallBlue.png", text(Text::accept), rightButton, [applicant, player] {
        // The callback holds copies and not this node, so it does not depend on the list still
        // being there when the reply comes.
        request(nullptr, "agreeAskFor", applicant, [player] {
            // The chat and the profiles must know him at once.
            friendModeData.takeFriend(player);
            announce(FriendModeData::evnetFefuseAskFor);
        });
    });
}
