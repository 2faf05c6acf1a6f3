/*
 * Walks through the campaign: chapters, boxes, elite and activity stages, and sweeps. Progress is
 * set on the server's player, while the chapter to open is set in the client's fbModeData before
 * the campaign button is pressed.
 */
#include "server/Player.h"
#include "src/data/modes/FBModeData.h"
#include "src/enum/Text.h"
#include "src/enum/text/FBText.h"
#include "tests/tour/Tour.h"

class FBChooseNode;

namespace {

const Step campaign = "btn_mainPve";
// Moves progress on to chapter 12, as the stops for chapters 10 to 12 need.
const Step levelled = given([](server::Player& player) { player.normalStage = 10001210; });

// The campaign as it opens after a fight on that chapter's first stage.
Step chapter(std::int64_t number) {
    return [number](ClientHarness& game) {
        // Stage numbers hold the chapter in the hundreds: chapter 3 gives 10000001 + 300 =
        // 10000301, its first stage. Set before the press, because the campaign opens at the
        // chapter of this stage.
        fbModeData.curNormalStageId = 10000001 + number * 100;
        game.press("btn_mainPve");
    };
}

const Tour stops({
    {"normal", {campaign}},
    {"earlier", {onward, "previous"}},
    {"box", {onward, "pve_boxOpen"}},
    {"box-claimed", {onward, Text::claim, popUpsClosed(), "pve_boxEmpty"}},
    {"box-locked", {campaign, "pve_boxClose"}},
    {"stage", {chapter(1), "stage10000103"}},
    {"sweep", {onward, Text::sweep, popUpsClosed()}},
    {"sweep-ten", {onward, Text::sweepTenTimes, popUpsClosed(), after(4)}},
    {"stage-far", {view<FBChooseNode>({{"fbid", 10001210}})}},
    {"scrolled",
     {campaign,
      [](ClientHarness& game) {
          // Pulls the map down by 400 units at the middle of the screen; the after(2) that follows
          // lets it come to rest.
          game.drag({320, 800}, {320, 400});
      },
      after(2)}},
    {"boss-next", {given([](server::Player& player) { player.normalStage = 10000204; }), campaign}},
    {"elite", {campaign, Text::elite}},
    {"elite-stage", {view<FBChooseNode>({{"fbid", 20000101}, {"itemId", 4020001}, {"needNum", 40}})}},
    {"elite-sweep", {onward, Text::sweep}},
    {"activities", {campaign, Text::activityStages}},
    {"activity", {onward, "pve_activePicture3"}},
    {"activity-locked",
     {given([](server::Player& player) { player.level = 35; }), campaign, Text::activityStages,
      "pve_activePicture1"}},
    {"locked",
     {given([](server::Player& player) {
          // Both a low level and progress in chapter 3 are set, and the wait after opening the
          // campaign comes before the screenshot.
          player.level = 9;
          player.normalStage = 10000305;
      }),
      campaign, after(1.2)}},
    {"newcomer", {asNewcomer(), campaign}},
    {"chapter-2", {chapter(2)}},
    {"chapter-4", {chapter(4)}},
    {"chapter-5", {chapter(5)}},
    {"chapter-6", {chapter(6)}},
    {"chapter-7", {chapter(7)}},
    {"chapter-8", {chapter(8)}},
    {"chapter-10", {levelled, chapter(10)}},
    {"chapter-11", {levelled, chapter(11)}},
    {"chapter-12", {levelled, chapter(12)}},
});

}  // namespace
