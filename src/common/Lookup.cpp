#include "src/common/Lookup.h"

#include "src/common/LuaUtil.h"

std::string colon() {
    return LuaUtil::language == "en" ? ": " : ":";
}
