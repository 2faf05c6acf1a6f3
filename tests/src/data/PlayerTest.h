#pragma once

#include <gtest/gtest.h>

#include <string>
#include <utility>
#include <vector>

#include "engine/data/Log.h"
#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/data/GameModeData.h"
#include "src/data/InitData.h"
#include "src/data/LoginModeData.h"

// A player of its own for each test, whose models are at their start values, and everything
// that replies make happen: "award:TYPE.ID.NUM,...", "lvUp", "tip:TEXT", "send:COMMAND" and the
// names of the events that the test listens to.
struct PlayerTest : testing::Test {
    PlayerTest() {
        static int players = 0;
        initData();
        loginModeData.uuid = "player" + std::to_string(++players);
        setLogSink([this](std::string_view line) { log.append(line).append("\n"); });
        hooks.showTip = [this](const std::string& text) { note("tip:" + text); };
        hooks.showLvUp = [this] { note("lvUp"); };
        hooks.s_httpRequest = [this](std::string_view command) { note("send:" + std::string(command)); };
        hooks.showAward = [this](const AwardList& gains) {
            std::string list;
            for (const AwardEntry& gain : gains)
                list += (list.empty() ? "" : ",") + std::to_string(gain.type) + "." +
                        std::to_string(gain.id) + "." + std::to_string(gain.num);
            note("award:" + list);
        };
        receive("{}");
    }
    ~PlayerTest() override {
        for (const auto& [event, handler] : listeners_) dataEvent.removeEventListener(event, handler);
        hooks = {};
        setLogSink({});
    }

    void note(const std::string& what) { happened += (happened.empty() ? "" : " ") + what; }

    void listen(const char* event) {
        listeners_.emplace_back(event, [this, event] { note(event); });
        dataEvent.addEventListener(event, listeners_.back().second);
    }

    // Takes a reply over and gives what happened.
    std::string receive(const std::string& reply) {
        happened.clear();
        gameModeData.parstServer(Value::parse(reply));
        return happened;
    }

    std::string happened, log;

private:
    std::vector<std::pair<const char*, EventHandler>> listeners_;
};

inline void setTable(const char* name, const char* rows) {
    JsonManager::setTable(name, Table::parse(rows));
}
