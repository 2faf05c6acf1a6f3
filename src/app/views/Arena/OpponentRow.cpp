/*
 * Draws one rank of a ladder and offers worship or a fight. The constructor lays down the plate
 * and the rank mark, and derived rows then add name, power and button. The ladder is held by
 * reference: the player's rank, the fights left and the worship state are read from it, and a
 * fight lowers its count.
 */
#include "src/app/views/Arena/OpponentRow.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/data/modes/ArenaLadder.h"
#include "src/data/modes/ArenaOpponentRow.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/enum/text/ArenaText.h"

namespace {

constexpr float linesLeft = 215;
constexpr float linesWidth = 236;
constexpr Vec2 buttonPlace{520, 0};
constexpr Size buttonSize{130, 56};

}  // namespace

OpponentRow::OpponentRow(ArenaLadder& ladder, int rank) : ladder_(ladder), arenaId_(rank) {
    // Ranks 1 to 3 have plates of their own, arena_list1 to arena_list3; the others share
    // arena_listAll.
    bool hasMedal = rank >= 1 && rank <= 3;
    addSprite(this, "res/common/uiArena/arena_list" + (hasMedal ? std::to_string(rank) : "All"), {305, 0});
    addRankMark(this, rank, {64, 0});
}

void OpponentRow::addName(std::string_view name) {
    addBoxText(this, name, 22, {linesLeft, 4, linesWidth, 32}, Align::Left,
               arenaId_ == ladder_.myRanking ? COLOR_JINSE : COLOR_CHUN_WHITE);
}

void OpponentRow::addNameAndPower(const ArenaOpponentRow& opponent) {
    // The level stands two blanks behind the name.
    addName(withLevel(opponent.name + " ", opponent.level.value_or(0), linesWidth));
    // honor is preferred to power where the opponent has it, and only then is the number coloured
    // by its size.
    addBoxText(this, powerText(opponent.honor.value_or(opponent.power)), 21, {linesLeft, -36, linesWidth, 32},
               Align::Left,
               opponent.honor ? LuaUtil::getColorByFightPoint(*opponent.honor) : COLOR_CHUN_WHITE);
}

void OpponentRow::addOffer(const char* worshipCommand, int fightType) {
    // A rank that may not be fought gets the worship button, which shows only while isMobai holds.
    // A rank that may be fought gets the red button, unless it is the player's own, which leaves
    // fightButton_ null.
    if (!ladder_.isFightByRank(arenaId_)) {
        UIButton* worship = addButton(this, "btn_normalBlue.png", text(Text::admire), buttonPlace, [=, this] {
            request(this, worshipCommand, {{"mobaiID", arenaId_}});
        });
        worship->setSize(buttonSize);
        follow(
            worship, [this] { return ladder_.isMobai(arenaId_); },
            [worship](bool isOffered) { worship->setVisible(isOffered); });
    } else if (arenaId_ != ladder_.myRanking) {
        fightButton_ = addButton(this, "btn_normalRed.png", text(Text::fight), buttonPlace,
                                 [this, fightType] { fight(fightType); });
        fightButton_->setSize(buttonSize);
        fightButton_->price = samePrice;
    }
}

void OpponentRow::fight(int fightType) {
    if (ladder_.fightCt <= 0) return display.showTip(text(Text::noTriesLeftToday));
    // No reply tells the fights left, and this one is spent even when the screen has gone.
    request(nullptr, "fight", {{"fbid", 0}, {"fightType", fightType}, {"rank", arenaId_}},
            [&ladder = ladder_, row = NodeRef<Node>(this)](const Value& reply) {
                // The row is captured through a NodeRef, which tests false once the row is gone;
                // the battle is then not played.
                --ladder.fightCt;
                if (row) playBattle(reply);
            });
}
