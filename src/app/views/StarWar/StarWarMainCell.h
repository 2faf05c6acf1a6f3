#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/data/modes/StarWarModeData.h"

// A planet that floats at its place on the page, with the head, name and time of its occupier, or
// the word that it is free. Its box is that of its picture.
class StarWarMainCell : public Node {
public:
    StarWarMainCell(const StarWarModeData::PageEntry& planet, Handler<> tapped);

    // The picture of a row of the table "starWarPillage".
    static std::string pictureOf(const Value& planetRow);

private:
    void addOccupier(const PlanetOccupation& occupation, const StarWarModeData::PlanetConfig& layout);
    void drift();

    Vec2 home_;
    double angle_;
};
