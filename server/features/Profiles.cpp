#include "server/Command.h"
#include "server/Profile.h"

namespace server {

namespace {

// A player of another game server is shown with its number.
void getRoleDataById(Call& call) {
    require(call.flag("isUUID"), badRequest);
    const Player& other = call.world.player(call.text("roleId"), call.id("roleChannel"));
    Record profile = profileOf(other);
    if (other.server != call.server) profile.set("channel", other.server);
    call.reply.set("data", profile);
}

constexpr Command commands[] = {{"getRoleDataById", getRoleDataById}};

}  // namespace

extern const Feature profilesFeature{.commands = commands};

}  // namespace server
