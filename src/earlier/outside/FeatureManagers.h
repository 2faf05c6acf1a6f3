#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

namespace earlier {

// The systems that the layer asks about by number.
constexpr int teamSystem = 500;
constexpr int expeditionSystem = 1300;
constexpr int battlePetSystem = 5200;

// Knows which features, or "systems", are open to the player, and shows their red dots.
class SystemModelManager {
public:
    virtual ~SystemModelManager() = default;

    virtual bool isSystemOpen(int system) = 0;
    // The parts of a feature in their order, each with the `level` at which it opens.
    virtual Value getSystemState(std::string_view feature) = 0;
    virtual void dispathRedPoint(int system) = 0;
    virtual bool isRedPoint(int system) = 0;
    // Its `name`, perhaps a longer one in `sys`, and the level that opens it in `teamLv`.
    virtual Value getSystemRecord(int system) = 0;

    // The systems behind the buttons of the bottom bar, from left to right.
    std::vector<int> BtmBtnInfo;
};

// Knows the player's guild.
class GuildManager {
public:
    struct Member {
        std::optional<std::int64_t> honor;
    };

    virtual ~GuildManager() = default;
    // Null outside a guild.
    virtual Member* getSelfInfo() = 0;
};

// Knows how the player stands in the sacred land.
class SacredManager {
public:
    virtual ~SacredManager() = default;
    virtual std::optional<std::int64_t> getScore() = 0;
};

// Keeps the stages of the map.
class LevelManager {
public:
    virtual ~LevelManager() = default;
    // The table of stages has changed.
    virtual void resetMapData() = 0;
    // The stars, 1 to 3, of the battle that was just won.
    virtual int getStar() = 0;
};

inline SystemModelManager* g_systemModelManager = nullptr;
inline GuildManager* g_guildManager = nullptr;
inline SacredManager* g_sacredManager = nullptr;
inline LevelManager* g_levelManager = nullptr;

}  // namespace earlier
