#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "src/common/LuaUtil.h"

class Value;

// One of the twelve places on the field. Positions 1 to 3 are a side's front row from left to
// right, 4 to 6 its back row.
struct BattlePlace {
    static constexpr int mine = 0;
    static constexpr int enemy = 1;
    static constexpr int positions = 6;

    int comp = mine;
    int place = 1;

    bool isMine() const { return comp == mine; }
    bool isFront() const { return place <= 3; }
    // The row on the screen, counted from the bottom: the index into the lists of CardConfig.
    std::size_t line() const { return isMine() ? (isFront() ? 1 : 0) : (isFront() ? 2 : 3); }
    bool operator==(const BattlePlace&) const = default;
};

// A fighter as a battle begins: who it is, what it looks like and where it stands.
struct BattleCardData : BattlePlace {
    // The board. The further up a row stands, the smaller and closer together are its fighters.
    struct CardConfig {
        static constexpr std::array<float, 4> CARD_Y{135, 310, LuaUtil::DESIGN_HEIGHT - 400,
                                                     LuaUtil::DESIGN_HEIGHT - 270};
        static constexpr std::array<float, 4> CARD_INTERVAL{210, 185, 170, 140};
        static constexpr std::array<float, 4> CARD_SCALE{0.62f, 0.55f, 0.48f, 0.43f};
    };

    // From a fighter's row in a report. Nothing for an empty position, and for a card that this
    // client does not know.
    static std::optional<BattleCardData> read(const Value& row, BattlePlace where);

    float orginX() const;
    float orginY() const { return CardConfig::CARD_Y[line()]; }
    float cardScale() const { return CardConfig::CARD_SCALE[line()]; }
    // How much of its bar that HP fills.
    float hpShare(double points) const {
        return maxHp > 0 ? static_cast<float>(std::clamp(points / maxHp, 0.0, 1.0)) : 0;
    }
    // The look of the pedestal for the fighter's evolution: its grade, and the steps within it.
    int pedestalGrade() const;
    int pedestalPips() const;

    std::int64_t cardId = 0;
    std::int64_t skin = 0;
    double hp = 0;
    double maxHp = 0;
    double initMp = 0;
    double initEnergy = 0;  // below 0 for a fighter that gathers none
    int tupo = 0;
    std::int64_t bsid = 0;
    std::int64_t cris = 0;  // its unique skill

    // What the tables say. Pictures and figures are named by their files, and empty for none.
    std::vector<std::int64_t> skills;  // those of the skin, with its plain attack
    std::string leftEquip;
    std::string rightEquip;
    std::string portrait;
    std::string staticPicture;
    std::string banner;
    std::string rageAura;
};
