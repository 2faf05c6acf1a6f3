#pragma once

#include "engine/scene/Node.h"
#include "src/data/battle/BattleResult.h"

// What lies over the field when a battle has ended: won or lost, the stars, and what this type
// of fight has brought. The reply has changed the player's holdings long before; this only
// tells of it. A tap anywhere leads back to the town.
class BattelResultNode : public Node {
public:
    BattelResultNode(const BattleReport& report, Node& fighters);

private:
    void onEnter() override;

    void addEffect(const char* file, Vec2 place, float scale = 1);
    void addHero();
    void addStars();
    void addGains();

    // What a type of fight tells under the plates. The cross-server forms share those of their twins.
    void initByType();
    void pveResult();
    void warFareResult();
    void arenaResult();
    void worldBossResult();
    void korvanResult();
    void familyStageResult();

    void addLevelLine(float fontSize);
    // An empty section is no more than its title.
    void addSection(int section, int title, Color color, bool isEmpty = false);
    void addAwards(int section, int title, Color color, const AwardList& awards, float x = 140);
    void addBonus();
    void addDamage(Color color);
    void addControls();
    void leave();

    const BattleReport& data_;
    const BattleResult dataT_;
    Node& fighters_;
    bool leaving_ = false;
};
