#pragma once

#include "engine/data/Value.h"

// The offers for a first payment, as far as the town and the view stack ask for them.
struct FirstPayModeData {
    // The packs whose first purchase brings more have changed.
    static constexpr char updateFirstPayDoubleEvent[] = "updateFirstPayDoubleEvent";

    bool isFailWin = false;  // the last battle was lost
    // The state of the offer that runs over several payments: { info: { first_id, state } }.
    Value wzKYFirstPayInfo;

    // Whether each pack, by its id, has given what its first purchase brings on top.
    Value firstPayDouble;

    void parstServer(const Value& reply);

    static void join();
};

extern FirstPayModeData firstPayModeData;
