/*
 * Opens the chat, connects and holds a conversation in the world channel and in private. The three
 * stops build on each other, so the private one needs the connection made in world.
 */
#include "src/enum/text/ChatText.h"
#include "src/managers/WebsocketManager.h"
#include "tests/tour/Tour.h"

namespace {

// The socket takes real time, which the tour does not grant while the server misbehaves.
constexpr double socketSeconds = 5;

Step connected() {
    return {Step::Kind::Waits, [](ClientHarness& game) {
                WebsocketManager::onconn();
                game.waitUntil(WebsocketManager::isconn, socketSeconds);
            }};
}

Step heard(const Target& words) {
    return {Step::Kind::Waits, [words](ClientHarness& game) {
                // Waits for the words with the longer limit first, so that waitFor afterwards
                // finds them already there.
                game.waitUntil([&] { return game.shows(words); }, socketSeconds);
                game.waitFor(words);
            }};
}

const Tour stops({
    {"silent", {"but_mainMore", "but_mainChat"}},
    {"world", {onward, connected(), typed("Who joins the hunt tonight?"), "send", heard(Text::me)}},
    {"private",
     {onward, after(1), "Moth", typed("Will you come along?"), "send", heard(textWith("Good to hear"))}},
});

}  // namespace
