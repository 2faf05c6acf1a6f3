/*
 * Takes addresses apart and joins links to them, working on text alone. parseUrl is the one place
 * in which a Url is filled and checked: resolveUrl builds a whole address from base and link and
 * passes it on. What is escaped already stays as it is there, so a target may go through again
 * unchanged.
 */
#include "engine/net/Url.h"

#include <algorithm>
#include <charconv>

namespace {

struct Scheme {
    std::string_view prefix;
    bool secure;
};

constexpr Scheme schemes[] = {
    {"http://", false}, {"https://", true}, {"ws://", false}, {"wss://", true}, {"websocket://", false}};

// Colons are let in for IPv6 addresses, which arrive without brackets. A blank, a line break or
// "@" fails, so none gets into the header "Host".
bool isHost(std::string_view host) {
    return !host.empty() && std::all_of(host.begin(), host.end(), [](unsigned char c) {
        return std::isalnum(c) || c == '-' || c == '.' || c == '_' || c == ':';
    });
}

bool isPort(std::string_view port) {
    int number = 0;
    // Reading stops at the first sign that is no digit, so the end is compared too: "80a" fails,
    // as do "" and "65536".
    auto [end, error] = std::from_chars(port.data(), port.data() + port.size(), number);
    return error == std::errc() && end == port.data() + port.size() && number > 0 && number < 65536;
}

// Escapes blanks, control characters, those beyond ASCII, and the special ones.
std::string escaped(std::string_view target, std::string_view special = {}) {
    constexpr std::string_view digits = "0123456789ABCDEF";
    std::string result;
    for (char c : target) {
        auto code = static_cast<unsigned char>(c);
        if (code > ' ' && code < 0x7F && special.find(c) == special.npos) {
            result += c;
        } else {
            result += '%';
            result += digits[code >> 4];
            result += digits[code & 15];
        }
    }
    return result;
}

}  // namespace

std::string Url::authority() const {
    // Without brackets the colons of an IPv6 address would run into the port's: "::1" with "8080"
    // gives "[::1]:8080".
    std::string name = host.find(':') == host.npos ? host : "[" + host + "]";
    return port == (secure ? "443" : "80") ? name : name + ":" + port;
}

std::optional<Url> parseUrl(std::string_view text) {
    auto scheme = std::find_if(std::begin(schemes), std::end(schemes),
                               [text](const Scheme& each) { return text.starts_with(each.prefix); });
    if (scheme == std::end(schemes)) return std::nullopt;
    text.remove_prefix(scheme->prefix.size());
    text = text.substr(0, text.find('#'));

    std::size_t end = std::min(text.find_first_of("/?"), text.size());
    std::string_view place = text.substr(0, end);
    std::string_view target = text.substr(end);

    Url url;
    url.secure = scheme->secure;
    std::size_t colon = place.rfind(':');
    if (place.starts_with('[')) {
        std::size_t bracket = place.find(']');
        if (bracket == place.npos) return std::nullopt;
        url.host = place.substr(1, bracket - 1);
        // "[::1]:8080" has its bracket at 4 and the colon at 5; "[::1]" ends with the bracket and
        // takes the scheme's port.
        colon = bracket + 1 < place.size() ? bracket + 1 : place.npos;
        if (colon != place.npos && place[colon] != ':') return std::nullopt;
    } else {
        url.host = place.substr(0, colon);
        if (url.host.find(':') != url.host.npos) return std::nullopt;
    }
    url.port = colon == place.npos ? std::string_view(url.secure ? "443" : "80") : place.substr(colon + 1);
    url.target = (target.starts_with('/') ? "" : "/") + escaped(target);
    if (!isHost(url.host) || !isPort(url.port)) return std::nullopt;
    return url;
}

std::string urlPath(std::string_view path) {
    // A percent sign is part of the name here: "a%20b" becomes "a%2520b", or plainPath would make
    // a blank of it.
    return escaped(path, "%#?");
}

std::string plainPath(std::string_view path) {
    std::string plain;
    for (std::size_t i = 0; i < path.size(); ++i) {
        unsigned char code = 0;
        std::string_view digits = path.substr(i + 1, path[i] == '%' ? 2 : 0);
        auto [end, problem] = std::from_chars(digits.data(), digits.data() + digits.size(), code, 16);
        // Both digits must have been read; the "%" in "5%" or "%2x" stays as it is.
        bool escaped = problem == std::errc() && end == digits.data() + 2;
        plain += escaped ? static_cast<char>(code) : path[i];
        if (escaped) i += 2;
    }
    return plain;
}

std::optional<Url> resolveUrl(const Url& base, std::string_view link) {
    if (link.starts_with("http://") || link.starts_with("https://")) return parseUrl(link);
    // A colon before any slash or question mark ends some other scheme, as in "mailto:x"; the one
    // in "page?t=1:2" does no harm.
    if (link.empty() || link.find(':') < link.find_first_of("/?")) return std::nullopt;
    std::string front = base.secure ? "https:" : "http:";
    if (!link.starts_with("//")) front += "//" + base.authority();
    if (!link.starts_with('/')) {
        std::string path = base.target.substr(0, base.target.find('?'));
        // On "/a/b?x=1" the link "c" leads to "/a/c", and "?y=2" to "/a/b?y=2".
        front += link.starts_with('?') ? path : path.substr(0, path.rfind('/') + 1);
    }
    return parseUrl(front.append(link));
}
