#include "server/Command.h"

namespace server {

namespace {

void snapshot(Call& call) {
    call.reply.set(
        "friend",
        Value::parse(R"({"data": {"hots": [], "mpDB": {"mpRecv": [], "mpSend": []}, "chaxun": []}})"));
}

}  // namespace

extern const Feature friendsFeature{.snapshot = snapshot};

}  // namespace server
