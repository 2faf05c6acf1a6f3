#pragma once

#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/net/HttpClient.h"
#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/common/TimeLiteA3.h"
#include "src/earlier/outside/TipManager.h"

namespace earlier {

// The address of the world-info service; "host" and "port" stand for the server's own.
inline constexpr char WORLD_URL[] = "http://host:port/tavrek/worldInfo.php";

// The older game's client for its account and game servers. Requests and successful replies are
// signed with the setting GAME_KEY. A request that fails raises an alert, which offers to send it
// again; until that is settled, all others are dropped. A success that is not signed rightly is never
// sent again, since the server may have carried it out: the alert then leads to the login alone. Going
// back there ends all requests, and nobody hears of those of a player who has left.
//
//     http->call(onReply, "mall", "buy", {{"index", 3}}, {.param = {{"uuid", uuid}, {"tm", now}}});
//
// Addresses of requests, replies and receipts hold secrets: none of them reaches the log.
class Http {
public:
    // Is given the reply, whatever its `code`; an absent value when it is no JSON.
    using Callback = Handler<const Value&>;

    struct Options {
        std::string svr;  // "accountSvr", or anything else for the game server
        Record param;     // further fields of the query; `uuid` and `tm` go into the signature
    };

    // A request as it goes out.
    struct Request {
        std::string url;
        Callback callback;
        bool showMask = true;
        std::string action;
        bool isRetry = false;     // sent by the alert
        bool mayRepeat = true;    // the server has not carried it out
        std::string player = {};  // whose it is, once it is sent; nobody's before the login
    };

    struct GameServer {
        std::int64_t gameID;
        std::string name;
        std::string url;
        Value state;
        Value onlineTime;
    };

    Http();
    ~Http();

    void call(Callback callback, std::string_view module, std::string_view action, Record request,
              const Options& options, bool showMask = true);
    // False when the request was dropped or could not be made.
    bool _callUrl(Request request);
    // Takes down the mask of the failed request, if it has one, and asks the player what to do.
    void showNetAlert(const Request& failed, std::optional<int> code = {});
    // A finished tutorial step. Each masked request of the player reports one, the oldest first. No id
    // forgets them.
    void setGudieID(std::optional<std::int64_t> id);
    // The next to be reported.
    std::optional<std::int64_t> getGuideID() const;
    static bool netIsWork();

    // The list has the newest server first: `gameID`, `name`, `host`, `port`, `dir`, `state` and
    // `onlineTime`.
    void setSvrInfo(std::string accountServer, Value gameServers);
    void setGameSvr(std::string address) { gameServer_ = std::move(address); }
    const Value& getGameSvrList() const { return gameServers_; }
    Value getUpToDateGameSvrID() const { return gameServers_.at(0)["gameID"]; }
    std::optional<GameServer> getGameSvrInfo(const Value& gameId) const;
    static std::string createURL(std::string_view host, const Value& port, std::string_view dir);

    // Where the busy mask is shown from now on.
    void setMaskLayer(Node* layer);
    // The mask stays until it was hidden as often as it was shown.
    void _showMask();
    void _hideMask();

    // Stores the receipt, if an order is named, and posts all that are pending. Each stays pending
    // until a post that carried it is answered with "1".
    void post_Receipt(const std::string& orderId = {}, const std::string& receipt = {});
    // Nobody collects the client's logs.
    static void post_Log(const Value&, const Value&) {}
    static void post_Log_WZ(const Value&, const Value&) {}

    // Ends the alert's timers and handlers with the client.
    std::weak_ptr<const bool> life() const { return life_; }

private:
    void receive(Request request, const HttpReply& reply);
    void endRequests();
    void openAlert(std::optional<int> code);
    void answerAlert(int button);
    void removeMaskView();

    std::optional<HttpClient> requests_;
    HttpClient receiptPosts_;
    std::string accountServer_;
    std::string gameServer_;
    Value gameServers_ = Value::list({});
    std::map<std::string, std::deque<std::int64_t>> finishedSteps_;  // by game server and player

    int maskCount_ = 0;
    NodeRef<Node> maskView_;
    NodeRef<Node> maskParent_;

    bool reconnecting_ = false;  // the alert is open, or its retry under way
    Request retry_;
    std::shared_ptr<TipManager::Dialog> alert_;
    TimeLiteA3 alertDelay_;
    std::shared_ptr<const bool> life_ = std::make_shared<const bool>();
};

inline Http* http = nullptr;

}  // namespace earlier
