#pragma once

#include <memory>
#include <optional>
#include <set>
#include <string>

class Texture;
struct BattleAction;
struct BattleBuff;
struct BattleReport;
struct BattleSkill;

// All that a fight will show or play, read from its files beforehand. The stock holds the figures and
// pictures, so that the engine's caches keep them until the battle is over, however many they are.
class BattleStock {
public:
    // The skills, portraits and auras of the two fighters at a position, and the unique skill there.
    void initSkillSpine(const BattleReport& report, int place);
    void initCrisSpine(const BattleReport& report, int place);
    void loadAction(const BattleReport& report, const BattleAction& action);
    void loadWhatAllBattlesShare();

private:
    void hold(const std::shared_ptr<Texture>& texture);
    void loadFigure(const std::string& file);
    void loadPicture(const std::string& file);
    void loadSkill(const std::optional<BattleSkill>& skill);
    void loadBuff(const BattleBuff& buff);

    std::set<std::shared_ptr<const void>> held_;
};
