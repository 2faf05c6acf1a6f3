#pragma once

namespace Text {

constexpr int dailyLogin = 40383;

}  // namespace Text
