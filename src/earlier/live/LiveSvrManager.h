#pragma once

#include <memory>

#include "src/earlier/outside/SvrManager.h"

namespace earlier {

// The live client's gateway and its clock, for g_svrManager.
class LiveSvrManager : public SvrManager {
public:
    LiveSvrManager();

    std::int64_t getNowServerTime() const override;
    void s_httpRequest(std::string_view command, Handler<const Value&> onReply,
                       const Record& fields) override;

    // Ends the listener for replies.
    std::weak_ptr<const bool> life() const { return life_; }

private:
    void compareClocks();

    // The live client's running clock is the server's date text, read in the device's time zone. It
    // is this far behind the seconds since 1970 when the two lie in different zones.
    std::int64_t zoneShift_ = 0;
    std::shared_ptr<const bool> life_ = std::make_shared<const bool>();
};

}  // namespace earlier
