#pragma once

#include <gmock/gmock.h>

#include <functional>

#include "Reports.h"
#include "engine/data/Clock.h"
#include "engine/data/Log.h"
#include "src/app/views/Battle/BattelResultNode.h"
#include "src/app/views/Battle/BattleView.h"
#include "tests/game/GameHarness.h"

// Battles without a server. The town and the login are empty scenes here.
struct BattleHarness : testing::Test, GameHarness {
    BattleHarness();
    ~BattleHarness() override;

    // Up to the loading picture; up to the moment in which the first action has begun; up to the result.
    void open(const Value& report);
    void begin(const Value& report);
    void finish(const Value& report);

    // The seconds of the battle's own time until the condition holds, in frames of that length.
    double secondsUntil(const std::function<bool()>& condition, double frame = 0.02);
    void pass(double seconds);
    // Until that action of the report, counted from 1, has begun, or the battle has ended.
    double untilAction(std::size_t number);

    BattleView& view() const { return *find<BattleView>(); }
    GameFightCard& mine(int place) const { return view().fighter({BattlePlace::mine, place}); }
    GameFightCard& enemy(int place) const { return view().fighter({BattlePlace::enemy, place}); }
    bool ended() const { return find<BattelResultNode>() != nullptr; }
    static bool runs(std::string_view scene) { return runningScene()->name() == scene; }

    // The visible nodes at and below one whose picture's name holds the text.
    static std::vector<Node*> pictures(Node& node, std::string_view part);
    // How often the town was built.
    static inline int towns = 0;

    ClockInHand clock;
    CapturedLog log;
};
