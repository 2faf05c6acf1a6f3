#pragma once

#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/modes/ListedPlayer.h"

// A battle of two other players that the server offers for replay.
struct FeaturedReport {
    struct Side {
        std::string UId;  // nothing here uses it
        int vip = 0;
        std::string family;
        ListedPlayer roleData;         // with the whole role key, as a profile needs it
        Array<DOCardObject> cardList;  // in the order of their places, without gaps
    };

    FeaturedReport() = default;
    explicit FeaturedReport(const Value& entry);

    Value id;      // goes back as it came, to ask for the replay
    int type = 0;  // 1 arena, 2 planet plunder, 3 cross-server arena, 4 camp match
    int server = 0;
    std::string time;
    Side attackData;
    Side defendData;
};
