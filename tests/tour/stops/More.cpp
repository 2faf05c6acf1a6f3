#include "tests/tour/Tour.h"

static const Tour stops({
    {"entries", {"but_mainMore"}},
    {"without-chat", {inChannel("wzKYSDK"), view<MoreView>()}},
});
