/*
 * Lines up a countdown and, for an occupation still in its safe time, a lock that a timer checks
 * again every second.
 */
#include "src/app/views/StarWar/OccupationClock.h"

#include "src/app/widgets/ClockLabel.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/display/Kit.h"

OccupationClock::OccupationClock(const PlanetOccupation& occupation, float fontSize, Handler<> over) {
    std::vector<Node*> pieces;
    ClockLabel* clock = addClock(this, {}, fontSize, {});
    clock->countDown(StarWarModeData::getLeftTime(occupation.end_time), std::move(over));
    pieces.push_back(clock);

    if (StarWarModeData::isInSafe(occupation.safe_time)) {
        Sprite* lock = addSprite(this, "public_lock");
        // The lock grows with the digits: a font size of 18 gives a scale of 0.4.
        lock->setScale(fontSize / 45);
        every(this, 1,
              [lock, safe = occupation.safe_time] { lock->setVisible(StarWarModeData::isInSafe(safe)); });
        pieces.push_back(lock);
    }
    // The row's length becomes the node's width, so the anchor below centres the whole row.
    setSize(lineUp(pieces, {}, 0, 3), 0);
    setAnchor(0.5f, 0.5f);
}
