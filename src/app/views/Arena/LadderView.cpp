/*
 * Draws the header above the opponents. Rank and power are written once, in the constructor, while
 * the line with the fights left and their price is written by showFights. That runs at the end of
 * the constructor, once tries_ exists, and again from the callback given to TriesLine.
 */
#include "src/app/views/Arena/LadderView.h"

#include "src/app/widgets/TriesLine.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/ArenaLadder.h"
#include "src/display/Kit.h"
#include "src/enum/text/ArenaText.h"

LadderView::LadderView(const ArenaLadder& ladder, Fights fights) : ladder_(ladder), fights_(fights) {
    addSprite9(this, "public_twoFrame.png", {536, 102}, {288, 914});
    addBoxText(this, captionOf(Text::myRank) + std::to_string(ladder.myRanking), 22, {42, 918, 220, 32},
               Align::Left, COLOR_GRAYBROWN);
    addBoxText(this, captionOf(Text::myPower) + Value(roleInfoModeData.honor).text(), 22,
               {270, 918, 270, 32});
    tries_ = add<TriesLine>(text(Text::fightsLeft), fights.buyCommand, [this] { showFights(); });
    tries_->setPosition(42, 894);
    showFights();
}

void LadderView::showFights() {
    tries_->show(std::to_string(ladder_.fightCt) + "/" + std::to_string(systemNumber(fights_.dailyRow)),
                 systemNumber(fights_.priceRow));
}
