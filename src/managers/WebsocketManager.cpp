#include "src/managers/WebsocketManager.h"

#include <memory>
#include <utility>
#include <vector>

#include "engine/data/Clock.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/net/WebSocket.h"
#include "src/common/ChannelGroup.h"
#include "src/common/ClientHooks.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/GameModeData.h"
#include "src/data/LoginModeData.h"
#include "src/data/social/ChatModeData.h"

Handler<const Value&> WebsocketManager::onMessage;

namespace {

constexpr char reconnectingTip[] = "网络错误，正在重新连接";
constexpr double heartSeconds = 5;
constexpr double longestSilence = 30;
constexpr double returnSeconds = 5;

// There from the attempt to connect until the connection's end.
std::unique_ptr<WebSocket> wsSendText;
TimeLiteA3 heartLoop;  // sends signs of life, or waits to come back
double awakeAt = 0;
// The player for whom the connection was made; the chat server sends it that player's private lines.
std::string listener;

struct Waiting {
    std::string text;
    Handler<bool> ended;
};
std::vector<Waiting> waiting;

void endWaiting(bool open) {
    for (const Waiting& each : std::exchange(waiting, {}))
        each.ended(open && wsSendText && wsSendText->send(each.text));
}

// A logout alone changes nothing, since the same player may come back.
bool isOfFormerPlayer() {
    return !loginModeData.uuid.empty() && listener != gameModeData.playerKey();
}

// While a phone sleeps the server gives its connection up, and what is sent into that is lost.
bool hasSlept() {
    return steadySeconds() - awakeAt > longestSilence;
}

void closeHeat() {
    heartLoop.kill();
}

void beat() {
    if (!hasSlept()) awakeAt = steadySeconds();
    if (loginModeData.uuid.empty()) return;
    if (hasSlept() || isOfFormerPlayer()) return WebsocketManager::onconn();
    Record heart{{"heart", true}, {"senderID", loginModeData.uuid}, {"channel", gameModeData.chooseChannel}};
    WebsocketManager::send(Value(heart).toJson());
}

void receive(std::string_view text) {
    if (isOfFormerPlayer()) return WebsocketManager::onconn();
    // Messages are the players' own affair, so the log says no more than that there was one.
    logLine("Chat: " + std::to_string(text.size()) + " bytes");
    if (Value message = Value::parse(text); message.isMap()) WebsocketManager::onMessage(message);
}

void opened() {
    if (isOfFormerPlayer()) return WebsocketManager::onconn();
    logLine("Chat: open");
    heartLoop = TimeLiteA3::loopCall(heartSeconds, [] { beat(); });
    endWaiting(true);
}

void lost(const std::string& why) {
    logLine("Chat: " + why);
    closeHeat();
    wsSendText.reset();
    if (!waiting.empty()) hooks.showTip(reconnectingTip);
    endWaiting(false);
}

// One player's message must not end the chat for all others.
void comeBack() {
    heartLoop = TimeLiteA3::loopCall(returnSeconds, [] {
        if (!loginModeData.uuid.empty() && !isOfFormerPlayer()) WebsocketManager::onconn();
    });
}

}  // namespace

bool WebsocketManager::isconn() {
    return wsSendText && wsSendText->isOpen() && !isOfFormerPlayer() && !hasSlept();
}

void WebsocketManager::serveChat() {
    onMessage = [](const Value& frame) { chatModeData.parstServer(frame); };
    ChatModeData::sendFrame = send;
}

bool WebsocketManager::send(const std::string& text, Handler<bool> ended) {
    if (isconn() && wsSendText->send(text)) {
        ended(true);
        return true;
    }
    onconn();
    waiting.push_back({text, std::move(ended)});
    return false;
}

void WebsocketManager::onconn() {
    if (wsSendText && !isOfFormerPlayer() && !hasSlept()) return;
    // An older connection ends here, and with it everything it would report.
    closeHeat();
    if (isOfFormerPlayer()) endWaiting(false);
    awakeAt = steadySeconds();
    listener = gameModeData.playerKey();
    wsSendText =
        std::make_unique<WebSocket>("websocket://" + settings["chat." + channelGroup()].text() + ":8020");
    wsSendText->open = opened;
    wsSendText->message = receive;
    wsSendText->closed = [] { lost("closed"); };
    wsSendText->failed = lost;
    wsSendText->refused = [](const std::string& problem) {
        lost(problem);
        comeBack();
    };
}
