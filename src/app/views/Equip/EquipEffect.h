#pragma once

#include <optional>

#include "engine/scene/Node.h"

// The flash and the sound with which a page of the equipment window celebrates a step. It waits
// unseen for its event, and plays over the piece's icon and then, where there are two, over the next.
class EquipEffect : public Node {
public:
    static constexpr int drawingOrder = 4;

protected:
    EquipEffect(const char* event, const char* animation, const char* sound, Vec2 first,
                std::optional<Vec2> second = {});
};

class EquipLvUpEffect : public EquipEffect {
public:
    static constexpr char event[] = "equipLvUpEff";
    EquipLvUpEffect() : EquipEffect(event, "equipLv", "res/sound/ui_equipLv.mp3", {320, 805}) {}
};

class EquipEvoEffect : public EquipEffect {
public:
    static constexpr char event[] = "equipEvoUpEff";
    EquipEvoEffect()
        : EquipEffect(event, "equipEvole", "res/sound/ui_equipEvole.mp3", {165, 805}, Vec2{470, 805}) {}
};

class EquipWakeEffect : public EquipEffect {
public:
    static constexpr char event[] = "equipWakeEff";
    EquipWakeEffect()
        : EquipEffect(event, "equipWake", "res/sound/ui_equipEvole.mp3", {165, 770}, Vec2{470, 770}) {}
};
