#pragma once

#include <vector>

#include "engine/data/Value.h"
#include "src/display/UIButton.h"

// One activity in the town's strip, by its row of the table "activeSequence". A tap opens the
// activity; a swipe over it scrolls the strip.
class MainTownScrollList : public UIButton {
public:
    explicit MainTownScrollList(const Value& row);

    // The activities of the strip, in their order: those that run, and always exactly one of
    // the two that reward recharging.
    static std::vector<Value> running();

    const int listId;

    enum {
        jianianhua = 1001,
        openArena,
        payActive,
        costActive,
        activeShop,
        otherServer,
        jifenshop,
        dazhe,
        cat,
        login,
        energy,
        sevenDayLogin,
        payAcrossRank,
        payOpenServer = 1015,
        wheel,
        bingo,
    };

private:
    void open();
};
