#include "src/earlier/widgets/QDLabel.h"

#include "engine/data/Log.h"
#include "engine/data/Value.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

namespace {

std::string withoutBlanks(std::string_view text) {
    constexpr std::string_view blanks = " \t\n\r\f\v";
    const std::size_t first = text.find_first_not_of(blanks);
    return first == text.npos ? ""
                              : std::string(text.substr(first, text.find_last_not_of(blanks) - first + 1));
}

}  // namespace

QDLabel::QDLabel(std::string_view str, const std::vector<Color>& colors) {
    std::size_t coloured = 0;
    float x = 0;
    for (const Piece& piece : tab_cutText(str)) {
        logLine(std::to_string(children().size() + 1) + "\t" + piece.text);
        Label* label = addLabel(this, {.text = piece.text, .anchor = {0, 0}}, {x, 0});
        if (piece.isSetColor && !colors.empty())
            label->setColor(colors[std::min(coloured++, colors.size() - 1)]);
        x += label->size().width;
        logLine("currentPosX==" + Value(x).text());
    }
}

std::vector<QDLabel::Piece> QDLabel::tab_cutText(std::string_view text) {
    std::vector<Piece> pieces;
    for (std::size_t mark; (mark = text.find('$')) != text.npos; text.remove_prefix(mark + 1))
        pieces.push_back({withoutBlanks(text.substr(0, mark)), pieces.size() % 2 == 1});
    if (!text.empty()) pieces.push_back({withoutBlanks(text)});
    return pieces;
}

}  // namespace earlier
