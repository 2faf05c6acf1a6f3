/*
 * Serves HTTP and chat on one io_context that a single thread drives, so handlers use the world
 * without locks. The constructor prepares the world, follows the script and opens the ports before
 * that thread starts; afterwards tell and visit post their work to it and wait. HTTP requests go
 * by their path to the gateway, the world info, the control instructions, payments or update
 * files, and the director may delay or spoil the first two. Chat sockets share one room, and each
 * has its own queue of outgoing frames.
 */
#include "server/GameServer.h"

#include <unistd.h>

#include <boost/asio.hpp>
#include <boost/beast.hpp>
#include <deque>
#include <future>
#include <sstream>
#include <stdexcept>
#include <thread>

#include "engine/data/Files.h"
#include "engine/net/Url.h"
#include "server/ChatRoom.h"
#include "server/Director.h"
#include "server/Gateway.h"
#include "server/Residents.h"
#include "server/ServerLog.h"
#include "server/UpdateFiles.h"
#include "server/World.h"
#include "server/features/Recharge.h"

namespace server {

namespace net = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
namespace websocket = beast::websocket;
using net::ip::tcp;

namespace {

using Request = http::request<http::string_body>;
using Response = http::response<http::string_body>;

// The version of the data that the client starts with, so that there is no update at first.
std::string installedVersion(const std::string& folder) {
    return Value::parse(readFile(folder + "/project.manifest").value_or(""))["version"].text("10065");
}

}  // namespace

// The sockets, and the thread that serves them. Nothing else touches the world.
class GameServer::Listener {
public:
    explicit Listener(const Options& options)
        : world_(options.data), gateway_(world_), director_(world_), chat_(world_), updates_(options.update) {
        if (!folderExists(options.data + "/DBConfig"))
            throw std::runtime_error(options.data + " has no folder DBConfig with the game's tables");
        world_.version = installedVersion(options.data);
        for (const Value& server : world_.tables["serverList"]) {
            world_.openServer = std::max(world_.openServer, server["id"].integer());
        }
        if (options.settled) settleWorld(world_);
        // Set before the script is followed: a closeChat line would otherwise call an empty
        // std::function, which throws.
        director_.closeChat = [this] {
            for (auto& [number, socket] : chatSockets_) socket->close();
        };
        if (!options.script.empty()) {
            const auto script = readFile(options.script);
            if (!script) throw std::runtime_error("cannot read " + options.script);
            // The thread does not run yet, so the director can be called directly from here.
            follow(*script);
        }

        // Comes before the thread starts. If it threw later, the destruction of a joinable
        // std::thread would end the program.
        open(options);
        net::co_spawn(io_,
                      accept(httpPort_, [this](tcp::socket socket) { return serveHttp(std::move(socket)); }),
                      net::detached);
        net::co_spawn(io_,
                      accept(chatPort_, [this](tcp::socket socket) { return serveChat(std::move(socket)); }),
                      net::detached);
        // The accept loops are waiting by now, so run() has work and goes on until the destructor
        // stops it.
        thread_ = std::thread([this] { io_.run(); });
    }

    ~Listener() {
        io_.stop();
        // The members are destroyed only after this, so no handler still runs on them.
        thread_.join();
    }

    void tell(std::string_view instruction) {
        std::promise<std::string> told;
        // The references captured here stay valid because the caller waits for the answer below.
        // On the server's own thread that wait would never end.
        net::post(io_, [&] { told.set_value(director_.tell(instruction)); });
        const std::string problem = told.get_future().get();
        if (!problem.empty()) throw std::invalid_argument(problem);
    }

    void visit(const std::function<void(World&)>& call) {
        // The packaged_task carries an exception of the call over to done.get(), which throws it
        // again at the caller.
        std::packaged_task<void()> task([&] {
            world_.keepDay();
            call(world_);
        });
        std::future<void> done = task.get_future();
        // A packaged_task can only be moved, and running it changes it, hence the mutable lambda.
        net::post(io_, [task = std::move(task)]() mutable { task(); });
        done.get();
    }

    std::string address_;
    std::string url_;

private:
    // One chat socket: frames wait in line, because only one may be written at a time.
    struct ChatSocket {
        explicit ChatSocket(tcp::socket socket) : stream(std::move(socket)) {}

        void close() {
            beast::error_code ignored;
            // There is no closing handshake. The read that waits in serveChat fails, and that
            // coroutine then takes the socket out of chatSockets_, so the map does not change
            // while closeChat walks through it.
            stream.next_layer().shutdown(tcp::socket::shutdown_both, ignored);
        }

        websocket::stream<tcp::socket> stream;
        std::deque<std::string> waiting;
    };

