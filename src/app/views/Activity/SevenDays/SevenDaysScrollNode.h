#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/data/activity/SevenDayModeData.h"

class RewardCell;

// One list of one carnival day: gifts, tasks or discount goods.
class SevenDaysScrollNode : public Node {
public:
    // The call runs after each claim and purchase.
    SevenDaysScrollNode(int day, SevenDayModeData::List showType, Handler<> changed);

private:
    void addGift(Node* cell, const Value& gift);
    void addTask(Node* cell, const Value& task);
    void addGoods(Node* cell, const Value& goods);
    void addLivenessAndClaim(RewardCell* row, const Value& task, RewardState state, const char* command);
    void buy(const Value& goods);

    std::int64_t listId_;
    Handler<> changed_;
};
