#pragma once

#include "src/earlier/outside/SvrManager.h"

namespace earlier {

// The live client's gateway and its clock, for g_svrManager.
class LiveSvrManager : public SvrManager {
public:
    std::int64_t getNowServerTime() const override;
    void s_httpRequest(std::string_view command, Handler<const Value&> onReply,
                       const Record& fields) override;
};

}  // namespace earlier
