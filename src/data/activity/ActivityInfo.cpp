/*
 * Copies a server row of an activity into typed fields and keeps the row itself, from which both
 * descriptions are read on each call.
 */
#include "src/data/activity/ActivityInfo.h"

#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/common/TableText.h"

ActivityInfo::ActivityInfo(const Value& row)
    : id(row["id"].integer()),
      startTime(row["startTime"].text()),
      endTime(row["endTime"].text()),
      backPic(row["backPic"].text()),
      crossServer(row["crossServer"]),
      activeBatch(row["activeBatch"]),
      row_(row) {
    std::vector<std::string> figure = CsvStrSplit(row["spine"].view(), ":");
    // Pads a text without ":" with an empty animation name and drops parts after the second.
    figure.resize(2);
    spine = figure[0];
    spineAnimation = figure[1];
    spineY = row["spineY"].number(spineY);
}

std::string ActivityInfo::description() const {
    return rowInfo(row_);
}

std::string ActivityInfo::description(int tab) const {
    return row_[LuaUtil::languageColumn("info_")].decoded().entry(tab + 1).text();
}
