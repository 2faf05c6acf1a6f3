/*
 * Lets tests talk to a running GameServer over real sockets, by HTTP for commands and by WebSocket
 * for chat. A command goes through send(), which adds the common fields and hands the form to
 * post(); ask() and codeOf() differ in what they make of the reply. enter() has to come before
 * commands that need a signed-in account, because it fills the uuid that send() passes along.
 */
#include "tests/protocol/TestClient.h"

#include <gtest/gtest.h>

#include <boost/asio.hpp>
#include <boost/beast.hpp>

#include "src/enum/ServerEnum.h"

namespace net = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
using net::ip::tcp;

namespace {

tcp::endpoint endpoint(const server::GameServer& server, std::string_view port) {
    return {net::ip::make_address(server.address()), static_cast<unsigned short>(Value(port).integer())};
}

}  // namespace

// Opens a new connection for each request. A failure to connect or to write throws; only a failed
// read is turned into the empty Answer with status 0.
Answer post(const server::GameServer& server, std::string_view path, std::string_view body) {
    net::io_context io;
    tcp::socket socket(io);
    const std::string url = server.url();
    socket.connect(endpoint(server, std::string_view(url).substr(url.rfind(':') + 1)));
    http::request<http::string_body> request{
        http::verb::post, {path.data(), path.size()}, 11, std::string(body)};
    request.set(http::field::host, server.address());
    // Sets the Content-Length from the body, so it must come after the body is in place.
    request.prepare_payload();
    http::write(socket, request);

    beast::flat_buffer buffer;
    http::response<http::string_body> response;
    beast::error_code error;
    http::read(socket, buffer, response, error);
    if (error) return {};
    return {static_cast<int>(response.result_int()), response.body()};
}

Answer TestClient::send(std::string_view command, Record fields) {
    // The row is dereferenced at once, so the command must be one that requestCmd() knows.
    const ServerEnum::Request& row = *ServerEnum::requestCmd(command);
    fields.set("channel", channel)
        .set("version", 0)
        .set("curSdk", "mysdk")
        .set("mod", row.mod)
        .set("act", row.act);
    if (row.taskRed) fields.set("taskRed", true);
    return post(server_, "/server/tesk/gateway.php",
                "params=" + Value(fields).toJson() + "&ver=&uuid=" + uuid + "&token=&tm=&curSdk=");
}

// A wrong code marks the test as failed but does not end it; the reply is returned all the same.
Value TestClient::ask(std::string_view command, Record fields) {
    const Value reply = send(command, std::move(fields)).json();
    EXPECT_EQ(reply["code"].text(), "success") << command;
    return reply;
}

std::string TestClient::codeOf(std::string_view command, Record fields) {
    return send(command, std::move(fields)).json()["code"].text();
}

// Registering and making the role go through codeOf(), so a refusal, as for an account that exists
// already, is no failure. Only the login must succeed, and its uuid must be stored before
// roleCreate is sent.
void TestClient::enter(const std::string& account) {
    codeOf("register", {{"aname", account}, {"passwd", "123456789"}});
    uuid = ask("Login", {{"aname", account}, {"passwd", 123456789}})["data"]["accountDB"]["aUUID"].text();
    codeOf("roleCreate", {{"face", "face"}, {"name", account}});
}

// The order matters: the stream uses io and, being declared later, is destroyed first.
struct TestChat::Socket {
    net::io_context io;
    beast::websocket::stream<tcp::socket> stream{io};
};

TestChat::TestChat(const server::GameServer& server) : socket_(std::make_unique<Socket>()) {
    socket_->stream.next_layer().connect(endpoint(server, std::to_string(server::GameServer::chatPort)));
    socket_->stream.handshake(server.address() + ":8020", "/");
}

// Defined here, where Socket is complete, because the unique_ptr has to delete it.
TestChat::~TestChat() = default;

void TestChat::send(const Record& frame) {
    socket_->stream.write(net::buffer(Value(frame).toJson()));
}

Value TestChat::receive() {
    beast::flat_buffer buffer;
    beast::error_code error;
    socket_->stream.read(buffer, error);
    return error ? Value() : Value::parse(beast::buffers_to_string(buffer.data()));
}
