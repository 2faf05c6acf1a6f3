#include "server/Command.h"

namespace server {

namespace {

void snapshot(Call& call) {
    call.reply.set("sD", Value::list({}));
}

}  // namespace

extern const Feature shopFeature{.snapshot = snapshot};

}  // namespace server
