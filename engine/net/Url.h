#pragma once

#include <optional>
#include <string>
#include <string_view>

// An address of a server, taken apart.
struct Url {
    bool secure = false;
    std::string host;    // an IPv6 address without its brackets
    std::string port;    // "80" or "443" when none is named
    std::string target;  // path and query, "/" at least

    // For the header "Host".
    std::string authority() const;
};

// Reads "http://", "https://", "ws://", "wss://" and "websocket://" addresses; nothing for
// any other text. Characters that do not belong into a request line are escaped.
std::optional<Url> parseUrl(std::string_view text);

// A file's path as it stands in an address: what would mean something else there is escaped.
std::string urlPath(std::string_view path);
// The other way round.
std::string plainPath(std::string_view path);

// Where a link on the page at `base` leads: a whole "http" or "https" address, or one that
// leaves out the scheme, the host or the folder.
std::optional<Url> resolveUrl(const Url& base, std::string_view link);
