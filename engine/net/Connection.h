#pragma once

// For the sources of this folder only: it brings in the whole of Asio and Beast.

#include <boost/asio/awaitable.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ssl/context.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core/tcp_stream.hpp>
#include <boost/beast/ssl/ssl_stream.hpp>
#include <chrono>
#include <utility>

#include "engine/net/Url.h"

namespace asio = boost::asio;
namespace beast = boost::beast;

using PlainStream = beast::tcp_stream;
using SecureStream = beast::ssl_stream<beast::tcp_stream>;

// What netPoll runs. It lives until the program has ended, since a name look-up may still
// be under way then.
asio::io_context& netContext();
asio::ssl::context& secureContext();

// Resolves the name and connects; for a secure stream also checks that the server's
// certificate is trusted and belongs to the host. Of a host with several addresses each gets a part
// of the time, for one of them may be silent. Failure is an exception, and so is `cancelled`
// becoming true before a connection is begun: a look-up cannot be stopped.
asio::awaitable<void> connect(PlainStream& stream, const Url& url, std::chrono::duration<double> time,
                              const bool& cancelled);
asio::awaitable<void> connect(SecureStream& stream, const Url& url, std::chrono::duration<double> time,
                              const bool& cancelled);

// A program that sleeps, as during a phone call, finds a time limit over before it hears what has
// arrived meanwhile. How long it slept past the limit; zero when it was awake.
std::chrono::steady_clock::duration sleptPast(const asio::steady_timer& limit);
// What arrived meanwhile has this long to be heard.
constexpr std::chrono::seconds afterSleep{2};

// Calls at the end of its scope, however that is left.
template <class Call>
class AtEnd {
public:
    explicit AtEnd(Call call) : call_(std::move(call)) {}
    ~AtEnd() { call_(); }
    AtEnd(const AtEnd&) = delete;
    AtEnd& operator=(const AtEnd&) = delete;

private:
    Call call_;
};
