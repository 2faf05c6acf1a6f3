#pragma once

#include "src/earlier/widgets/AtlasLabel.h"

namespace earlier {

// Digits from a strip that holds the glyphs 0 to 9, from the node's lower left corner on.
class QDNumberSprite : public AtlasLabel {
public:
    QDNumberSprite(std::string_view digits, std::string_view strip, float digitWidth, float digitHeight)
        : AtlasLabel(digits, strip, {digitWidth, digitHeight}) {}
};

}  // namespace earlier
