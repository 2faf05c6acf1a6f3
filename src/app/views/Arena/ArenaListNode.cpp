/*
 * Builds one opponent's row in the arena. An opponent with a spirit gets the head of a player; one
 * without starts with the default head, which then takes on a robot's face and profile.
 */
#include "src/app/views/Arena/ArenaListNode.h"

#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ArenaOpponentRow.h"
#include "src/display/Kit.h"

ArenaListNode::ArenaListNode(const ArenaOpponentRow& opponent) : OpponentRow(arenaModeData, opponent.rank) {
    addNameAndPower(opponent);
    if (opponent.spirit) {
        addPlayerHead(this, {*opponent.spirit, opponent.medal, opponent.role_id}, headPlace, headScale);
    } else {
        HeroIcon* head = addPlayerHead(this, {0, 0, {}}, headPlace, headScale);
        // An id that is not in the robot table leaves the default head, without a tap handler.
        if (Value robot = tableRow("arenaRobot", opponent.robot_id); robot.present()) {
            head->setRobotIcon(opponent.robot_id);
            openRobotOnTap(head, robot);
        }
    }
    addOffer("getMoBaiAward", ClintEnum::jingjichang);
}
