#pragma once

#include "engine/scene/Node.h"
#include "src/data/activity/SevenDayModeData.h"

class RewardCell;

// One row of a carnival list: a gift, a task or discount goods, with the way to claim or to buy once
// its day has come.
class SevenDayListNode : public Node {
public:
    static constexpr Size rowSize{620, 140};

    // The id is that of a row of the list's own table.
    SevenDayListNode(int day, SevenDayModeData::List type, std::int64_t id);

private:
    void addGift(const Value& gift);
    void addTask(const Value& task);
    void addGoods(const Value& goods);
    void addLivenessAndClaim(RewardCell* row, const Value& task, RewardState state, const char* command);
    void buy(const Value& goods);

    std::int64_t listId_;
    bool isOpen_;  // the tutorial shows a day before it is reached
};
