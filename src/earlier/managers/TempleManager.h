#pragma once

#include <algorithm>

#include "engine/data/Value.h"

namespace earlier {

// The player's temple: the server's record of it, the level that its believers give, and its rank.
class TempleManager {
public:
    static constexpr int noRank = 999999;

    // Sets the level too.
    void setTempleDB(Value record);
    Value getMissionID() const { return templeDB_["mission"]; }
    std::int64_t getBeliever() const { return templeDB_["believer"].integer(); }

    void setTempleLevel(int level = 1) { templeLevel_ = std::max(level, 1); }
    int getTempleLevel() const { return templeLevel_; }
    void setTempleRank(int rank) { templeRank_ = rank; }
    int getTempleRank() const { return templeRank_; }

    // Rows of the tables of levels and tasks; absent when there is none.
    static Value getConfigDataByTempleLv(int level);
    static Value getMissionDataByTypeID(const Value& task);

private:
    Value templeDB_;
    int templeRank_ = noRank;
    int templeLevel_ = 1;
};

}  // namespace earlier
