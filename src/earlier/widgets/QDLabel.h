#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"

namespace earlier {

// One line of text in which pairs of "$" mark the pieces to colour. They take the colours in turn,
// and the last one when those run out.
class QDLabel : public Node {
public:
    struct Piece {
        std::string text;
        bool isSetColor = false;

        bool operator==(const Piece&) const = default;
    };

    explicit QDLabel(std::string_view str = "传入的字符为nil", const std::vector<Color>& colors = {});

    // Without the blanks at their ends. What follows the last "$" is always plain.
    static std::vector<Piece> tab_cutText(std::string_view text);
};

}  // namespace earlier
