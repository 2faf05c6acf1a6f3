#pragma once

#include <cstdint>
#include <map>
#include <memory>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/common/AwardEntry.h"
#include "src/data/Owned.h"
#include "src/data/card/DOCardObject.h"

// The player's heroes: which ones there are, who stands in the team, the order in which
// lists show them, and their unique skills and transfigurations.
struct CardModeData {
    static constexpr char eventCardTupo[] = "eventCardTupo";  // true: a step gained; false: reply done
    static constexpr char newBsEvent[] = "newBsEvent";
    static constexpr char reflishAllCardEvent[] = "reflishAllCardEvent";
    // Nothing here listens to the rest.
    static constexpr char eventCardLvUp[] = "eventCardLvUp";
    static constexpr char eventCardExchangeAll[] = "eventCardExchangeAll";
    static constexpr char eventCardSkillUp[] = "eventCardSkillUp";  // {skillNumber, isUpSuccess}
    static constexpr char eventExchangeSkin[] = "eventExchangeSkin";
    static constexpr char eventExchangeCris[] = "eventExchangeCris";
    static constexpr char criskillLvEvent[] = "criskillLvEvent";
    static constexpr char bsEvent[] = "bsEvent";
    static constexpr char attrEvent[] = "attrEvent";
    static constexpr char reflishCardRedEvent[] = "reflishCardRedEvent";

    Owned<DOCardObject> roleCardList;
    Array<std::int64_t> cardBattleAry{0, 0, 0, 0, 0, 0};  // unique id per position, 0 for none
    Array<std::int64_t> cardSortAry;                      // unique ids in display order
    std::map<int, double> points;                         // the server's power figure by team position
    std::map<std::int64_t, int> criSkillNew;         // the player's unique skills and their levels, from 0
    std::map<std::int64_t, std::int64_t> biansheng;  // hero to its row of "transfiguration"

    // The team position, 1 to 6, that the team's screen has chosen. The screens of equipment and
    // seals and the tutorial act on it.
    int choose = 1;

    static void join();

    // Takes over the heroes of a block and returns those that are new.
    AwardList reflishCard(const Value& block);
    void reflishCardAry(const Value& formation);
    void reflishPoints(const Value& powers);
    void refilshBianshen(const Value& records);
    void gainUniqueSkill(std::int64_t skill);
    // Takes heroes out of the collection, when a reply consumed or decomposed them.
    void removeCards(const std::vector<std::int64_t>& uids);
    void sortAllCard();

    // The hero at a team position, 1 to 6, and at the chosen one; null where it is empty.
    std::shared_ptr<DOCardObject> heroAt(int position) const;
    std::shared_ptr<DOCardObject> chosenHero() const { return heroAt(choose); }
    // The team position at which a hero of this card stands, or 0.
    int positionOf(std::int64_t cardId) const;
    // Moves the choice from an empty position on to the next that holds a hero, if any does.
    void initCardChoose();

    int battleAryNum() const;  // team positions that hold a hero
    int battleAryMax() const;  // unlocked ones
    int getUnlockLv() const;   // the level that unlocks the next one; 0 when none is locked
    Array<const DOCardObject*> getCardListNotOnAry() const;
    // For the chooser of an assist slot: the hero in it, then all that stand nowhere. Nothing here
    // uses it, since LineUp ranks the heroes itself.
    Array<std::int64_t> getCardNotBattleInAssist(int slot) const;
    // 1 when the player owns the card at exactly that evolution, else 0. With `onlyFree`
    // heroes in the team or in an assist slot do not count. Nothing here uses it.
    int getCardNumByConfigData(std::int64_t cardId, int evolution, bool onlyFree = false) const;
    bool isOnBattle(std::int64_t cardId) const { return positionOf(cardId) != 0; }

    // The team has room for a hero of a kind that it lacks.
    bool isArrInHero() const;
    // That, or a hero of the team can evolve, train a skill or take a unique one.
    bool cardRed() const;

    void dispatchEvent(const char* name, const Value& data) const;

private:
    void takeLevel(const Value& reply);
    void takeEvolution(const Value& reply);
    void takeTeam(const Value& reply);
    void takeSkill(const Value& reply);
    void takeSkin(const Value& reply);
    void takeUniqueSkill(const Value& reply);
    void takeUniqueSkillLevel(const Value& reply);
    void takeUniqueSkills(const Value& levels);
    void takeTransfiguration(const Value& reply);
    void loseUniqueSkill(const Value& reply);
    void wearNewSkin(DOCardObject* hero, std::int64_t skin);
    // The unique ids that stand in the team or in an assist slot.
    Array<std::int64_t> placedHeroes() const;
};

extern CardModeData cardModeData;
