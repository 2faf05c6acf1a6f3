#include "server/Command.h"

namespace server {

namespace {

void snapshot(Call& call) {
    call.reply.set("mysteryShopCt", 0);
}

}  // namespace

extern const Feature mysteryShopFeature{.snapshot = snapshot};

}  // namespace server
