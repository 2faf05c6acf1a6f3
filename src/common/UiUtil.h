#pragma once

#include <string_view>

#include "src/common/LuaUtil.h"

// The second set of helpers for screens; the display layer adds badges to it.
namespace UiUtil {

// How often the notice pop-up has been shown since the start.
extern int popNoticeCount;

using LuaUtil::intstring;

// Whether a name that a player typed may be used: it holds neither "/" nor "\".
bool stringHandle(std::string_view name);

}  // namespace UiUtil
