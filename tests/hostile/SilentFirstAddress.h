#pragma once

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <string>

// While it lives, the name "two.places" has two addresses with a server's port on each: the first
// answers nobody, as a machine behind a broken line, and the second is 127.0.0.1.
// In every program with this file, nobody hears of the name "nobody.answers" for ten seconds.
class SilentFirstAddress {
public:
    // The server's place, "127.0.0.1:PORT".
    explicit SilentFirstAddress(const std::string& server);

    // The same server by its name.
    const std::string& place() const { return place_; }

private:
    using Tcp = boost::asio::ip::tcp;

    std::string place_;
    boost::asio::io_context context_;
    Tcp::acceptor deaf_{context_};
    Tcp::socket waiting_{context_};
};
