/*
 * Builds the town's bottom bar and keeps its buttons, red points, chat button and broadcast strip
 * up to date. The constructor makes the parts; onEnter and onExit connect them to the guide, the
 * chat manager and the chat events, and take them off again. Chat events refresh the red point,
 * open a whisper or start the ticker. The ticker then feeds itself: showMessage runs one text
 * across and calls showNextMessage at its end, until the chat manager has no more.
 */
#include "src/earlier/screens/town/BtmView.h"

#include "engine/scene/ClipNode.h"
#include "src/earlier/outside/FeatureManagers.h"
#include "src/earlier/outside/SdkManager.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/outside/TownManagers.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/guide/GuideManager.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/RichLabel.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr Size stripSize{500, 71};
// Distance per second: showMessage divides the way of a text by it to get the duration.
constexpr float tickerSpeed = 100;
constexpr int broadcastType = 10;

// The one that the chat manager has. A bar may still be sliding out when the next has come.
NodeRef<Node> chatButtonInUse;

}  // namespace

BtmView::BtmView() {
    Node* layout = lazy::initCCSNodeWithJson(this, "ccs/btm.json");
    layout->setAnchor(0.5f, 0);
    layout->setPosition(screenCentre.x, 0);
    for (int system : g_systemModelManager->BtmBtnInfo) addFeature(layout, system);
    updateRedPoint();
    if (g_sdkManager->openChat) createChatButton();
    createBroadcastView();
}

void BtmView::addFeature(Node* layout, int system) {
    // Counted before the new entry is stored, so the first system gets btn_1, redPoint_1 and the
    // guide name views.BtmView.btn1. The layout's numbering therefore has to follow the order of
    // BtmBtnInfo.
    const std::string number = std::to_string(features_.size() + 1);
    auto* button = layoutPart<PushButton>(layout, "btn_" + number);
    lazy::scaleBtn(button, 0.9f);
    // The handler captures the system number and not the bar, so the step may still run after the
    // bar has been removed.
    button->onButtonClicked([system] {
        // The change of view clears the tips layer, on which the next step may show something at once.
        g_guideManager->nextStepAfter([system] { onClick(system); });
    });
    features_.push_back(
        {system, "views.BtmView.btn" + number, button, layoutPart(layout, "redPoint_" + number)});
    g_guideManager->registerTarget(features_.back().guideName, button);
}

// Registers the targets anew, because onExit takes them away and the constructor won't run again
// for a bar that comes back.
void BtmView::onEnter() {
    for (const Feature& feature : features_)
        g_guideManager->registerTarget(feature.guideName, feature.button);
    if (chatButton_) g_chatManager->setChatButton(chatButtonInUse = chatButton_);
    handlers_ = {g_gameContext->addEvt(CHAT_MSG::WHISPER, this, &BtmView::onChatWhisperClicked),
                 g_gameContext->addEvt(CHAT_MSG::MESSAGE, this, &BtmView::onMessage),
                 g_gameContext->addEvt(CHAT_MSG::READ_STATUS, this, &BtmView::onReadStauts)};
}

void BtmView::onExit() {
    for (const Feature& feature : features_) g_guideManager->unregister(feature.guideName, feature.button);
    // When a new bar enters while this one slides out, chatButtonInUse already points to the new
    // button. Clearing the manager's button then would take away the new one.
    if (chatButton_ && chatButton_ == chatButtonInUse.get()) g_chatManager->setChatButton(nullptr);
    // The list is emptied as it is walked, so each handle is removed once and a later onEnter
    // starts afresh.
    for (const std::string& handle : std::exchange(handlers_, {})) g_gameContext->removeEvt(handle);
}

void BtmView::onClick(int system) {
    g_sceneManager->changeViewBySysID(system, Record{{"from", "btm"}});
    if (system != SceneSwitcher::mainView) g_sceneManager->cityPosY = 10000;
}

BtmView* BtmView::moveType(std::string_view move) {
    constexpr Vec2 below{0, -120};
    if (move == "hide") remove();
    if (move != "in" && move != "out") return this;
    // Stopping a slide that is under way also drops its removeSelf, so an "in" that follows an
    // unfinished "out" keeps the bar alive.
    stopAllActions();
    setPosition(move == "in" ? below : Vec2());
    run(move == "in" ? moveTo(0.5f, {}, Easing::BackOut)
                     : sequence(moveTo(0.5f, below, Easing::BackIn), removeSelf()));
    return this;
}

void BtmView::updateRedPoint(std::optional<int> system) {
    for (const Feature& feature : features_) {
        if (!system || system == feature.system)
            feature.redPoint->setVisible(g_systemModelManager->isRedPoint(feature.system));
    }
}

