#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// One hero: the server's record of it, the attributes that the screens show, and
// whether it can grow. The server computes the real attributes; these are display
// values, read afresh from the tables and the models on every call.
//
//     auto hero = cardModeData.roleCardList.get(uid);
//     if (hero && hero->isLvTupo()) showEvolutionBadge();
//
// Heroes of other players, in reports and profiles, are made from their records too;
// the screens use only their fields.
class DOCardObject {
public:
    void updateCardData(const Value& record);

    // The row of the table "card".
    Value getCSV() const;
    std::string name() const { return getCSV()["name"].text(); }  // nothing here uses it
    // The level cap of the current evolution; -1 when the table names none.
    int getEvoLevel() const { return levelCap(evoLv); }
    int levelCap(int evolution) const;
    // The fill of the experience bar, from 0 to 1.
    double getExpProgress() const;

    // The attributes that grow with level and evolution. The shift moves the evolution
    // that picks the multiplier: -1 shows the value before the last evolution.
    double getHp(int evolutionShift = 0) const { return scaled("hp", evolutionShift); }
    double getAtk1(int evolutionShift = 0) const { return scaled("atk1", evolutionShift); }
    double getAtk2(int evolutionShift = 0) const { return scaled("atk2", evolutionShift); }
    double getPowerPoint(int evolutionShift = 0) const;  // nothing here uses it
    double getCrit() const { return flat("crit"); }
    double getDodge() const { return flat("dodge"); }
    double getHit() const { return flat("hit"); }
    double getDefend() const { return flat("defend"); }
    double getPenetration() const { return flat("penetration"); }
    double getCritDamage() const { return flat("critDamage"); }
    double getCirtRes() const { return flat("cirtRes"); }
    // What the team mastery adds to an attribute; 0 outside the team.
    double getEnhanceByType(std::string_view attribute) const;
    // The power that the server computed for the hero's team position; none when no hero of
    // this card stands in the team.
    std::optional<double> getFightPoint() const;

    // The first three go by the card, so a second copy of a hero answers alike.
    int isInBattlePos() const;  // team position 1 to 6, or 0
    bool isInBattle() const { return isInBattlePos() != 0; }
    int isInAssist() const;  // assist slot, or 0
    bool isInBattleSelf() const { return getArrPos() >= 0; }
    bool isInAssistSelf() const;
    int getArrPos() const;  // index in the formation, or -1

    // The skin that the hero wears at an evolution.
    std::int64_t getSkinIdByLv(int evolution) const;
    // The base skin, then the card's others.
    Array<std::int64_t> getAllSkin() const;
    // The place of the worn skin among them; -1 when it is not listed.
    int getUseSkinPos() const;

    // The stored levels of its three skills.
    std::array<int, 3> skillLevels() const { return {skillLv1, skillLv2, skillLv3}; }

    bool isLvTupo() const;   // can evolve now
    bool isSkillLv() const;  // one of the three skills can be levelled now
    bool isCris() const;     // the unique skill can be set or levelled now
    bool reflisRed() const;  // any of the three
    int getFateNum() const;  // nothing here uses it

    bool operator==(const DOCardObject&) const = default;

    std::int64_t roleCardId = 0;  // the unique id
    std::int64_t cardId = 0;      // row of the table "card"
    int lv = 0;
    int evoLv = 0;
    std::int64_t exp = 0;
    std::int64_t skin = 0;      // the card's first look, unless the record names another
    std::string cardEquipList;  // as the server sent it, JSON; nothing here uses it
    int skillLv1 = 0;
    int skillLv2 = 0;
    int skillLv3 = 0;
    std::int64_t cris = 0;  // the unique skill, 0 for none
    int clv = 0;            // its level, for other players' heroes only

private:
    double scaled(std::string_view attribute, int evolutionShift) const;
    double flat(std::string_view attribute) const;
};
