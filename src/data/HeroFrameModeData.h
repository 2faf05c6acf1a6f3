#pragma once

#include <cstdint>
#include <set>

#include "engine/data/Value.h"

// The skins and photo frames that the player owns. Every skin is an avatar too.
struct HeroFrameModeData {
    std::set<std::int64_t> allSkin;
    std::set<std::int64_t> allFrameList;

    std::int64_t skinNum() const { return static_cast<std::int64_t>(allSkin.size()); }
    void addSkinId(std::int64_t skin);
    bool getIsSkin(std::int64_t skin) const { return allSkin.contains(skin); }
    // Everybody owns the default frame.
    bool isFrameIn(std::int64_t frame) const;

    // One skin or a list of skins that the player owns; without a block, the default skin.
    void reflishAllSkin(const Value& block);
    void saveFrameData(const Value& block);

    static void join();
};

extern HeroFrameModeData heroFrameModeData;
