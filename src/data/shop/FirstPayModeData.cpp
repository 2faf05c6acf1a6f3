#include "src/data/shop/FirstPayModeData.h"

#include "src/common/EventA3.h"
#include "src/data/ModelRegistry.h"

FirstPayModeData firstPayModeData;

void FirstPayModeData::join() {
    models.add("FirstPayModeData", firstPayModeData)
        .snapshot("kyFirstPay",
                  [](FirstPayModeData& model, const Value& state) { model.wzKYFirstPayInfo = state; });
}

void FirstPayModeData::parstServer(const Value& reply) {
    std::string act = reply["mod"].text();
    const char* block = act == "getContinuityFirstPay"   ? "info"
                        : act == "awdContinuityFirstPay" ? "newState"
                                                         : "";
    if (reply.has("sendStatusArr")) {
        firstPayDouble = reply["sendStatusArr"];
        dataEvent.dispatchEventSync({updateFirstPayDoubleEvent, true});
    }
    if (reply.has(block)) wzKYFirstPayInfo = Record{{"info", reply[block]}};
}
