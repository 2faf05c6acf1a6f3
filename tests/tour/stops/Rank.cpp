/*
 * Declares tour stops for the rankings. The first tabs are pressed one after another in the same
 * view, while each late tab starts from a view of its own.
 */
#include "src/enum/text/RankText.h"
#include "tests/tour/Tour.h"

class RankView;

namespace {

// The strip's last tabs lie beyond its edge.
Step lateTab(int caption) {
    return [caption](ClientHarness& game) {
        // Scrolling comes first, since a tab beyond the edge cannot be pressed.
        game.scrollTo(caption);
        game.press(caption);
    };
}

const Tour stops({
    {"level", {view<RankView>()}},
    {"arena", {onward, Text::arena}},
    {"cross-arena", {onward, Text::crossArena}},
    {"stars", {onward, Text::starsRanking}},
    {"tower", {view<RankView>(), lateTab(Text::towerRanking)}},
    {"boss", {view<RankView>(), lateTab(Text::bossRanking)}},
    {"cross-boss", {view<RankView>(), lateTab(Text::crossBossRanking)}},
    {"warfare", {view<RankView>(), lateTab(Text::warfareRanking)}},
});

}  // namespace
