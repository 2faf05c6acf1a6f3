#include "engine/net/Connection.h"

#include <netinet/tcp.h>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl/host_name_verification.hpp>
#include <chrono>

#include "engine/data/Log.h"
#include "engine/net/Net.h"

namespace {

constexpr std::chrono::milliseconds longestPoll{8};

// A phone that has changed its network hears nothing of the old connection: without this
// limit a sent text counts as under way for many minutes.
void limitUnansweredTime(beast::tcp_stream& stream) {
#ifdef TCP_USER_TIMEOUT
    unsigned milliseconds = 30000;
    ::setsockopt(stream.socket().native_handle(), IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds,
                 sizeof milliseconds);
#endif
}

}  // namespace

asio::io_context& netContext() {
    static auto* context = [] {
        auto* made = new asio::io_context;
        static auto work = asio::make_work_guard(*made);
        return made;
    }();
    return *context;
}

asio::ssl::context& secureContext() {
    static auto* context = [] {
        auto* made = new asio::ssl::context(asio::ssl::context::tls_client);
        SSL_CTX_set_min_proto_version(made->native_handle(), TLS1_2_VERSION);
        made->set_verify_mode(asio::ssl::verify_peer);
        boost::system::error_code problem;
        made->set_default_verify_paths(problem);
        if (problem) logLine("No certificates of the device: " + problem.message());
        return made;
    }();
    return *context;
}

void netPoll() {
    auto end = std::chrono::steady_clock::now() + longestPoll;
    while (netContext().poll_one() > 0 && std::chrono::steady_clock::now() < end) {
    }
}

void netTrust(std::string_view certificates) {
    boost::system::error_code problem;
    secureContext().add_certificate_authority(asio::buffer(certificates.data(), certificates.size()),
                                              problem);
    if (problem) logLine("Cannot read certificates: " + problem.message());
}

asio::awaitable<void> connect(PlainStream& stream, const Url& url, const bool& cancelled) {
    asio::ip::tcp::resolver resolver(netContext());
    auto places = co_await resolver.async_resolve(url.host, url.port, asio::use_awaitable);
    if (cancelled) throw boost::system::system_error(asio::error::operation_aborted);
    co_await stream.async_connect(places, asio::use_awaitable);
    limitUnansweredTime(stream);
}

asio::awaitable<void> connect(SecureStream& stream, const Url& url, const bool& cancelled) {
    // The name that the client asks for, for servers with certificates of several names. TLS
    // allows no address in this place.
    boost::system::error_code isName;
    asio::ip::make_address(url.host, isName);
    if (isName) SSL_set_tlsext_host_name(stream.native_handle(), url.host.c_str());
    stream.set_verify_callback(asio::ssl::host_name_verification(url.host));
    co_await connect(stream.next_layer(), url, cancelled);
    co_await stream.async_handshake(asio::ssl::stream_base::client, asio::use_awaitable);
}
