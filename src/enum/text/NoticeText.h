#pragma once

namespace Text {

constexpr int closeNotices = 19736;

}  // namespace Text
