#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "src/earlier/managers/BaseManager.h"

namespace earlier {

// The player's expedition: a road of barriers in groups of three, the stars won on them, the buffs
// held and the ranking. Where the player stands follows from the number of barriers passed.
class ExpeditionManager : public BaseManager {
public:
    // A barrier by its group, from 1, and its scene, 1 to 3.
    struct Place {
        int group;
        int scene;

        int id() const { return group * 100 + scene; }
        bool operator==(const Place&) const = default;
    };
    struct Barrier {
        int ID;
        int star;

        bool operator==(const Barrier&) const = default;
    };
    // A condition to pass a group, or the sum of the buffs with one effect.
    struct TypeAndValue {
        int type;
        double value;

        bool operator==(const TypeAndValue&) const = default;
    };

    ExpeditionManager();

    Place getCurrentBarrierGroupNumAndSceneNum() const;
    int getCurrentBarrierGroupNum() const { return getCurrentBarrierGroupNumAndSceneNum().group; }
    int getCurrentBarrierSceneNum() const { return getCurrentBarrierGroupNumAndSceneNum().scene; }
    int getCurrentBarrierID() const { return getCurrentBarrierGroupNumAndSceneNum().id(); }
    // Counted along the whole road, from 1.
    int getCurrentBarrierNum() const { return static_cast<int>(getValue("barrier").size()) + 1; }
    std::array<Barrier, 3> getCurrentBarrierList() const { return barriersOf(getCurrentBarrierGroupNum()); }
    std::string getCurrentBarrierPassCondition() const { return currentGroup()["conditionDesc"].text(); }
    TypeAndValue getCurrentBarrierPassConditionTypeAndValue() const { return conditionOf(currentGroup()); }
    std::string getCurrentBarrierLoseDescription() const { return currentGroup()["loseDesc"].text(); }

    // The barrier before the current one; at the start of the road that is scene 3 of group 0.
    Place getLastGroupNumAndSceneNum() const;
    std::string getLastBarrierPassCondition() const { return lastGroup()["conditionDesc"].text(); }
    TypeAndValue getLastBarrierPassConditionTypeAndValue() const { return conditionOf(lastGroup()); }
    std::string getLastBarrierWinDescription() const { return lastGroup()["winDesc"].text(); }
    // What the last battle has completed, if it was a won expedition: a group, or else a barrier of
    // the current group. Asking for one that cannot be gives none, and a line in the log.
    std::optional<int> getLastPassedGroupNum() const;
    std::optional<int> getLastPassedBarrierID() const;

    std::optional<int> getPassedBarrierStar(int barrierId) const;
    int getBarrierGroupStar(int group) const;
    int getAvaliableStarNum() const { return toInt(getValue("starCurr")) - toInt(getValue("starUse")); }
    // The star level chosen for the current barrier; without one it cannot be skipped.
    void setCurrentBarrierStar(Value level) { setValue("currentBarrierStar", std::move(level)); }
    Value getCurrentBarrierStar() const { return getValue("currentBarrierStar"); }
    bool isCurrentBarrierCanSkip() const;
    bool isExpeditionCanReset() const;

    // Counted from 1; none for a player who is not ranked.
    std::optional<int> getRank() const;
    // The row of the treasure on offer.
    Value getBuyItem() const;
    std::vector<TypeAndValue> getBuff() const;

private:
    std::array<Barrier, 3> barriersOf(int group) const;
    Value currentGroup() const;
    Value lastGroup() const;
    static TypeAndValue conditionOf(const Value& group);
};

inline ExpeditionManager* g_expeditionManager = nullptr;

}  // namespace earlier
