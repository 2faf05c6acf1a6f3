#pragma once

#include <map>
#include <set>
#include <string>

#include "engine/data/Digest.h"
#include "engine/data/Value.h"
#include "tests/support/TestServer.h"

// Files of the game by their paths.
using Tree = std::map<std::string, std::string>;

inline std::string manifestOf(const Tree& data, const std::string& digest = {}) {
    Record list;
    for (const auto& [path, content] : data)
        list.set(path,
                 Record{{"size", content.size()}, {"sha256", digest.empty() ? sha256(content) : digest}});
    return Value(Record{{"version", "2"}, {"files", list}}).toJson();
}

// Serves the update to version 2, over a line that breaks after some answers. Its fields are
// for the time between two updates.
class UpdateServer {
public:
    explicit UpdateServer(Tree tree) : data(std::move(tree)) {}

    std::string url() const { return "http://" + server_.place(); }

    int answers = 100;
    Tree data;
    std::string manifest = manifestOf(data);
    std::multiset<std::string> served;

private:
    void answer(Socket& socket) {
        std::string request = readRequest(socket);
        std::string path = request.substr(5, request.find(' ', 5) - 5);
        if (answers-- <= 0) return;
        served.insert(path);
        std::string body = path == "project.manifest" ? manifest : data[path];
        asio::write(socket, asio::buffer("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " +
                                         std::to_string(body.size()) + "\r\n\r\n" + body));
    }

    TestServer server_{[this](Socket& socket) { answer(socket); }};
};
