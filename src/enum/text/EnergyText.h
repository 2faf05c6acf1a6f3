#pragma once

namespace Text {

constexpr int stillClosed = 40388;

}  // namespace Text
