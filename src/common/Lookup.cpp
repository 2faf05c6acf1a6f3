#include "src/common/Lookup.h"

#include "src/common/LuaUtil.h"

std::string captionOf(std::string caption) {
    if (LuaUtil::language == "en") return caption + ": ";
    // Between Chinese characters it is as wide as they are; "Lv" and "ID" keep a plain one.
    bool isLatin = caption.empty() || static_cast<unsigned char>(caption.back()) < 0x80;
    return caption + (isLatin ? ":" : "：");
}

std::string rowName(const Value& row) {
    return row[LuaUtil::languageColumn("name_")].text();
}

std::string rowInfo(const Value& row) {
    return row[LuaUtil::languageColumn("info_")].text();
}