    void follow(const std::string& script) {
        std::istringstream lines(script);
        for (std::string line; std::getline(lines, line);) {
            const std::string problem = director_.tell(line);
            // The lines before the one that fails have already taken effect.
            if (!problem.empty()) throw std::runtime_error(problem);
        }
    }

    static bool listen(tcp::acceptor& acceptor, const tcp::endpoint& endpoint) {
        beast::error_code error;
        // An earlier attempt may have left it open at another address.
        if (acceptor.is_open()) acceptor.close();
        acceptor.open(endpoint.protocol());
        acceptor.set_option(tcp::acceptor::reuse_address(true));
        // An address in use is an expected result and comes back as false, while a failure to open
        // the socket throws.
        acceptor.bind(endpoint, error);
        if (!error) acceptor.listen(net::socket_base::max_listen_connections, error);
        return !error;
    }

    void open(const Options& options) {
        const auto tryAddress = [&](const net::ip::address& address) {
            // Both ports have to be free at the same address.
            if (!listen(httpPort_, {address, options.port}) || !listen(chatPort_, {address, chatPort}))
                return false;
            address_ = address.to_string();
            // With port 0 the system chooses one, so the URL takes the port from the bound socket.
            url_ = "http://" + address_ + ":" + std::to_string(httpPort_.local_endpoint().port());
            return true;
        };
        if (!options.address.empty()) {
            beast::error_code error;
            const auto address = net::ip::make_address(options.address, error);
            if (error || !address.is_loopback())
                throw std::runtime_error(options.address + " is no loopback address");
            if (!tryAddress(address))
                throw std::runtime_error("port " + std::to_string(options.port) + " or 8020 is in use at " +
                                         options.address + ": does another ./run or sixfold-server run?");
            return;
        }
        // Tests that run at the same time begin their search at different places.
        unsigned seed = static_cast<unsigned>(getpid()) * 7;
        for (int attempt = 0; attempt < 1000; ++attempt, ++seed) {
            // The remainder keeps the sum within the loopback range: the largest offset, 0xFCFFFF,
            // gives 0x7FFE0000. Process 1000 begins at offset 7000, process 1001 at 7007, and each
            // attempt moves on by one.
            if (tryAddress(net::ip::address_v4(0x7F010001u + seed % 0xFD0000u))) return;
        }
        throw std::runtime_error("no free loopback address");
    }

    template <class Serve>
    net::awaitable<void> accept(tcp::acceptor& acceptor, Serve serve) {
        for (;;) {
            beast::error_code problem;
            // The error arrives in problem instead of as an exception, which would end the loop.
            tcp::socket socket =
                co_await acceptor.async_accept(net::redirect_error(net::use_awaitable, problem));
            if (problem) {
                // As many are open as the system allows. Some will end.
                net::steady_timer timer(io_, std::chrono::milliseconds(100));
                co_await timer.async_wait(net::use_awaitable);
                continue;
            }
            // A connection that breaks concerns nobody else.
            net::co_spawn(io_, serve(std::move(socket)), [](std::exception_ptr) {});
        }
    }

    net::awaitable<void> serveHttp(tcp::socket socket) {
        // Kept across requests, because a read may already take in the beginning of the next one.
        beast::flat_buffer buffer;
        for (;;) {
            Request request;
            // Throws when the client closes the connection, which also ends this coroutine.
            co_await http::async_read(socket, buffer, request, net::use_awaitable);
            const std::string path(request.target());
            const bool gateway = path == "/server/tesk/gateway.php";
            const bool worldInfo = path == "/server/tesk/worldInfo.php";

            Response response{http::status::ok, request.version()};
            if (gateway || worldInfo) {
                // worldInfo carries no command, so its name is set by hand for the lookup of
                // delays and faults.
                const GatewayRequest command(gateway ? std::string_view(request.body()) : std::string_view());
                const std::string name = gateway ? command.act : "worldInfo";
                // Only this coroutine waits; the thread serves other connections meanwhile.
                net::steady_timer timer(io_, director_.delay(name));
                co_await timer.async_wait(net::use_awaitable);
                // Asked after the wait, so a fault told during the delay still strikes this reply.
                const auto fault = director_.takeFault(name);
                // Returning destroys the socket, so the client sees the connection end without a
                // reply.
                if (fault && fault->kind == Director::Fault::Drop) co_return;
                // A fault takes the place of gateway_.answer, so the command itself is not carried
                // out.
                response.body() = fault     ? spoil(*fault, command, response)
                                  : gateway ? director_.deliver(gateway_.answer(command))
                                            : worldInfoReply();
            } else {
                response.body() = otherPath(path, request.body(), response);
            }
            response.keep_alive(request.keep_alive());
            // Sets the content length from the body, so the body has to be complete by now.
            response.prepare_payload();
            co_await http::async_write(socket, response, net::use_awaitable);
            if (!request.keep_alive()) co_return;
        }
    }

