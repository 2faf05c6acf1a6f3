#pragma once

#include <cstdint>
#include <optional>
#include <string>

// How a skill looks and how long it takes: a row of the table "skill", as far as a battle on
// the screen needs it. What the skill does is the server's matter.
struct BattleSkill {
    struct Offset {
        float x = 0;
        float y = 0;
    };

    // Nothing for a skill that has no row. Some skins bring an effect of their own.
    static std::optional<BattleSkill> find(std::int64_t id, std::int64_t skin = 0);

    // From the moment the hits land until the last of their numbers appears.
    float hitSeconds() const { return static_cast<float>(hurtTimes.value_or(0)) * hurtSpace.value_or(0); }

    std::int64_t id = 0;
    bool isUltimate = false;
    bool isFinisher = false;
    std::string targetType;
    bool targetPrompt = false;  // the targets' pedestals light up
    bool hpPrint = false;       // the targets' HP is summed up at the edge of the screen
    bool autoMove = false;      // the background swings with the attack

    float hurtDelayed = 0;  // from the start of the action, not of the effect
    std::optional<int> hurtTimes;
    std::optional<float> hurtSpace;

    int movePlace = 0;  // where the attacker goes; 0 nowhere
    int moveWay = 0;    // 1 running, 2 in a blink
    Offset moveOffset;  // these two for an attacker of the player's side
    Offset effectOffset;
    Offset moveOffsetEnemy;
    Offset effectOffsetEnemy;

    std::string effectFile;  // without its ending; empty for a skill without an effect
    std::string effectAnimation;
    float effectScale = 0;   // 0 leaves the effect as it was drawn
    bool autoScale = false;  // smaller on targets that stand further away
    bool overturn = false;   // an enemy's effect is mirrored from top to bottom
    bool overturnX = false;  // and from left to right
    bool onTop = false;      // over all fighters, not in its target's row

    bool hidesTargets = false;
    bool drawsTargets = false;  // the effect has slots for the targets' pictures
    bool keepsBars = false;     // of the targets that it hides
    bool hidesAttacker = false;
    std::string cardPose;
    std::string soundFile;
};
