/*
 * Draws a single ranking from the opening reply, choosing the reader of the rows and the drawing
 * of a row by mode. A reply for a mode other than these two leaves the board without a list.
 */
#include "src/app/views/Challenge/ChallengeRankNode.h"

#include "src/app/views/Challenge/ModeBoard.h"
#include "src/app/views/Challenge/RankRows.h"
#include "src/display/Kit.h"

ChallengeRankNode::ChallengeRankNode(const ViewData& reply) {
    // Without a line of tabs the board is lower than its kin, and everything stands higher on it.
    constexpr float less = 60;
    addBoard(this, {ModeBoard::size.width, ModeBoard::size.height - less}, text(Text::ranking));
    // The list and the note share this parent, so one shift of 60 / 2 = 30 lifts both and they
    // keep their distance.
    auto* page = add<Node>();
    page->setPosition(0, less / 2);

    if (reply["moudle"].sameId(ClintEnum::moudleWarFare)) {
        ModeBoard::showList(page, nullptr, Rankings::warfare(reply), RankRows::warfare);
    } else if (reply["moudle"].sameId(ClintEnum::moudlecChallengeTown)) {
        ModeBoard::showList(page, nullptr, Rankings::tower(reply), RankRows::tower);
        if (Value myRankStr = reply["rankingsArr"]["myRankings"]; myRankStr.present())
            addBoxText(page, captionOf(Text::myRank) + myRankStr.text(), 22, ModeBoard::note, Align::Center,
                       COLOR_GRAYBROWN);
    }
}
