#include "src/data/modes/ReportModeData.h"

#include "src/data/ModelRegistry.h"

ReportModeData reportModeData;

void ReportModeData::join() {
    models.add("ReportModeData", reportModeData);
}

void ReportModeData::parstServer(const Value& reply) {
    if (reply.has("wonderfulReport")) reportList = reply["wonderfulReport"];
}
