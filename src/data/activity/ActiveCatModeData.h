#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// The lucky cat: each try costs diamonds and wins as many as the server draws. The VIP level
// says how many tries there are.
struct ActiveCatModeData {
    // A try has won lastAdd.
    static constexpr char luckyCatAwardEvent[] = "luckyCatAwardEvent";

    struct Period {
        std::string id;
        bool isCat = false;
        std::optional<std::int64_t> start, end;
        std::string endTime;  // as it is shown
    };
    struct Win {
        std::string role_name;
        std::int64_t cat_award = 0;
    };
    enum class Try { Send, NoneLeft, TooFewDiamonds };

    Array<Period> activeConfig;
    Array<Win> logList;
    int catTimes = 0;  // tries made
    std::int64_t lastAdd = 0;
    Value curActiveId;  // the "activeId" of a try: the id of a period as text, or the first cat's number
    std::string endTimeStr;

    void parstServer(const Value& reply);
    // Takes the reply to "getCsvActive", which the router hands on since it serves any activity.
    void takePeriods(const Value& reply);
    // The fields of one of the two commands that open the activity. For "getActiveLuckyCatInfos" it
    // first makes the period that runs at the moment the current one, or the first cat when none does.
    Record getParam(std::string_view command);

    static int getMaxCatTimes();
    // The row of a try, counted from 1, with its "cost" and "maxAward"; absent past the last.
    static Value getCatConfigByTimes(int times);
    Try nextTry() const;

    static void join();

private:
    void chooseActivity();
};

extern ActiveCatModeData activeCatModeData;
