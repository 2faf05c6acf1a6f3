#pragma once

#include "engine/data/Value.h"

// The offers for a first payment, as far as the town and the view stack ask for them.
struct FirstPayModeData {
    bool isFailWin = false;  // the last battle was lost
    // The state of the offer that runs over several payments: { info: { first_id, state } }.
    Value wzKYFirstPayInfo;

    void parstServer(const Value& reply);

    static void join();
};

extern FirstPayModeData firstPayModeData;
