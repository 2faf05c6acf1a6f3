#include "engine/net/HttpClient.h"

#include <algorithm>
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
    Handler handler;
    PieceHandler piece;
    http::request<http::string_body> message;
    Url url;
    int redirects = 0;
    std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
    Seconds connectTime;
    Seconds totalTime;
    Seconds silentTime;
    std::size_t replyLimit = 0;

    asio::steady_timer deadline{netContext()};
    std::function<void()> hangUp;
    bool ended = false;

    void end() {
        ended = true;
        handler = nullptr;
        piece = nullptr;
        deadline.cancel();
        if (hangUp) hangUp();
    }

    void finish(HttpReply reply) {
        if (ended) return;
        if (!url.host.empty())
            reply.address = (url.secure ? "https://" : "http://") + url.authority() +
                            url.target.substr(0, url.target.find('?'));
        Handler call = std::move(handler);
        end();
        guarded("an HTTP reply's handler", [&] { call(reply); });
    }

    void passOn(http::response<http::string_body>& reply) {
        if (!piece || reply.result() != http::status::ok) return;
        PieceHandler call = piece;  // it may end this request
        guarded("a handler of a reply's pieces", [&] { call(reply.body()); });
        reply.body().clear();
    }

    void fail(std::string problem) { finish({{}, {}, std::move(problem)}); }
};

namespace {

using Request = HttpClient::Request;

constexpr int mostRedirects = 5;
constexpr int mostAnnouncements = 20;
// Of a header, of a chunk's extensions and of a trailer. The library cannot keep a field of 64 KB.
constexpr std::size_t longestHeader = 60 << 10;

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

// Ends the request after that time from now, and at the latest when all of its time is over.
void limitTime(const std::shared_ptr<Request>& request, Seconds time, const char* problem) {
    using Clock = std::chrono::steady_clock;
    auto length = [](Seconds seconds) { return std::chrono::duration_cast<Clock::duration>(seconds); };
    const auto end = std::min(Clock::now() + length(time), request->start + length(request->totalTime));
    request->deadline.expires_at(end);
    request->deadline.async_wait([request, problem, end](boost::system::error_code cancelled) {
        // What came in the same frame has set a new limit already.
        if (cancelled || request->deadline.expiry() != end) return;
        const auto asleep = sleptPast(request->deadline);
        if (asleep.count() == 0) return request->fail(problem);
        request->start += asleep + afterSleep;
        limitTime(request, afterSleep, problem);
    });
}

// One request and its reply; gives where the reply sends the request on to, if anywhere.
template <class Stream>
asio::awaitable<std::optional<Url>> exchange(std::shared_ptr<Request> request, Stream stream) {
    request->hangUp = [&stream] { beast::get_lowest_layer(stream).close(); };
    AtEnd forget([&request] { request->hangUp = nullptr; });
    limitTime(request, request->connectTime, "no connection in time");
    try {
        co_await connect(stream, request->url, request->connectTime, request->ended);
        limitTime(request, request->silentTime, "no reply in time");
        co_await http::async_write(stream, request->message, asio::use_awaitable);
        beast::flat_buffer buffer(longestHeader);
        buffer.reserve(longestHeader);
        std::optional<http::response_parser<http::string_body>> reply;
        // Replies of the class 1xx only announce the real one.
        int announcements = 0;
        do {
            reply.emplace();
            reply->header_limit(longestHeader);
            reply->body_limit(request->replyLimit);
            while (!reply->is_done()) {
                limitTime(request, request->silentTime, "no reply in time");
                co_await http::async_read_some(stream, buffer, *reply, asio::use_awaitable);
                if (reply->is_header_done()) request->passOn(reply->get());
            }
        } while (reply->get().result_int() / 100 == 1 && ++announcements < mostAnnouncements);

        auto& message = reply->get();
        if (std::optional<Url> next = redirection(*request, message)) co_return next;
        std::string status = std::to_string(message.result_int());
        if (!message.reason().empty()) status.append(" ").append(message.reason());
        request->finish({std::move(status), std::move(message.body()), {}});
    } catch (const boost::system::system_error& error) {
        // Its what() goes on with the library's source file and function.
        request->fail(error.code().message());
    } catch (const std::exception& exception) {
        request->fail(exception.what());
    }
    co_return std::nullopt;
}

asio::awaitable<void> run(std::shared_ptr<Request> request, std::optional<Url> url) {
    // What the library throws between two steps ends all of this from outside.
    AtEnd orphaned([&request] {
        if (!request->ended) asio::post(netContext(), [request] { request->fail("the exchange broke off"); });
    });
    for (; url && !request->ended; ++request->redirects) {
        request->url = *url;
        request->message.target(url->target);
        request->message.set(http::field::host, url->authority());
        if (url->secure)
            url = co_await exchange(request, SecureStream(netContext(), secureContext()));
        else
            url = co_await exchange(request, PlainStream(netContext()));
    }
}

}  // namespace

std::string HttpReply::outcome() const {
    return (status.empty() ? problem : status) + (address.empty() ? "" : " from " + address);
}

Value HttpReply::json(std::string* fault) const {
    constexpr std::ptrdiff_t mostValues = 150'000;
    auto begins = [](char c) { return c == ',' || c == '[' || c == '{'; };
    std::ptrdiff_t values = std::ranges::count_if(body, begins);
    // JSON text inside a text can have its signs written as escapes.
    constexpr std::string_view escape = "\\u00";
    for (auto at = body.find(escape); at != body.npos; at = body.find(escape, at + escape.size())) ++values;
    if (values <= mostValues) return Value::parse(body, fault);
    if (fault) *fault = "it has too many values";
    return {};
}

HttpClient::~HttpClient() {
    for (const auto& each : requests_) {
        if (auto request = each.lock()) request->end();
    }
}

void HttpClient::setTimeLimits(double connectSeconds, double totalSeconds, double silentSeconds) {
    connectSeconds_ = connectSeconds;
    totalSeconds_ = totalSeconds;
    silentSeconds_ = silentSeconds;
}

void HttpClient::get(const std::string& url, Handler handler, PieceHandler piece) {
    auto request = std::make_shared<Request>();
    request->handler = std::move(handler);
    request->piece = std::move(piece);
    request->message.method(http::verb::get);
    start(url, std::move(request));
}

void HttpClient::post(const std::string& url, std::string body, Handler handler) {
    auto request = std::make_shared<Request>();
    request->handler = std::move(handler);
    request->message.method(http::verb::post);
    request->message.set(http::field::content_type, "application/x-www-form-urlencoded");
    request->message.body() = std::move(body);
    request->message.prepare_payload();
    start(url, std::move(request));
}

void HttpClient::start(const std::string& url, std::shared_ptr<Request> request) {
    std::erase_if(requests_, [](const std::weak_ptr<Request>& each) { return each.expired(); });
    requests_.push_back(request);
    request->connectTime = Seconds(connectSeconds_);
    request->totalTime = Seconds(totalSeconds_);
    request->silentTime = Seconds(silentSeconds_);
    request->replyLimit = replyLimit_;

    std::optional<Url> place = parseUrl(url);
    if (!place) {
        asio::post(netContext(), [request] { request->fail("not an address"); });
        return;
    }
    request->message.set(http::field::accept, "*/*");
    request->message.keep_alive(false);
    // Some servers compress unless they are told not to.
    request->message.set(http::field::accept_encoding, "identity");
    asio::co_spawn(netContext(), run(request, *place), asio::detached);
}
