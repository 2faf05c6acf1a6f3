/*
 * Checks the helpers of the earlier battle without animation files or tables. Effects are made
 * through the replaceable Armature::make, for which the fixture sets a function that hands out a
 * recording armature; the tests then send the movement events themselves. Rows come from small
 * local types and from a lookup set for the moment, and the other tests compare places, margins
 * and chances with fixed numbers.
 */
#include <gtest/gtest.h>

#include "engine/data/Random.h"
#include "engine/scene/Sprite.h"
#include "src/earlier/start/Armature.h"
#include "src/earlier/start/BattleField.h"
#include "src/earlier/start/LauncherConfig.h"

using namespace earlier;

namespace {

// Writes down what it is told to play.
struct TestArmature : Armature {
    void play(const std::string& movement, int blendFrames, int loop) override {
        played += movement + " " + std::to_string(blendFrames) + " " + std::to_string(loop) + ";";
    }
    // The mark tells a movement chosen by number from one chosen by name.
    void play(int movement, int blendFrames, int loop) override {
        play("#" + std::to_string(movement), blendFrames, loop);
    }
    void setSpeedScale(float) override {}
    std::vector<Sprite*> pictures() const override { return {}; }

    std::string played;
};

struct EffectTest : testing::Test {
    EffectTest() {
        // Knows only "glow"; for other names it returns null, as for an effect that does not
        // exist. It holds `this` and is global, so the destructor has to take it away again.
        Armature::make = [this](const std::string& path, std::string_view name) {
            file = path;
            return name == "glow" ? std::make_unique<TestArmature>() : nullptr;
        };
    }
    ~EffectTest() override { Armature::make = nullptr; }

    // The parent owns the effect from here on; the returned pointer is good only while the effect
    // remains its child.
    TestArmature* add(std::unique_ptr<Armature> effect) {
        return static_cast<TestArmature*>(parent.addChild(std::move(effect)));
    }

    std::string file;
    Node parent;
    int ends = 0;
};

}  // namespace

TEST_F(EffectTest, anEffectPlaysItsFirstMovementOrTheOneNamed) {
    EXPECT_EQ(add(getAnim("scene", "glow"))->played, "#0 0 1;");
    // The name serves both as folder and as file. An empty first argument leaves its part of the
    // path out.
    EXPECT_EQ(file, "animation/scene/glow/glow.csb");
    EXPECT_EQ(add(getAnim("", "glow", "burst"))->played, "burst -1 -1;");
    EXPECT_EQ(file, "animation/glow/glow.csb");
    EXPECT_FALSE(getAnim("scene", "unknown"));
    file.clear();
    // An empty name is turned away before make is called, so `file` stays empty.
    EXPECT_FALSE(getAnim("scene", ""));
    EXPECT_EQ(file, "");
}

TEST_F(EffectTest, anEffectGoesAfterItsFirstRoundIfItShall) {
    TestArmature* stays = add(getAnim("scene", "glow"));
    stays->onMovement(*stays, MovementEvent::LoopComplete, "");
    EXPECT_EQ(stays->parent(), &parent);

    TestArmature* goes = add(getAnim("scene", "glow", "burst", true, [this] {
        // Only `stays` is left, so the effect has been taken from its parent before the callback
        // runs.
        EXPECT_EQ(parent.children().size(), 1u);
        ++ends;
    }));
    goes->onMovement(*goes, MovementEvent::Start, "burst");
    EXPECT_EQ(ends, 0);
    goes->onMovement(*goes, MovementEvent::Complete, "burst");
    EXPECT_EQ(ends, 1);
}

TEST(EarlierBattle, unitsStandInTheirPlaces) {
    EXPECT_EQ(getDestPos(1, 1), (Vec2{143, 644}));
    EXPECT_EQ(getDestPos(2, 1), (Vec2{89, 548}));
    EXPECT_EQ(getDestPos(3, 1), (Vec2{158, 452}));
    EXPECT_EQ(getDestPos(3, -1), (Vec2{497, 452}));
    EXPECT_EQ(getDestPos(8, -1), getDestPos(3, -1));

    EXPECT_EQ(sideMargin({640, 1200}), 0);
    // Half of the width beyond 640: (720 - 640) / 2 = 40. For 960 this would be 160, but the
    // margin ends at 80.
    EXPECT_EQ(sideMargin({720, 1136}), 40);
    EXPECT_EQ(sideMargin({960, 1136}), 80);
}

TEST(EarlierBattle, chanceKeepsToItsPercentage) {
    // With a fixed seed the counts are the same in each run.
    chance.seed(1);
    auto hits = [](double percent) {
        int count = 0;
        for (int i = 0; i < 10000; ++i) count += isChanceHitRand(percent);
        return count;
    };
    EXPECT_EQ(hits(250), 10000);
    // At 0.9 percent some 90 hits would be expected. There are none, so the fraction is dropped; a
    // negative percentage, further down, counts by its size.
    EXPECT_EQ(hits(0.9), 0);
    EXPECT_NEAR(hits(30), 3000, 200);
    EXPECT_NEAR(hits(-30), 3000, 200);
}

TEST(EarlierBattle, skillsComeFromTheUnitAndTheConfiguration) {
    // The functions are templates and take any type with these members.
    struct Unit {
        struct Skill {
            Value _base;
        };
        struct PetData {
            Value row;
            Skill getBigSkill() const { return {row}; }
        };
        Value row;
        PetData getPetData() const { return {row}; }
        int getSide() const { return -1; }
        // An unusual number, so that the result must come from this call and cannot be worked out
        // from the side -1.
        int getEnemySide() const { return 7; }
    };
    auto aim = [](int type) { return getBigSkillType(Unit{Record{{"type", type}, {"type1", 12}}}); };
    EXPECT_EQ(aim(2), std::pair(7, 12));
    EXPECT_EQ(aim(3), std::pair(-1, 12));
    EXPECT_EQ(aim(4), std::pair(1, 12));

    // While no lookup is set, a skill is simply absent.
    EXPECT_TRUE(findPassiveSkillById(Unit(), 5).isAbsent());
    getBaseVoById = [](std::string_view table, const Value& id) { return Value(Record{{table, id}}); };
    EXPECT_EQ(findPassiveSkillById(Unit(), 5)["passiveSkill"].integer(), 5);
    // The lookup is global and would otherwise reach into later tests.
    getBaseVoById = nullptr;
}
