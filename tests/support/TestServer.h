#pragma once

#include <atomic>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/read_until.hpp>
#include <boost/asio/write.hpp>
#include <functional>
#include <string>
#include <thread>

#include "tests/support/Frames.h"

namespace asio = boost::asio;
using Socket = asio::ip::tcp::socket;

// A server on a port of its own that hands each connection to a function, one after the
// other, on a thread of its own. Exceptions of the function end just that connection.
class TestServer {
public:
    explicit TestServer(std::function<void(Socket&)> serve)
        : acceptor_(context_, {asio::ip::make_address("127.0.0.1"), 0}),
          thread_([this, serve = std::move(serve)] {
              for (;;) {
                  Socket socket = acceptor_.accept();
                  if (stopping_) return;
                  try {
                      serve(socket);
                  } catch (const std::exception&) {
                  }
              }
          }) {}

    ~TestServer() {
        stopping_ = true;
        Socket wake(context_);
        wake.connect(acceptor_.local_endpoint());
        thread_.join();
    }

    std::string place() const { return "127.0.0.1:" + std::to_string(acceptor_.local_endpoint().port()); }

private:
    asio::io_context context_;
    asio::ip::tcp::acceptor acceptor_;
    std::atomic<bool> stopping_ = false;
    std::thread thread_;
};

// Reads a request with its body and gives all of it.
template <class Stream>
std::string readRequest(Stream& stream) {
    std::string request;
    std::size_t head = asio::read_until(stream, asio::dynamic_buffer(request), "\r\n\r\n");
    std::size_t length = request.find("Content-Length: ");
    std::size_t body = length == request.npos ? 0 : std::stoul(request.substr(length + 16));
    while (request.size() < head + body) {
        char more[1000];
        request.append(more, stream.read_some(asio::buffer(more)));
    }
    return request;
}
