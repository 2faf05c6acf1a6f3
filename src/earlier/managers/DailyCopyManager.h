#pragma once

#include <optional>
#include <vector>

#include "src/earlier/database/Rows.h"

namespace earlier {

// The daily dungeons: which are open on the server's weekday, in which order they are listed, and
// which the player has yet to pass today.
class DailyCopyManager {
public:
    DailyCopyManager();

    // By id.
    static Rows getDailyMap();
    int getConfigMapNum() const { return static_cast<int>(dailyMap_.size()); }
    // An empty record when there is none.
    Value getConfigDailyMapById(int dungeon) const;
    // A dungeon's stages, by id.
    static Rows getConfigInfoByGroupId(int dungeon);
    // The level that its first stage needs; none for a dungeon without stages, which stays shut.
    static std::optional<int> getTypeMinLevel(int dungeon);

    // `dc_time` is the server's weekday, `dc_record` lists the dungeons passed today.
    void setSvrDailyMapData(Value record) { dailyCopyData_ = std::move(record); }
    bool isOpenWeekday(int dungeon) const;
    // Open today, and to the player's level.
    bool isCopyOpen(int dungeon) const;
    bool isMapPass(int dungeon) const;
    bool isRedPoint() const;

    // Those open today come first.
    std::vector<int> sortDailyMapId() const;
    // Its place in that order, counted from 1; 1 when it has none.
    int getPosInPageView(int dungeon) const;
    // The dungeon to show first; none when none is open to the player.
    std::optional<int> getFirstOpenMap() const;

    // Kept for the screens, which are gone meanwhile.
    void saveDataBeforeExitMainView(Value record) { exitData_ = std::move(record); }
    const Value& getDataBeforeExitMainView() const { return exitData_; }
    void setFightInfo(Value record) { fightInfo_ = std::move(record); }
    const Value& getFightInfo() const { return fightInfo_; }

private:
    std::optional<int> firstOpen(bool evenIfPassed) const;

    Rows dailyMap_;
    Value dailyCopyData_;
    Value exitData_;
    Value fightInfo_;
};

}  // namespace earlier
