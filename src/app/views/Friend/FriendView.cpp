/*
 * Builds the friends' screen and decides when its lists are fetched. A tap on a tab leads to
 * choose(), which asks the server, fills the one FriendScrollNode from the reply or the updated
 * data, and only then highlights the tab. The buttons for everybody's gifts and an answered
 * application lead back to choose() too. The count, the visibility of those buttons and the red
 * dots take their state from friendModeData instead.
 */
#include "src/app/views/Friend/FriendView.h"

#include "src/app/views/Friend/FriendAddNode.h"
#include "src/app/views/Friend/FriendRecommedNode.h"
#include "src/app/views/Friend/FriendScrollNode.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/FriendText.h"

// On the tabs: a gift is waiting; an application is.
struct FriendListRed : RedDotNode {
    FriendListRed() : RedDotNode([] { return friendModeData.canGetEnergy(); }) {}
};
struct FriendAppliRed : RedDotNode {
    FriendAppliRed() : RedDotNode([] { return friendModeData.canGetApplic(); }) {}
};

FriendView::FriendView() {
    addBoard(this, {620, 890}, text(Text::friends));
    addButtons();
    Label* count = addText(this, {}, 22, {595, 955}, 1);
    follow(
        this, [] { return friendModeData.friendNum(); },
        [count](int friends) {
            count->setText(captionOf(Text::friends) + std::to_string(friends) + "/" +
                           std::to_string(systemNumber(SystemRow::friendLimit)));
        });
    friendScrollNode_ = add<FriendScrollNode>();
    tabCtrl_ =
        addTabs(this, {95, 958}, {text(Text::friends), text(Text::friendRequests)}, [this](int chosen) {
            choose(chosen);
            // False leaves the highlight to choose(), which sets it with setId() when the reply is
            // there.
            return false;
        });
    tabCtrl_->tabAry()[Friends].panel->addAt<FriendListRed>(2)->putOnCorner();
    tabCtrl_->tabAry()[Applications].panel->addAt<FriendAppliRed>(2)->putOnCorner();
    // Fetches the tab chosen last, which need not be the applications: the player may have moved
    // on before the answer was confirmed.
    listen(this, FriendModeData::evnetFefuseAskFor, [this] { choose(tab_); });
}

void FriendView::addButtons() {
    constexpr float y = 195;
    Node* sendAll = addButton(this, "btn_slightYello.png", text(Text::sendAll), {104, y},
                              [this] { giftAll("onekeysendMP"); });
    Node* receiveAll = addButton(this, "btn_slightGreen.png", text(Text::claimAll), {248, y},
                                 [this] { giftAll("onekeyRecvMP"); });
    addButton(this, "btn_slightBlue.png", text(Text::addFriendButton), {392, y},
              [] { display.pushView<FriendAddNode>(); });
    addButton(this, "btn_slightBlue.png", text(Text::suggestedFriends), {536, y}, [this] {
        request(this, "getRecommend", {},
                [](const Value& reply) { display.pushView<FriendRecommedNode>(reply); });
    });
    // Both values are followed as a pair, so a change in either sets both buttons.
    follow(
        this, [] { return std::pair(friendModeData.getFriendIsSendMp(), friendModeData.mpNum()); },
        [sendAll, receiveAll](const std::pair<bool, int>& gifts) {
            sendAll->setVisible(!gifts.first);
            receiveAll->setVisible(gifts.second > 0);
        });
}

void FriendView::choose(int chosen) {
    // Kept before the reply comes, so that an event in the meantime already fetches the new
    // choice.
    tab_ = chosen;
    request(this, chosen == Friends ? "queryFriend" : "queryAskDB", {}, [this, chosen](const Value& reply) {
        // The friends' rows are read from friendModeData, so this reply is not passed on; the
        // applicants are taken from theirs.
        if (chosen == Friends)
            friendScrollNode_->showFriends();
        else
            friendScrollNode_->showApplicants(reply["data"]);
        tabCtrl_->setId(chosen);
    });
}

// The replies to these commands do not say what has become of the gifts.
void FriendView::giftAll(const char* command) {
    // Leads to the friends' tab even if the button was pressed over the applications.
    request(this, command, {}, [this] { choose(Friends); });
}
