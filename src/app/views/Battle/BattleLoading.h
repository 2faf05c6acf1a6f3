#pragma once

#include <string>

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class BattleStock;
struct BattleReport;

// One of five pictures that cover the field while all that the fight will show or play is read
// from its files, a little in each step, so that no blow has to wait for one.
class BattleLoading : public Node {
public:
    BattleLoading();

    // Takes 2.31 seconds of the battle's time; then the picture goes and `done` is called.
    void preload(const BattleReport& report, BattleStock& stock, Handler<> done);

private:
    void rehearse();

    std::string bgImgName_;
};
