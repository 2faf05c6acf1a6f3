/*
 * Builds one opponent's row in the cross-server arena, with the name, power, head and offer drawn
 * by the shared OpponentRow and player parts.
 */
#include "src/app/views/Arena/ArenaCrossListNode.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaOpponentRow.h"
#include "src/enum/ClintEnum.h"

ArenaCrossListNode::ArenaCrossListNode(const ArenaOpponentRow& opponent)
    : OpponentRow(arenaCrossModeData, opponent.rank) {
    // Neither a robot nor a level means there is nobody to show, so the row ends here without a
    // head or an offer.
    if (opponent.robot_id <= 0 && !opponent.level) {
        addName("数据错误");
        return;
    }
    addNameAndPower(opponent);
    addPlayerHead(this,
                  opponent.robot_id <= 0 && opponent.spirit
                      ? PlayerHead(*opponent.spirit, opponent.medal, opponent.role_id)
                      : PlayerHead(0, 0, {}),
                  headPlace, headScale);
    addOffer("getMoBaiAwardCross", ClintEnum::arenaCross);
}
