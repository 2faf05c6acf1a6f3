/*
 * Declares tour stops for the notice board and one notice.
 */
#include "tests/tour/Tour.h"

static const Tour stops({
    {"board", {"active_notice", notInReview}},
    {"text", {onward, "2026-06-07"}},
});
