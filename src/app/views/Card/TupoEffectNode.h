#pragma once

#include <string>

#include "engine/data/Color.h"
#include "src/data/Attribute.h"
#include "src/display/View.h"

class DOCardObject;

// The hero with the unique id `cardId` after a step, beside what it was before. For the `type`
// "tupo" that was one evolution less. A transfiguration, "bianshen", leaves no trace of the old
// values, so it hands them over as `before`, a Standing. A tap anywhere closes it.
class TupoEffectNode : public View {
public:
    // One side of the comparison.
    struct Standing {
        static Standing atEvolution(const DOCardObject& hero, int evolutionShift);
        // As the hero is now, named after the step of transfiguration that it has reached.
        static Standing transfigured(const DOCardObject& hero);

        std::string title;
        Color color;
        Attributes points;
    };

    explicit TupoEffectNode(const ViewData& data);

private:
    void addHero(const DOCardObject& hero);
    void addColumn(const Standing& standing, float x, Color valueColor);
};
