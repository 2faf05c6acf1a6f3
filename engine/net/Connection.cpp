#include "engine/net/Connection.h"

#include <netinet/tcp.h>

#include <algorithm>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/redirect_error.hpp>
#include <chrono>
#include <map>
#include <stdexcept>
#include <thread>
#include <utility>
#include <vector>

#include "engine/data/Guard.h"
#include "engine/data/Log.h"
#include "engine/net/Net.h"

namespace {

using Clock = std::chrono::steady_clock;
using Seconds = std::chrono::duration<double>;

constexpr std::chrono::milliseconds longestPoll{8};
constexpr std::chrono::milliseconds longestFrame{500};
// What a host's addresses but the last have to answer in.
constexpr Seconds longestFirstTry{2.5};

// A phone that has changed its network hears nothing of the old connection: without this
// limit a sent text counts as under way for many minutes.
void limitUnansweredTime(beast::tcp_stream& stream) {
#ifdef TCP_USER_TIMEOUT
    unsigned milliseconds = 30000;
    ::setsockopt(stream.socket().native_handle(), IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds,
                 sizeof milliseconds);
#endif
}

// When the program last went on after it had stood still.
Clock::time_point awoke;

using Places = asio::ip::tcp::resolver::results_type;

// Each look-up has a thread of its own. The library's have one together, where a name whose server is
// silent holds up all others, addresses too.
asio::awaitable<Places> lookUp(const std::string& host, const std::string& port) {
    auto start = [host, port](auto handler) {
        std::thread([handler = std::move(handler), host, port]() mutable {
            boost::system::error_code problem;
            Places found = asio::ip::tcp::resolver(netContext()).resolve(host, port, problem);
            asio::post(netContext(), [handler = std::move(handler), problem, found]() mutable {
                std::move(handler)(problem, found);
            });
        }).detach();
    };
    return asio::async_initiate<const asio::use_awaitable_t<>&, void(boost::system::error_code, Places)>(
        start, asio::use_awaitable);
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
    static Clock::time_point last = Clock::now();
    static Clock::duration lastFrame{};
    const auto start = Clock::now();
    const Clock::duration frame = start - std::exchange(last, start);
    // On a slow device every frame is long.
    if (frame > std::max<Clock::duration>(longestFrame, 2 * std::exchange(lastFrame, frame))) awoke = start;
    const auto end = start + longestPoll;
    bool more = true;
    while (more && Clock::now() < end) {
        // What the network's library throws ends what it threw in, not the game.
        guarded("the network", [&] { more = netContext().poll_one() > 0; });
    }
}

void netTrust(std::string_view certificates) {
    boost::system::error_code problem;
    secureContext().add_certificate_authority(asio::buffer(certificates.data(), certificates.size()),
                                              problem);
    if (problem) logLine("Cannot read certificates: " + problem.message());
}

Clock::duration sleptPast(const asio::steady_timer& limit) {
    return std::max(awoke - limit.expiry(), Clock::duration());
}

asio::awaitable<void> connect(PlainStream& stream, const Url& url, Seconds time, const bool& cancelled) {
    // Where each host answered last, so that the others cost no time again.
    static std::map<std::string, asio::ip::address, std::less<>> answered;
    auto end = Clock::now() + time;
    auto found = co_await lookUp(url.host, url.port);
    std::vector<asio::ip::tcp::endpoint> places(found.begin(), found.end());
    std::ranges::stable_partition(places,
                                  [&](const auto& place) { return place.address() == answered[url.host]; });

    boost::system::error_code problem = asio::error::host_not_found;
    for (std::size_t left = places.size(); left > 0; --left) {
        if (cancelled) throw boost::system::system_error(asio::error::operation_aborted);
        const auto& place = places[places.size() - left];
        // The last one has all the time that is left.
        Seconds rest = (end - Clock::now()) / static_cast<double>(left);
        if (left > 1)
            stream.expires_after(
                std::chrono::duration_cast<Clock::duration>(std::min(rest, longestFirstTry)));
        stream.socket().close();
        co_await stream.async_connect(place, asio::redirect_error(asio::use_awaitable, problem));
        stream.expires_never();
        if (problem) continue;
        answered[url.host] = place.address();
        limitUnansweredTime(stream);
        co_return;
    }
    throw boost::system::system_error(problem);
}

asio::awaitable<void> connect(SecureStream& stream, const Url& url, Seconds time, const bool& cancelled) {
    // The name that the client asks for, for servers with certificates of several names. TLS
    // allows no address in this place.
    boost::system::error_code isName;
    asio::ip::make_address(url.host, isName);
    SSL* tls = stream.native_handle();
    if (isName) {
        SSL_set_tlsext_host_name(tls, url.host.c_str());
        SSL_set1_host(tls, url.host.c_str());
    } else {
        X509_VERIFY_PARAM_set1_ip_asc(SSL_get0_param(tls), url.host.c_str());
    }
    co_await connect(stream.next_layer(), url, time, cancelled);
    boost::system::error_code problem;
    co_await stream.async_handshake(asio::ssl::stream_base::client,
                                    asio::redirect_error(asio::use_awaitable, problem));
    if (!problem) co_return;
    // Which of the many things that can be wrong with a certificate.
    long fault = SSL_get_verify_result(tls);
    if (fault == X509_V_OK) throw boost::system::system_error(problem);
    throw std::runtime_error(problem.message() + ": " + X509_verify_cert_error_string(fault));
}
