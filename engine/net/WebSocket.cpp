/*
 * Runs each connection as a coroutine, converse, which connects, shakes hands, reports `open` and
 * then reads messages until an error or the owner ends it. The WebSocket and the coroutine share a
 * Link, so operations under way can outlast the WebSocket; once the Link's owner is null, nothing
 * more is reported. While isOpen is true the Link's functions are set, and through them send() and
 * the destructor reach the stream, be it plain or TLS. Link::end picks the last call-back.
 */
#include "engine/net/WebSocket.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <chrono>
#include <deque>
#include <utility>

#include "engine/data/Guard.h"
#include "engine/net/Connection.h"

namespace websocket = beast::websocket;

namespace {
constexpr std::chrono::seconds longestStart{10};
constexpr std::size_t longestMessage = 64 << 10;
}  // namespace

// What the operations under way keep alive when the WebSocket itself has ended.
struct WebSocket::Link {
    WebSocket* owner = nullptr;
    Url url;
    bool isOpen = false;
    bool cancelled = false;
    // The front text stays until it is written, for async_write does not copy it; push_back on a
    // deque leaves it in place.
    std::deque<std::string> outgoing;
    asio::steady_timer deadline{netContext()};
    // Set while there is a connection.
    std::function<void()> sendFirst;
    std::function<void()> sayGoodbye;
    std::function<void()> hangUp;

    // Calls a copy, since the owner may end inside it.
    template <class... Arguments>
    void report(std::function<void(Arguments...)> WebSocket::*event,
                const std::type_identity_t<Arguments>&... what) {
        if (!owner) return;
        auto call = owner->*event;
        if (call) guarded("a socket's handler", [&] { call(what...); });
    }

    void end(const std::string& problem, bool refused = false) {
        isOpen = false;
        deadline.cancel();
        if (problem.empty())
            report(&WebSocket::closed);
        else
            report(refused ? &WebSocket::refused : &WebSocket::failed, problem);
        // So the end is reported once: after a time limit converse posts a second end(), which
        // finds no owner.
        owner = nullptr;
    }
};

namespace {

using Link = WebSocket::Link;

// The stream allows one write at a time, so each that succeeds takes its text off the queue and
// starts the next.
template <class Stream>
void sendFirst(std::shared_ptr<Link> link, std::shared_ptr<websocket::stream<Stream>> stream) {
    auto sent = [link, stream](boost::system::error_code problem, std::size_t) {
        // A failure also ends the reading, which reports it.
        if (problem) return;
        link->outgoing.pop_front();
        if (!link->outgoing.empty()) sendFirst(link, stream);
    };
    stream->async_write(asio::buffer(link->outgoing.front()), std::move(sent));
}

template <class Stream>
asio::awaitable<void> converse(std::shared_ptr<Link> link,
                               std::shared_ptr<websocket::stream<Stream>> stream) {
    std::string problem = "the connection broke off";
    bool refused = false;
    // Proxies cut the connection after the closing frames without ending TLS: no failure.
    bool closedByPeer = false;
    stream->control_callback([&closedByPeer](websocket::frame_type frame, beast::string_view) {
        if (frame == websocket::frame_type::close) closedByPeer = true;
    });
    link->hangUp = [&stream] { beast::get_lowest_layer(*stream).close(); };
    // Also when the library throws between two steps, which ends all of this from outside.
    AtEnd leave([&] {
        // A write or the closing may keep the stream longer than this coroutine, and with it a
        // reference to closedByPeer.
        stream->control_callback();
        link->isOpen = false;
        link->sendFirst = link->sayGoodbye = link->hangUp = nullptr;
        // Posted with copies, since the coroutine's variables are gone by then.
        asio::post(netContext(), [link, problem, refused] { link->end(problem, refused); });
    });
    try {
        co_await connect(stream->next_layer(), link->url, longestStart, link->cancelled);
        stream->read_message_max(longestMessage);
        co_await stream->async_handshake(link->url.authority(), link->url.target, asio::use_awaitable);
        link->deadline.cancel();
        // Set before isOpen and the report, for the handler of `open` may send or end the socket
        // at once.
        link->sendFirst = [&link, &stream] { sendFirst(link, stream); };
        link->sayGoodbye = [&stream] {
            // The deadline is cancelled by now, so the stream itself limits the closing to ten
            // seconds; silence has no limit.
            stream->set_option(
                websocket::stream_base::timeout{longestStart, websocket::stream_base::none(), false});
            stream->async_close(websocket::close_code::normal, [kept = stream](boost::system::error_code) {});
        };
        link->isOpen = true;
        link->report(&WebSocket::open);

        beast::flat_buffer buffer;
        // A handler may have ended the owner; async_close then does what reading remains.
        while (!link->cancelled) {
            co_await stream->async_read(buffer, asio::use_awaitable);
            std::string_view text(static_cast<const char*>(buffer.data().data()), buffer.size());
            link->report(&WebSocket::message, text);
            // Otherwise the next message would be added behind this one. The handler's view of the
            // text is good only until here.
            buffer.clear();
        }
    } catch (const boost::system::system_error& error) {
        bool closed = closedByPeer || error.code() == websocket::error::closed;
        problem = closed ? "" : error.code().message();
        refused = error.code() == websocket::error::message_too_big ||
                  error.code() == websocket::condition::protocol_violation;
    } catch (const std::exception& exception) {
        problem = exception.what();
    }
}

// Covers connecting and the handshake. After a sleep past the limit, two more seconds begin
// instead of a failure.
void limitStart(const std::shared_ptr<Link>& link, std::chrono::seconds time) {
    link->deadline.expires_after(time);
    link->deadline.async_wait([link](boost::system::error_code cancelled) {
        if (cancelled || link->isOpen) return;
        if (sleptPast(link->deadline).count() > 0) return limitStart(link, afterSleep);
        // hangUp does not stop a name look-up; the flag keeps connect from beginning a connection
        // after it.
        link->cancelled = true;
        if (link->hangUp) link->hangUp();
        link->end("no connection in time");
    });
}

template <class Stream, class... Arguments>
void start(std::shared_ptr<Link> link, Arguments&... arguments) {
    auto stream = std::make_shared<websocket::stream<Stream>>(netContext(), arguments...);
    asio::co_spawn(netContext(), converse(std::move(link), std::move(stream)), asio::detached);
}

}  // namespace

WebSocket::WebSocket(const std::string& url) : link_(std::make_shared<Link>()) {
    link_->owner = this;
    std::optional<Url> place = parseUrl(url);
    if (!place) {
        // Posted, so that the caller can set `failed` first.
        asio::post(netContext(), [link = link_] { link->end("not an address"); });
        return;
    }
    link_->url = *place;
    limitStart(link_, longestStart);
    if (place->secure)
        start<SecureStream>(link_, secureContext());
    else
        start<PlainStream>(link_);
}

WebSocket::~WebSocket() {
    link_->owner = nullptr;
    // Before the coroutine has set hangUp, this flag alone makes connect give up.
    link_->cancelled = true;
    if (link_->isOpen)
        link_->sayGoodbye();
    else if (link_->hangUp)
        link_->hangUp();
}

bool WebSocket::isOpen() const {
    return link_->isOpen;
}

bool WebSocket::send(std::string text) {
    if (!link_->isOpen) return false;
    link_->outgoing.push_back(std::move(text));
    // Of three texts sent in a row only the first starts a write here; the others follow from its
    // completion in sendFirst.
    if (link_->outgoing.size() == 1) link_->sendFirst();
    return true;
}
