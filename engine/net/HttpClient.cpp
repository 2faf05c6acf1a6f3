#include "engine/net/HttpClient.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/http.hpp>
#include <chrono>
#include <utility>

#include "engine/data/Guard.h"
#include "engine/net/Connection.h"

namespace http = beast::http;
using Seconds = std::chrono::duration<double>;

// Kept alive by the operations that are under way for it.
struct HttpClient::Request {
    Id id = 0;
    Handler handler;
    http::request<http::string_body> message;
    Url url;
    int redirects = 0;
    std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
    Seconds connectTime;
    Seconds totalTime;
    std::size_t replyLimit = 0;

    asio::steady_timer deadline{netContext()};
    std::function<void()> hangUp;
    bool ended = false;

    void end() {
        ended = true;
        handler = nullptr;
        deadline.cancel();
        if (hangUp) hangUp();
    }

    void finish(const HttpReply& reply) {
        if (ended) return;
        Handler call = std::move(handler);
        end();
        guarded("an HTTP reply's handler", [&] { call(reply); });
    }

    void fail(std::string problem) { finish({{}, {}, std::move(problem)}); }
};

namespace {

using Request = HttpClient::Request;

constexpr int mostRedirects = 5;
constexpr std::uint32_t longestHeader = 128 << 10;

void send(const std::shared_ptr<Request>& request, const Url& url);

// Where a reply sends the request on to, if it may go there. A form carries the player's
// account, so it stays with its host; nothing goes from a secure connection to a plain one.
std::optional<Url> redirection(const Request& request, const http::response_header<>& reply) {
    unsigned status = reply.result_int();
    bool isForm = request.message.method() == http::verb::post;
    bool follows = status == 307 || status == 308 || (!isForm && status >= 301 && status <= 303);
    if (!follows || request.redirects == mostRedirects) return std::nullopt;
    std::optional<Url> next = resolveUrl(request.url, reply[http::field::location]);
    if (!next || (request.url.secure && !next->secure) || (isForm && next->host != request.url.host))
        return std::nullopt;
    return next;
}

void limitTime(const std::shared_ptr<Request>& request, asio::steady_timer::time_point end,
               const char* problem) {
    request->deadline.expires_at(end);
    request->deadline.async_wait([request, problem](boost::system::error_code cancelled) {
        if (!cancelled) request->fail(problem);
    });
}

template <class Stream>
asio::awaitable<void> exchange(std::shared_ptr<Request> request, Stream stream) {
    auto length = [](Seconds time) {
        return std::chrono::duration_cast<std::chrono::steady_clock::duration>(time);
    };
    auto end = request->start + length(request->totalTime);
    request->hangUp = [&stream] { beast::get_lowest_layer(stream).close(); };
    limitTime(request, std::min(std::chrono::steady_clock::now() + length(request->connectTime), end),
              "no connection in time");
    std::optional<Url> next;
    try {
        co_await connect(stream, request->url, request->ended);
        limitTime(request, end, "no reply in time");
        co_await http::async_write(stream, request->message, asio::use_awaitable);
        beast::flat_buffer buffer;
        std::optional<http::response_parser<http::string_body>> reply;
        // Replies of the class 1xx only announce the real one.
        do {
            reply.emplace();
            reply->header_limit(longestHeader);
            reply->body_limit(request->replyLimit);
            co_await http::async_read(stream, buffer, *reply, asio::use_awaitable);
        } while (reply->get().result_int() / 100 == 1);

        auto& message = reply->get();
        next = redirection(*request, message);
        std::string status = std::to_string(message.result_int());
        if (!message.reason().empty()) status.append(" ").append(message.reason());
        if (!next) request->finish({std::move(status), std::move(message.body()), {}});
    } catch (const boost::system::system_error& error) {
        // Its what() goes on with the library's source file and function.
        request->fail(error.code().message());
    } catch (const std::exception& exception) {
        request->fail(exception.what());
    }
    request->hangUp = nullptr;
    if (next && !request->ended) {
        ++request->redirects;
        send(request, *next);
    }
}

void send(const std::shared_ptr<Request>& request, const Url& url) {
    request->url = url;
    request->message.target(url.target);
    request->message.set(http::field::host, url.authority());
    if (url.secure) {
        asio::co_spawn(netContext(), exchange(request, SecureStream(netContext(), secureContext())),
                       asio::detached);
    } else {
        asio::co_spawn(netContext(), exchange(request, PlainStream(netContext())), asio::detached);
    }
}

}  // namespace

HttpClient::~HttpClient() {
    for (const auto& each : requests_) {
        if (auto request = each.lock()) request->end();
    }
}

void HttpClient::setTimeLimits(double connectSeconds, double totalSeconds) {
    connectSeconds_ = connectSeconds;
    totalSeconds_ = totalSeconds;
}

HttpClient::Id HttpClient::get(const std::string& url, Handler handler) {
    auto request = std::make_shared<Request>();
    request->handler = std::move(handler);
    request->message.method(http::verb::get);
    return start(url, std::move(request));
}

HttpClient::Id HttpClient::post(const std::string& url, std::string body, Handler handler) {
    auto request = std::make_shared<Request>();
    request->handler = std::move(handler);
    request->message.method(http::verb::post);
    request->message.set(http::field::content_type, "application/x-www-form-urlencoded");
    request->message.body() = std::move(body);
    request->message.prepare_payload();
    return start(url, std::move(request));
}

HttpClient::Id HttpClient::start(const std::string& url, std::shared_ptr<Request> request) {
    std::erase_if(requests_, [](const std::weak_ptr<Request>& each) { return each.expired(); });
    requests_.push_back(request);
    request->id = ++last_;
    request->connectTime = Seconds(connectSeconds_);
    request->totalTime = Seconds(totalSeconds_);
    request->replyLimit = replyLimit_;

    std::optional<Url> place = parseUrl(url);
    if (!place) {
        asio::post(netContext(), [request] { request->fail("not an address"); });
        return last_;
    }
    request->message.set(http::field::accept, "*/*");
    request->message.keep_alive(false);
    send(request, *place);
    return last_;
}

void HttpClient::cancel(Id id) {
    for (const auto& each : requests_) {
        auto request = each.lock();
        if (request && request->id == id && !request->ended) request->end();
    }
}
