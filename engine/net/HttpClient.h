#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

struct HttpReply {
    // "200 OK", "404 Not Found"; empty when no whole reply came.
    std::string status;
    std::string body;
    // Why no reply came, for the log.
    std::string problem;
    // Who was asked last, without the query, which may hold secrets.
    std::string address = {};

    // True for the status 200 alone.
    bool ok() const { return status == "200" || status.starts_with("200 "); }
    // The status, or else the problem, with the address.
    std::string outcome() const;
    // The document in the body. Absent when there is none, and when it has far more values than any
    // honest one: each takes many times the room and the time that its few characters suggest.
    Value json(std::string* fault = nullptr) const;
};

// Sends HTTP requests, plain or over TLS with the server's certificate checked. Several
// may be under way at once. Each handler runs exactly once, in a later frame, with the
// reply or with the reason why there is none:
//
//     http_.post(address, "packageName=" + name, [this](const HttpReply& reply) {
//         if (reply.ok()) show(reply.json());
//     });
//
// A few redirects are followed: never from TLS to a plain connection, and with a form only
// within its host. The client is the owner of its requests: none of their handlers runs after its end.
class HttpClient {
public:
    using Handler = std::function<void(const HttpReply&)>;

    HttpClient() = default;
    ~HttpClient();
    HttpClient(const HttpClient&) = delete;
    HttpClient& operator=(const HttpClient&) = delete;

    // With `piece` given, the body of a reply "200" goes there bit by bit, each in a frame in
    // which it arrives, and the reply that the handler gets has none.
    using PieceHandler = std::function<void(std::string_view)>;
    void get(const std::string& url, Handler handler, PieceHandler piece = {});
    // The body goes out as it is, announced as the content of a form.
    void post(const std::string& url, std::string body, Handler handler);

    // For requests made from now on: how long connecting and how long the whole request
    // may take, how long the server may be silent meanwhile, and how many bytes the reply's
    // body may have.
    void setTimeLimits(double connectSeconds, double totalSeconds, double silentSeconds = 60);
    void setReplyLimit(std::size_t bytes) { replyLimit_ = bytes; }

    struct Request;

private:
    void start(const std::string& url, std::shared_ptr<Request> request);

    std::vector<std::weak_ptr<Request>> requests_;
    double connectSeconds_ = 10;
    double totalSeconds_ = 60;
    double silentSeconds_ = 60;
    std::size_t replyLimit_ = 8 << 20;
};
