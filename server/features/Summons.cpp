#include "server/Command.h"

namespace server {

namespace {

void snapshot(Call& call) {
    call.reply.set("freeTimesByClint", Record{{"1", Record{{"free_times", 5}, {"huifuTime", 0}}},
                                              {"2", Record{{"free_times", "1"}, {"heroCt", 10}}}});
}

}  // namespace

extern const Feature summonsFeature{.snapshot = snapshot};

}  // namespace server