void BtmView::createChatButton() {
    constexpr Vec2 wayIn{200, 0};
    chatButton_ = addImage(this, "ui/chat/chat_button.png", {}, 1);
    // The button starts 200 to the left of its place and comes in by the same distance after 0.3
    // seconds.
    chatButton_->setPosition(Vec2{10 + ADPAT_OFFSET_X, 280} + centreOf(*chatButton_) - wayIn);
    chatButton_->run(sequence(wait(0.3f), moveBy(0.2f, wayIn)));
    listenToTouches(chatButton_, [this](const TouchEvent& touch) { onChatButtonTouch(touch); });
    chatRedPoint_ = lazy::addRedPoint(chatButton_, {90, 90}, 10);
    updateChatRedPoint();
}

void BtmView::onChatButtonTouch(const TouchEvent& touch) {
    const Vec2 finger = ownPoint(touch.position);
    if (touch.phase == TouchEvent::Began) {
        // Remembers where the button was gripped, so that it doesn't jump to the finger. Gripped
        // at 130 with its position at 100, the difference is 30, and a finger at 200 puts it at
        // 170.
        buttonToFinger_ = finger - chatButton_->position();
        chatButton_->setScale(1.1f);
    } else if (touch.phase == TouchEvent::Moved) {
        // Half the button's size plus the side offset, which keeps the whole button on the screen
        // while it is dragged.
        const Vec2 margin = centreOf(*chatButton_) + Vec2{ADPAT_OFFSET_X, 0};
        chatButton_->setPosition(
            std::clamp(finger.x - buttonToFinger_.x, margin.x, screenSize.width - margin.x),
            std::clamp(finger.y - buttonToFinger_.y, margin.y, screenSize.height - margin.y));
    } else {
        chatButton_->setScale(1);
        // A drag of more than 10 is no click, and a touch that ends in another way than Ended just
        // restores the size.
        if (touch.phase == TouchEvent::Ended && touch.stayedWithin(10)) onChatClicked();
    }
}

void BtmView::onChatClicked() {
    g_tipManager->showChatDialog();
}

void BtmView::updateChatRedPoint() {
    if (chatRedPoint_) chatRedPoint_->setVisible(g_chatManager->isMsgUnread());
}

void BtmView::onChatWhisperClicked(const Context::Event& event) {
    const Node* layer = g_tipManager->getTipsByName("chat_whisper_layer");
    // With no whisper layer open the event's data goes to the chat dialog; otherwise the open
    // whisper takes it over.
    if (!layer) return g_tipManager->showChatDialog(event.data);
    if (auto* whisper = dynamic_cast<ChatWhisper*>(childNamed(layer, "chat_whisper")))
        whisper->showChatWhisper(event.data);
}

void BtmView::onMessage(const Context::Event& event) {
    updateChatRedPoint();
    // While a text is running a new broadcast is not started here; showNextMessage asks the
    // manager for it when the strip is free.
    if (event.data["msgType"].integer() == broadcastType && !tickerRuns_) showNextMessage();
}

void BtmView::createBroadcastView() {
    broadcastView_ = place(this, newScale9Sprite("ui/public/public_119.png", stripSize),
                           {screenCentre.x, screenSize.height - 300}, 1);
    richLabel_ = broadcastView_->add<ClipNode>(stripSize)->add<RichLabel>(
        RichLabel::Options{.text = " ", .fontSize = 32});
    showNextMessage();
}

void BtmView::showNextMessage() {
    const Value next = g_chatManager->getNextBroadcastMsg();
    if (next.present()) return showMessage(next);
    // Lets the next broadcast event start the ticker again.
    tickerRuns_ = false;
    broadcastView_->setVisible(false);
}

void BtmView::showMessage(const Value& broadcast) {
    tickerRuns_ = true;
    // Decided once for each message. In other views the text runs unseen, so the waiting ones are
    // still used up in order.
    broadcastView_->setVisible(g_sceneManager->getCurrentViewID() == SceneSwitcher::mainView);
    richLabel_->setLabelString(broadcast["message"].text());
    const Size text = richLabel_->getLabelSize();
    // The text has to cross the strip and its own length: 300 wide, it goes 500 + 300 = 800 in 8
    // seconds.
    const float way = stripSize.width + text.width;
    richLabel_->setPosition(stripSize.width, (stripSize.height + text.height) / 2);
    // Without this, a message shown while another runs would leave the old sequence alive, and its
    // end would call showNextMessage too early.
    richLabel_->stopAllActions();
    richLabel_->run(sequence(moveBy(way / tickerSpeed, {-way, 0}), call([this] { showNextMessage(); })));
}

}  // namespace earlier
