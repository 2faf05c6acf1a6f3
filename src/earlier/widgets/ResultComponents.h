#pragma once

#include "src/common/Handler.h"
#include "src/earlier/outside/BattleResultData.h"
#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// What the screens around a battle use and the layer does not have. Each is set with provide().

// Shows the drops of a battle.
class DropLayer : public Node {
public:
    static constexpr std::string_view className = "app.battle.battleResult.DropLayer";

    virtual void setData(const BattleResultData& result) = 0;
};

// Shows that the player has risen a level.
class LevelUpLayer : public Node {
public:
    static constexpr std::string_view className = "app.battle.battleResult.LevelUpLayer";

    virtual void setData(const BattleResultData& result) = 0;
};

// A player's face in its frame.
class ArenaIcon : public LayoutClass {
public:
    static constexpr std::string_view className = "views.arena.ArenaIcon";
    enum Mode { ShowOnlyIcon };

    // The record holds the picture in `_face`.
    virtual void setData(const Value& player, Mode mode) = 0;
};

// The frame of a pop-up, with a button to close it.
class c_SettingBorder : public LayoutClass {
public:
    static constexpr std::string_view className = "c_SettingBorder";

    virtual void setCloseListener(Handler<> onClose) = 0;
};

// The layer in which a battle is shown.
class BattleLayer : public Node {
public:
    // The record says how often in `count`.
    virtual void shakeSceneLittle(const Value& options) = 0;
};

// What the scene of a battle offers besides being a scene.
struct BattleStage {
    virtual ~BattleStage() = default;

    NodeRef<BattleLayer> _curLayer;
};

}  // namespace earlier
