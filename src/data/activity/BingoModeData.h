#pragma once

#include "src/common/AwardEntry.h"
#include "src/data/ReplyFields.h"
#include "src/data/activity/ActivityChest.h"
#include "src/data/activity/ActivityInfo.h"

// Bingo: a board of six by six cells, numbered from 1 row by row, that draws open one at a time.
// Each full row, column and diagonal has an award, the number of full lines opens chests, and
// the full board wins the final award.
struct BingoModeData {
    static constexpr char boxEvent[] = "bingoBoxEvent";    // a chest has been claimed
    static constexpr char lineEvent[] = "bingoLineEvent";  // the screen has claimed a line
    static constexpr char logEvent[] = "bingoLogEvent";    // the winners have been told

    static constexpr int side = 6;
    static constexpr int lineCount = 14;

    struct Line {
        std::int64_t id = 0;
        // 1 to 6 the rows from the top, 7 to 12 the columns from the left, 13 the diagonal from the
        // top right, 14 the one from the top left.
        int number = 0;
        AwardEntry award;
    };
    struct FinalAward {
        AwardEntry award;
        std::string underSkinId;  // the picture that the open cells uncover
        std::string icon;
    };

    ActivityInfo activeConfig;
    Array<Line> activeBingoConfig;
    Array<Value> activeBingoBoxConfig;
    int suiji_num = 0;    // random draws that need no ticket
    int jifen = 0;        // points, which pay for a cell of one's choice
    int sumline_num = 0;  // full lines
    IdSet maskData;       // the open cells
    IdSet lineData;       // the lines claimed
    IdSet boxData;        // the chests claimed
    Array<std::string> logList;

    const std::optional<FinalAward>& getFinalAwardData() const { return finalAward_; }
    bool getMaskData(int cell) const { return maskData.contains(cell); }
    RewardState lineInfoById(std::int64_t id) const;
    Array<ActivityChest> getBoxList() const;
    RewardState boxInfoById(std::int64_t id) const;

    // The item that pays for a random draw, and the points that a chosen cell costs.
    static std::int64_t drawTicket();
    static std::int64_t appointBingoCost();
    bool canDraw() const;
    bool canAppoint() const { return jifen >= appointBingoCost(); }

    static void join();

private:
    void takeActivity(const Value& reply);
    void takeBoard(const Value& reply);
    bool isFull(int line) const;

    std::optional<FinalAward> finalAward_;
};

extern BingoModeData bingoModeData;
