#include "src/managers/WebsocketManager.h"
#include "tests/tour/Tour.h"

namespace {

void connected(ClientHarness& game) {
    WebsocketManager::onconn();
    game.until(WebsocketManager::isconn, "The chat's connection");
}

const Tour stops({
    {"silent", {view<ChatView>()}},
    {"world",
     {onward, connected, typed("Who joins the hunt tonight?"), "send", shown(Text::me)}},
    {"private", {onward, after(1), "Moth", "send", shown(textWith("Good to hear"))}},
});

}  // namespace
