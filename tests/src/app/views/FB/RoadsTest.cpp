/*
 * Walks from the screens of the game modes into the views behind their buttons and back, and
 * checks which taps reach a stage on the chapters' map. The check of a bar first closes everything
 * and then leaves that mode's screen open, so single roads tried after it start from there.
 */
#include "FightsFixture.h"
#include "engine/scene/ScrollView.h"

class ArenaRankNode;
class BloodSummonView;
class ChallengeRankNode;
class ChallengeReward;
class ChallengeServerInfoNode;
class ChallengeShopNode;
class FBChooseNode;
class HelpView;

namespace {

struct ModeRoadsTest : FightsFixture {
    // The button opens the view, and the mode's screen is still there when that has closed.
    template <class V>
    void expectRoad(const char* button) {
        press(button);
        EXPECT_TRUE(display.isOpen<V>()) << button;
        display.closeView();
        step();
        EXPECT_TRUE(shows("btn_commonRank")) << button;
    }

    template <class Ranking>
    void expectBar(const char* feature) {
        SCOPED_TRACE(feature);
        display.closeAll();
        openFeature(feature);
        expectRoad<ChallengeShopNode>("btn_commonShop");
        expectRoad<Ranking>("btn_commonRank");
        expectRoad<ChallengeReward>("btn_commonAward");
        expectRoad<HelpView>("btn_info");
    }
};

TEST_F(ModeRoadsTest, eachButtonOfAModesBarLeadsToItsScreenAndBack) {
    expectBar<ChallengeRankNode>(ClintEnum::moudlecChallengeTown);
    expectBar<ChallengeRankNode>(ClintEnum::moudleWarFare);
    expectBar<ArenaRankNode>(ClintEnum::moudleWorldBoss);
    expectRoad<BloodSummonView>("btn_commonBloodAward");
    expectBar<ArenaRankNode>(ClintEnum::moudleWorldBossCross);
    expectRoad<ChallengeServerInfoNode>("btn_commonServer");
}

TEST_F(ModeRoadsTest, aStageThatHasSlidUnderTheChaptersBarTakesNoTap) {
    press("btn_mainPve");
    Node* stage = waitFor("stage10001003");
    auto* map = static_cast<ScrollView*>(waitFor(ofClass<ScrollView>()));
    // Shifting by 235 minus the stage's present height puts the stage exactly at 235, under the
    // bar. The second tap, at 280, must still open it, which shows that the first failed because
    // of the bar and not because the stage had gone.
    map->setOffset({0, 235 - stage->worldPosition().y});
    press(Vec2{stage->worldPosition().x, 235});
    EXPECT_FALSE(display.isOpen<FBChooseNode>());
    press(Vec2{stage->worldPosition().x, 280});
    EXPECT_TRUE(display.isOpen<FBChooseNode>());
}

}  // namespace
