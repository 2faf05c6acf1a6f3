#pragma once

#include <array>
#include <string>

#include "engine/scene/Node.h"

class SkeletonNode;
class Sprite;
class UIProgressBar;
struct BattleCardData;
struct BattleSkill;

// All that is drawn of a fighter: pedestal, body, and the bars and badges over its head. It
// shows what it is told and knows nothing of the fight. Places count from the fighter's feet,
// before the fighter is scaled to its row.
class FightCardNodeUtil : public Node {
public:
    explicit FightCardNodeUtil(const BattleCardData& data);

    // The green bar goes to that share over the seconds; the red one behind it follows when
    // they are over, so that what was lost can be seen for a moment.
    void setHp(float share, float seconds);
    void setMap(double mp);
    void setEnergy(double energy);

    // The bars and the pedestal stay behind while a fighter attacks.
    void setShowInfoNode(bool shown);
    void showBody(bool shown, bool withBars);
    void hideAsDead();

    // Gives the animation's length.
    float playAnimation(std::string_view name, bool loop);
    void flinch();
    void crouchAndLeap();
    // Gathers strength for an ultimate skill, and gives the seconds that it takes.
    float playRage(const BattleSkill& skill);
    void setSelectShow(const BattleSkill& skill);
    // Effects that play once on the body: a heal, a cleanse, any other.
    void showAddHp();
    void showQS();
    void playEffect(const std::string& file, float scale, float y, int order = 0);

    // Lies behind the body and is hidden with it.
    Node* speUpNodeBuff() const { return speUpNodeBuff_; }

private:
    void addPedestal(const BattleCardData& data);
    void addEquipment(const std::string& picture, float x);
    void addBody(const BattleCardData& data);
    void addBars();
    void addGauges();

    Sprite* bottom_ = nullptr;
    Sprite* pedestalSelect_ = nullptr;
    Node* cardNode_ = nullptr;
    Node* speUpNodeBuff_ = nullptr;
    SkeletonNode* baoqihuang_ = nullptr;
    SkeletonNode* cardImage_ = nullptr;
    Node* infoNode_ = nullptr;
    UIProgressBar* hpRed_ = nullptr;
    UIProgressBar* hpBar_ = nullptr;
    std::array<Node*, 4> mpShades_{};
    Node* skeFull_ = nullptr;
    Node* nengliangFull_ = nullptr;
    Sprite* anger_ = nullptr;
};
