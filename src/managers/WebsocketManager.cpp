#include "src/managers/WebsocketManager.h"

#include <memory>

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

std::unique_ptr<WebSocket> socket;
TimeLiteA3 heartLoop;

void beat() {
    if (loginModeData.uuid.empty()) return;
    Record heart{{"heart", true}, {"senderID", loginModeData.uuid}, {"channel", gameModeData.chooseChannel}};
    WebsocketManager::send(Value(heart).toJson());
}

void lost(const std::string& why) {
    logLine("Chat: " + why);
    heartLoop.kill();
}

}  // namespace

bool WebsocketManager::isconn() {
    return socket && socket->isOpen();
}

void WebsocketManager::serveChat() {
    onMessage = [](const Value& frame) { chatModeData.parstServer(frame); };
    ChatModeData::sendFrame = send;
}

bool WebsocketManager::send(const std::string& text) {
    if (isconn() && socket->send(text)) return true;
    hooks.showTip(reconnectingTip);
    onconn();
    return false;
}

void WebsocketManager::onconn() {
    if (isconn()) return;
    // An attempt that is still under way ends here, and with it everything it would report.
    heartLoop.kill();
    socket =
        std::make_unique<WebSocket>("websocket://" + settings["chat." + channelGroup()].text() + ":8020");
    socket->open = [] {
        logLine("Chat: open");
        heartLoop = TimeLiteA3::loopCall(heartSeconds, [] { beat(); });
    };
    // Messages are the players' own affair, so the log says no more than that there was one.
    socket->message = [](std::string_view text) {
        Value message = Value::parse(text);
        logLine("Chat: " + std::to_string(text.size()) + " bytes");
        if (message.isMap()) onMessage(message);
    };
    socket->closed = [] { lost("closed"); };
    socket->failed = [](const std::string& problem) { lost(problem); };
}
