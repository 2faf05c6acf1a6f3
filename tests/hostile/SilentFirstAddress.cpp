#include "SilentFirstAddress.h"

#include <dlfcn.h>
#include <netdb.h>
#include <unistd.h>

#include <string_view>

namespace {

constexpr char name[] = "two.places";
constexpr char silent[] = "127.0.0.77";
constexpr char unanswered[] = "nobody.answers";

}  // namespace

// Found before the C library's own, so that a look-up needs no name server.
extern "C" int getaddrinfo(const char* node, const char* service, const addrinfo* hints, addrinfo** result) {
    static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (node && std::string_view(node) == unanswered) sleep(10);
    if (!node || std::string_view(node) != name) return real(node, service, hints, result);
    if (int problem = real(silent, service, hints, result)) return problem;
    addrinfo* last = *result;
    while (last->ai_next) last = last->ai_next;
    return real("127.0.0.1", service, hints, &last->ai_next);
}

SilentFirstAddress::SilentFirstAddress(const std::string& server) {
    std::string port = server.substr(server.find(':') + 1);
    place_ = std::string(name) + ":" + port;
    // Where one connection waits to be accepted and no other may, the next ones get no answer.
    Tcp::endpoint there(boost::asio::ip::make_address(silent), static_cast<unsigned short>(std::stoi(port)));
    deaf_.open(there.protocol());
    deaf_.set_option(Tcp::acceptor::reuse_address(true));
    deaf_.bind(there);
    deaf_.listen(0);
    waiting_.connect(there);
}
