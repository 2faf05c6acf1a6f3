/*
 * Reads reports of attacks from a reply, be it a list or one bare report.
 */
#include "src/data/modes/DefenceReportRow.h"

namespace {

DefenceReportRow read(const Value& row) {
    return {row["id"], row["attack_name"].text(), row["defense_name"].text(),
            row["is_success"].integer() == 1, row["modify_time"].text()};
}

}  // namespace

Array<DefenceReportRow> DefenceReportRow::listOf(const Value& reply) {
    Value sent = reply["defenseReport"];
    // A bare report is known by its own fields; the loop below would take each field for a report.
    if (sent.has("id") && sent.has("attack_name")) return {read(sent)};
    Array<DefenceReportRow> reports;
    for (const Value& row : sent) reports.push(read(row));
    return reports;
}
