/*
 * Draws the tutorial's hand at nine moments between 0 and 1 and checks each time that the first
 * solid pixel from the top, taken as its tip, is fewer than 25 points away from the figure's
 * origin in both directions.
 */
#include <gmock/gmock.h>

#include "SourceRoot.h"
#include "tools/artwork/Brush.h"
#include "tools/artwork/Effects.h"
#include "tools/artwork/Motif.h"
#include "tools/artwork/Workshop.h"

// Of the tutorial's screen only 50 by 50 points answer, in whose middle the figure stands.
TEST(TutorialHand, PointsWhereATapIsAnswered) {
    constexpr int side = 300;
    const std::string art = SIXFOLD_ROOT "/res/art";
    Motifs::load(filesEnding(art, {".art"}));
    std::vector<Effect> effects = readEffects(art + "/moving.effects");
    Effect& figure = *std::ranges::find(effects, "res/commonNo/effect/publicEffect/yindao", &Effect::path);
    // With the rings left in, the scan could meet one of them before the hand.
    std::erase_if(figure.lines, [](const std::string& line) { return line.find("ring ") != line.npos; });
    Skeleton hand;
    figure.build(hand);
    for (double time = 0; time <= 1; time += 0.125) {
        Brush screen(side, side);
        cairo_translate(screen.context(), side / 2, side / 2);
        hand.draw(screen, "shoushi", time);
        cairo_surface_flush(screen.surface());
        const unsigned char* opacity = cairo_image_surface_get_data(screen.surface()) + 3;
        int tip = 0;
        while (tip < side * side - 1 && opacity[tip * 4] < 128) ++tip;
        // With a side of 300, tip 45160 is column 160 of row 150, hence x = 10 and y = 0. An empty
        // picture ends the scan at 89999, hence 149, 149, which fails.
        const int x = tip % side - side / 2;
        const int y = tip / side - side / 2;
        EXPECT_LT(std::max(std::abs(x), std::abs(y)), 25) << x << ", " << y;
    }
}