    std::string spoil(const Director::Fault& fault, const GatewayRequest& command, Response& response) {
        switch (fault.kind) {
            case Director::Fault::Refuse:
                return gateway_.refusal(command, fault.argument);
            case Director::Fault::Status:
                response.result(static_cast<unsigned>(Value(fault.argument).integer(500)));
                return "out of order";
            case Director::Fault::Cut:
                // Ends within the object, with no closing brace, so it does not parse as JSON.
                return R"({"code":"success","mod":")" + command.act + R"(","serverTime":17)";
            // Drop has already been dealt with in serveHttp, which leaves Nonsense.
            default:
                return "<html>nothing here that a game could read</html>";
        }
    }

    std::string worldInfoReply() {
        serverLog("worldInfo");
        return asciiJson(Record{{"updataVer", Value(world_.version).integer()},
                                {"openServer", world_.openServer},
                                {"isCheck", world_.isCheck}});
    }

    std::string otherPath(const std::string& path, const std::string& body, Response& response) {
        constexpr std::string_view updates = "/update/";
        if (path == "/control") {
            std::string problem;
            try {
                follow(body);
            } catch (const std::runtime_error& error) {
                problem = error.what();
                response.result(http::status::bad_request);
            }
            return problem + "\n";
        }
        // Where a publishing channel reports payments.
        if (path == "/server/tesk/payNotify.php") return creditPayment(world_, body) ? "success" : "fail";
        // Stands ahead of the general lookup, whose prefix this path has as well.
        if (path == "/update/project.manifest") return updates_.manifest(world_.version);
        if (path.starts_with(updates)) {
            if (const std::string* file = updates_.find(plainPath(path.substr(updates.size())))) return *file;
        }
        response.result(http::status::not_found);
        return "no such page\n";
    }

    net::awaitable<void> serveChat(tcp::socket socket) {
        // Shared with chatSockets_ and the writing coroutine, so the stream lives until the last
        // of them lets go.
        const auto chat = std::make_shared<ChatSocket>(std::move(socket));
        co_await chat->stream.async_accept(net::use_awaitable);
        chat->stream.text(true);
        // The room's callback holds a weak pointer, so it does not keep a closed socket alive;
        // frames for one that is gone are dropped.
        const int guest = chat_.enter([this, chat = std::weak_ptr(chat)](const std::string& frame) {
            if (const auto open = chat.lock()) send(open, frame);
        });
        chatSockets_[guest] = chat;
        try {
            for (;;) {
                // async_read appends to its buffer, so a new one for each message keeps the former
                // out.
                beast::flat_buffer buffer;
                // A socket that closes or breaks shows here as an exception. It is caught below so
                // that the guest still leaves the room.
                co_await chat->stream.async_read(buffer, net::use_awaitable);
                chat_.receive(guest, beast::buffers_to_string(buffer.data()));
            }
        } catch (const std::exception&) {
        }
        chat_.leave(guest);
        chatSockets_.erase(guest);
    }

    void send(const std::shared_ptr<ChatSocket>& chat, const std::string& frame) {
        chat->waiting.push_back(frame);
        // With an earlier frame in the queue a writer is already at work and will reach this one.
        // Two writers at once are not allowed on a websocket stream.
        if (chat->waiting.size() > 1) return;
        net::co_spawn(
            io_,
            [chat]() -> net::awaitable<void> {
                while (!chat->waiting.empty()) {
                    // The write reads straight from the queued string, which stays in place when
                    // others are pushed behind it. It is popped only once written, so the queue
                    // does not look empty to send() during a write.
                    co_await chat->stream.async_write(net::buffer(chat->waiting.front()), net::use_awaitable);
                    chat->waiting.pop_front();
                }
            },
            [](std::exception_ptr) {});
    }

    // Declared first, because the gateway, the director and the chat room are built from it.
    World world_;
    Gateway gateway_;
    Director director_;
    ChatRoom chat_;
    UpdateFiles updates_;

    // Sockets must go before the context that they belong to.
    net::io_context io_{1};
    tcp::acceptor httpPort_{io_};
    tcp::acceptor chatPort_{io_};
    std::map<int, std::shared_ptr<ChatSocket>> chatSockets_;
    std::thread thread_;
};

GameServer::GameServer(const Options& options) : listener_(std::make_unique<Listener>(options)) {}
// Defaulted here, where Listener is a complete type, as unique_ptr needs for deleting it.
GameServer::~GameServer() = default;

const std::string& GameServer::address() const {
    return listener_->address_;
}
std::string GameServer::url() const {
    return listener_->url_;
}
void GameServer::tell(std::string_view instruction) {
    listener_->tell(instruction);
}
void GameServer::visit(const std::function<void(World&)>& call) {
    listener_->visit(call);
}

}  // namespace server
