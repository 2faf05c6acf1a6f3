/*
 * Draws one planet as a button with its picture and lets it bob around its home position on a
 * timer. The occupier's head, name and clock, or the word that the planet is free, are children of
 * the same node and so move with it. Their places come from the planet's layout in the model.
 */
#include "src/app/views/StarWar/StarWarMainCell.h"

#include <cmath>
#include <numbers>

#include "engine/data/Random.h"
#include "src/app/views/StarWar/OccupationClock.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/display/Kit.h"
#include "src/enum/text/StarWarText.h"

namespace {

Vec2 placeOf(StarWarModeData::PlanetConfig::Point point) {
    return {point.x, point.y};
}

}  // namespace

// The random start keeps the planets from bobbing in step. It may exceed a full turn, but the
// first drift brings it into range: 10 becomes 10.05 and then about 3.77.
StarWarMainCell::StarWarMainCell(const StarWarModeData::PageEntry& planet, Handler<> tapped)
    : home_(placeOf(planet.planetConfig.pos)), angle_(static_cast<double>(chance.integer(1, 360))) {
    UIButton* ball = addButton(this, pictureOf(planet.cellConfig), {}, {}, std::move(tapped));
    ball->setName("planet" + std::to_string(planet.planetConfig.num));
    // The ball fills the node's box exactly, and with the anchor in the middle the home position
    // is the centre of the picture.
    ball->setPosition(ball->size().width / 2, ball->size().height / 2);
    setSize(ball->size());
    setAnchor(0.5f, 0.5f);

    if (planet.cellData)
        addOccupier(*planet.cellData, planet.planetConfig);
    else
        addText(this, text(Text::planetFree), 22, placeOf(planet.planetConfig.noDataInfoPos), 0.5f,
                COLOR_GREEN);

    // The first step is made at once, since nothing else sets the position before the timer runs.
    drift();
    every(this, 0.03, [this] { drift(); });
}

std::string StarWarMainCell::pictureOf(const Value& planetRow) {
    // The pictures are numbered against the rarity: rarity 1 takes star_ball6 and rarity 6 takes
    // star_ball1.
    return "uiStarWar/star_ball" + std::to_string(7 - planetRow["rare"].integer()) + ".png";
}

void StarWarMainCell::addOccupier(const PlanetOccupation& occupation,
                                  const StarWarModeData::PlanetConfig& layout) {
    // A tap on the head is one on the planet under it.
    addPlayerHead(this, {occupation.spirit, occupation.medal, {}}, placeOf(layout.iconPos), layout.iconScale);
    Vec2 info = placeOf(layout.infoPos);
    fitWidth(addText(this, oneLine(withServer(occupation.channel, occupation.role_name), 16, 190), 20, info,
                     0.5f, StarWarModeData::getNameColor(occupation.color)),
             190);
    add<OccupationClock>(occupation, 18.0f)->setPosition(info.x, info.y - 25);
}

void StarWarMainCell::drift() {
    angle_ = std::fmod(angle_ + 0.05, 2 * std::numbers::pi);
    // The height swings from 2 below home to 4 above it. A turn takes about 126 steps of 0.03
    // seconds, a little under 4 seconds.
    setPosition(home_.x, home_.y + static_cast<float>(1 + 3 * std::cos(angle_)));
}
