#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

// A connection for text messages in both directions, plain ("ws://", "websocket://") or
// over TLS ("wss://"). It connects from its construction on, and reports in later frames:
// `open` once, `message` for every text, also one sent as binary, and at the end either `closed`, when the
// server has closed the connection, `refused`, when this side has, over a message that is too long or no
// text, or `failed`.
//
//     socket_ = std::make_unique<WebSocket>("websocket://chat.example:8020");
//     socket_->message = [this](std::string_view text) { show(Value::parse(text)); };
//
// After its end it reports nothing more, and the server is told good-bye. It may end
// inside any of its own call-backs.
class WebSocket {
public:
    explicit WebSocket(const std::string& url);
    ~WebSocket();
    WebSocket(const WebSocket&) = delete;
    WebSocket& operator=(const WebSocket&) = delete;

    std::function<void()> open;
    std::function<void(std::string_view text)> message;
    std::function<void()> closed;
    std::function<void(const std::string& problem)> refused;
    std::function<void(const std::string& problem)> failed;

    bool isOpen() const;
    // Sends one text, after those sent before. False, and nothing is sent, unless open.
    bool send(std::string text);

    struct Link;

private:
    std::shared_ptr<Link> link_;
};
