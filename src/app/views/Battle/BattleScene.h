#pragma once

#include <optional>

#include "engine/scene/Scene.h"
#include "src/app/views/Battle/BattleStock.h"
#include "src/data/battle/BattleReport.h"

class BattleUI;
class BattleView;

// The scene in which one battle is played back, from its loading picture to its result. It is
// opened with the whole reply of a fight, whose `data` is the report:
//
//     request(this, "fight", fields, playBattle);
//
// A tap on the result leads to the town, which opens the feature of that type of fight again.
// The newcomer's battle ends on the making of a role.
class BattleScene : public Scene {
public:
    explicit BattleScene(const Value& reply);

private:
    void onEnter() override;
    void onExit() override;

    void listenForShake(std::string_view begin, std::string_view end, float way, ActionId& shake);
    void startFight();
    void battleEndfun();
    void giveUp();
    void askForRole();

    const std::optional<BattleReport> rawData_;
    const bool isNewcomer_;
    BattleStock stock_;
    BattleView* battleView_ = nullptr;
    BattleUI* ui_ = nullptr;
    ActionId vebrate1BeginAct_ = 0;
    ActionId vebrate2BeginAct_ = 0;
    bool battleEnd_ = false;
};
