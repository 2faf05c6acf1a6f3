#include "src/earlier/live/LiveSvrManager.h"

#include "src/common/EventA3.h"
#include "src/data/GameModeData.h"
#include "src/managers/SvrManager.h"

namespace earlier {

LiveSvrManager::LiveSvrManager() {
    compareClocks();
    dataEvent.addEventListener(::SvrManager::replyEvent, makeA3Handler(this, &LiveSvrManager::compareClocks));
}

void LiveSvrManager::compareClocks() {
    zoneShift_ = gameModeData.getServerData() - gameModeData.getServerTimeStamp();
}

std::int64_t LiveSvrManager::getNowServerTime() const {
    return gameModeData.getServerTimeStamp() + zoneShift_;
}

void LiveSvrManager::s_httpRequest(std::string_view command, Handler<const Value&> onReply,
                                   const Record& fields) {
    ::SvrManager::getInstance().s_httpRequest(command, std::move(onReply), fields);
}

}  // namespace earlier
