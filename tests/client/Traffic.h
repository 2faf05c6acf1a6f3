#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Value.h"

// What passes between the client and its gateway, for a test to read and to meddle with.
// Commands go by the client's names for them.
//
//     press(Text::confirm);
//     EXPECT_EQ(traffic.last("getBuyGoods").json(), R"({"buyNum":2,"goodsID":1})");
//
//     traffic.holdNext("getBuyGoods");
//     press(Text::confirm);
//     display.closeAll();
//     traffic.release();
class Traffic {
public:
    struct Exchange {
        std::string command;
        Value fields;  // without those that every request carries
        Value reply;   // absent until it has come, and when it is no JSON
        bool isOld;    // sent by a client that may not know yet what is so today

        // The fields in the order of their names, so that one comparison checks spelling and kind.
        std::string json() const;
        // Whether the command may do so; signing in does not.
        bool changesThePlayer() const;
    };

    Traffic();
    ~Traffic();

    // In the order of sending.
    const std::vector<Exchange>& all() const { return state_->exchanges; }
    std::size_t count(std::string_view command) const;
    // Throws when the command was not sent.
    const Exchange& last(std::string_view command) const;
    // Lets go of all exchanges so far. None may be under way.
    void forget() { state_->exchanges.clear(); }

    // The server does the next such command, but its reply waits for release(). "*" is any.
    void holdNext(const std::string& command) { state_->toHold = command; }
    void release();
    // The next reply to the command is edited on its way.
    void changeNext(const std::string& command, std::function<void(Record& reply)> change);
    // The server does the next such command, and its reply is lost.
    void loseNext(const std::string& command) {
        changeNext(command, [](Record& reply) { reply = {}; });
    }

    // Whether replies are still to come, held ones apart.
    bool underWay() const { return state_->underWay > 0; }
    // Hears of each command just before it leaves.
    std::function<void(const std::string& command)> onSend;

private:
    // Shared with the requests, which may outlast a test.
    struct State {
        std::vector<Exchange> exchanges;
        int underWay = 0;
        std::string toHold;
        std::vector<std::function<void()>> held;
    };
    std::shared_ptr<State> state_ = std::make_shared<State>();
    std::map<std::string, std::function<void(Record&)>> changes_;
};
