/*
 * Rebuilds the log on each show(): one line per winner with the prize, scrolled to the end.
 */
#include "src/app/views/Activity/WinnersLog.h"

#include "src/app/widgets/TypedText.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActivityText.h"

void WinnersLog::show(const Array<std::string>& winners, const std::string& prize) {
    constexpr float lineHeight = 27;
    removeAllChildren();
    // Winners A, B, C are listed as C, B, A.
    const std::vector<std::string> fromTheTop(winners.rbegin(), winners.rend());
    addList(this, place_, lineHeight, fromTheTop,
            [prize, width = place_.width](Node* cell, const std::string& winner) {
                // The name is held to 0.6 of the width first, then the whole line is fitted.
                fitWidth(addText(cell, oneLine(winner, 16, width * 0.6f) + text(Text::won) + prize, 18, {}),
                         width);
            })
        ->scrollView()
        ->scrollToBottom();
}
