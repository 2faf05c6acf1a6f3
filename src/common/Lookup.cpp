#include "src/common/Lookup.h"

#include "src/common/LuaUtil.h"

std::string colon() {
    return LuaUtil::language == "en" ? ": " : ":";
}

std::string rowName(const Value& row) {
    return row[LuaUtil::languageColumn("name_")].text();
}

std::string rowInfo(const Value& row) {
    return row[LuaUtil::languageColumn("info_")].text();
}
