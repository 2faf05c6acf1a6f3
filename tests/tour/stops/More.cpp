/*
 * Declares two tour stops for the menu of further entries.
 */
#include "tests/tour/Tour.h"

class MoreView;

static const Tour stops({
    {"entries", {"but_mainMore"}},
    {"without-chat", {inChannel("wzKYSDK"), view<MoreView>()}},
});
