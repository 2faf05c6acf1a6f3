#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

// What each of several sweeps of a stage gave, one row for each. After every showing it glides
// down to the last of them.
//
//     list_ = add<SweepList>(Rect{45, 300, 550, 600});
//     list_->show(reply);
class SweepList : public Node {
public:
    explicit SweepList(Rect place) : place_(place) {}

    // A sweep record: `saodangList` holds the entries from 1 to the `max` of `saodangValue`.
    void show(const Value& record);

private:
    Rect place_;
};
