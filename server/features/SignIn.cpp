#include "server/Command.h"

namespace server {

namespace {

void snapshot(Call& call) {
    const std::string today = dateText(call.world.now());
    call.reply.set(
        "singIn",
        Record{
            {"day", today.substr(8, 2)}, {"month", today.substr(5, 2)}, {"daySign", 0}, {"vipDaySign", 0}});
}

}  // namespace

extern const Feature signInFeature{.snapshot = snapshot};

}  // namespace server
