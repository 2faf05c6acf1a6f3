#pragma once

namespace Text {

constexpr int rules = 40349;

}  // namespace Text
