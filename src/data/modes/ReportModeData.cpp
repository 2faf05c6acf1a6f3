/*
 * Fills the two lists of battle reports from either reply, each list on its own.
 */
#include "src/data/modes/ReportModeData.h"

#include "src/data/ModelRegistry.h"

ReportModeData reportModeData;

void ReportModeData::join() {
    models.add("ReportModeData", reportModeData)
        .reply("getWonderfulReport getKingReport", &ReportModeData::parstServer);
}

void ReportModeData::parstServer(const Value& reply) {
    // A list that was not sent keeps its earlier reports; one that was sent is replaced whole.
    if (Value sent = reply["wonderfulReport"]; sent.present()) reportList = {sent.begin(), sent.end()};
    if (Value sent = reply["kingReport"]; sent.present()) kingReportList = {sent.begin(), sent.end()};
}
