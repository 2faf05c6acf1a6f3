#include "server/Command.h"

namespace server {

namespace {

void snapshot(Call& call) {
    call.reply.set("sevenDay", Value::list({}));
}

}  // namespace

extern const Feature carnivalFeature{.snapshot = snapshot};

}  // namespace server
