/*
 * Registers the warfare screen and the pop-up of its sweeps as views.
 */
#include "src/app/views/WarFare/WarFareSaodangNode.h"
#include "src/app/views/WarFare/WarFareView.h"

void registerWarFareViews() {
    registerViews<WarFareView, WarFareSaodangNode>();
}
