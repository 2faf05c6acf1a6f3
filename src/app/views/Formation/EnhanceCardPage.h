#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

class DOCardObject;
struct TeamSheet;

// The mastery that a team gains by the levels of its heroes: how far each of them is from the next
// tier, and what the present tier and the next one give.
class EnhanceCardPage : public Node {
public:
    // The total in the heading is that of the hero with this unique id.
    EnhanceCardPage(const TeamSheet& team, std::int64_t roleCardId);

private:
    void addCell(int position, const DOCardObject* hero, int neededLevel);
    void addCurrent(const Value& tier);
    void addNext(const Value& tier);
};
