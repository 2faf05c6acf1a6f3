/*
 * Registers the rules pop-up as a view, in one call.
 */
#include "src/app/views/Help/HelpView.h"

void registerHelpViews() {
    registerViews<HelpView>();
}
