#include "src/display/Renewal.h"

#include "engine/data/Clock.h"
#include "engine/scene/Node.h"  // its life ends the call-back
#include "engine/scene/Stage.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/TownModeData.h"
#include "src/display/NodeCalls.h"
#include "src/managers/SvrManager.h"

Renewal::Renewal(const Node* town) : town_(town) {
    every(town, 1, [this] { look(); });
    listen(town, SvrManager::replyLost, [this] { look(); });
    listen(town, {SvrManager::replyEvent, SvrManager::serverError}, [this] { hasHeard_ = true; });
}

void Renewal::look() {
    SvrManager& server = SvrManager::getInstance();
    const bool isOutdated = gameModeData.isOutdated();
    // The tutorial finds out by itself what a lost reply has done.
    const bool mustWait = townModeData.isGuideOpen || server.isBusy() || steadySeconds() < since_ + pause();
    if (isOutdated && mustWait) return;
    since_ = steadySeconds();
    touches_ = mainStage.touches.begun();
    hasHeard_ = false;
    if (!isOutdated)
        failures_ = 0;
    else
        server.renew("roleInfo", makeA3Handler(town_, [this] {
                         failures_ = gameModeData.isOutdated() ? failures_ + 1 : 0;
                     }));
}

// A server in trouble is spared. When it has answered something, the trouble may be over.
double Renewal::pause() const {
    if (hasHeard_) return 10 * (failures_ - 1);
    // After midnight each client asks at a moment of its own, or when its player does something: "No tries
    // left today" is said without a request.
    constexpr int minutes = 5;
    const bool isAwaited = gameModeData.inDoubt || mainStage.touches.begun() != touches_;
    const auto ownMoment = isAwaited ? 0 : roleInfoModeData.roleID % (minutes * 60);
    return static_cast<double>(ownMoment) + 30 * failures_ * failures_;
}
