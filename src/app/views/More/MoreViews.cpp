/*
 * Registers MoreView, the only view of its group.
 */
#include "src/app/views/More/MoreView.h"

void registerMoreViews() {
    registerViews<MoreView>();
}
