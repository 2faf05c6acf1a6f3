#pragma once

#include <gtest/gtest.h>

#include <string>

#include "SourceRoot.h"
#include "engine/data/Clock.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "server/GameServer.h"
#include "src/data/GameModeData.h"
#include "src/data/InitData.h"
#include "src/data/LoginModeData.h"
#include "src/managers/SvrManager.h"
#include "tests/support/Frames.h"

// The client without a screen, at play against the development server.
struct Play : testing::Test {
    Play() {
        files.addLast(SIXFOLD_ROOT);
        initData();
        settings.set("gateway.development", server.url());
        setLogSink([](std::string_view) {});
        server.tell("start veteran");
    }
    ~Play() override {
        gameModeData.loginOutAll();
        setLogSink({});
    }

    // Sends a command and waits for its end; the reply, or an absent Value without success.
    Value ask(std::string_view command, Record fields = {}) {
        Value answer;
        bool ended = false;
        SvrManager::getInstance().s_httpRequest(
            command, [&](const Value& reply) { answer = reply; }, std::move(fields), [&] { ended = true; });
        EXPECT_TRUE(framesUntil([&] { return ended; })) << command;
        return answer;
    }

    // Registers an account, signs in and makes a role.
    void enter(const std::string& account) {
        gameModeData.loginOutAll();
        EXPECT_TRUE(ask("register", {{"aname", account}, {"passwd", "123456789"}}).isMap());
        EXPECT_TRUE(ask("Login", {{"aname", account}, {"passwd", 123456789}}).isMap());
        EXPECT_TRUE(ask("roleInfo").isAbsent()) << "no role yet";
        EXPECT_TRUE(ask("roleCreate", {{"face", "face"}, {"name", account}}).isMap());
        EXPECT_TRUE(ask("roleInfo").isMap());
    }

    ClockInHand clock;
    server::GameServer server;
};
