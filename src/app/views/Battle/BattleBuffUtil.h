#pragma once

#include <map>
#include <string>

#include "src/data/battle/BattleAction.h"

class FightCardNodeUtil;
class Node;
struct BattleGround;

// The buffs that one fighter shows: an icon for each under its bars, and a looping effect for
// each type on its body. What a buff does is the server's matter; the report says which come
// and go.
class BattleBuffUtil {
public:
    BattleBuffUtil(FightCardNodeUtil& orginNode, const BattleGround& ground);

    // The figure that a buff brings, without its ending; empty for one that has only an icon.
    static std::string effectFile(const BattleBuff& buff);

    // These two leave the icons to the next refresh. Adding a buff again holds it twice; removing
    // one takes every copy, and its type's effect even where another buff still calls for it.
    void addBuffById(const BattleBuffs& buffs);
    void remBuffById(const BattleBuffs& buffs);
    // Adds and shows a buff, unless the fighter has it.
    void addBuffOneId(const BattleBuff& buff);
    // Makes these the fighter's buffs, with their icons and effects and no others.
    void reflishBuffView(BattleBuffs buffs);
    void reflishBuffView() { reflishBuffView(buffList_); }

    // Whoever acts or dies is no longer seen dazed, whatever the list says.
    void endDaze() { removeEffect("daze"); }
    void showIcons(bool shown);

private:
    void addBuffEft(const BattleBuff& buff);
    void removeEffect(const std::string& key);
    void addIcons();
    void addSpeedAura();

    FightCardNodeUtil& orginNode_;
    const BattleGround& ground_;
    BattleBuffs buffList_;
    Node* buffNode_ = nullptr;
    Node* speUpNode_ = nullptr;
    std::map<std::string, Node*> effects_;
};
