/*
 * Plays from the making of a role through five guide scripts in each language, tapping where the
 * guide points. makeRole brings the client to the town, lesson follows one script and returns its
 * tapped steps, and playOn fights and strengthens the team until the next lesson appears. At each
 * tapped step the finger must lie on a control that can be seen, and a picture goes into a sheet
 * that the lessons share. At the end the recorded fights are checked and counted, and the log is
 * searched for flaws.
 */
#include "Pupil.h"
#include "src/app/views/Guide/GuideScripts.h"
#include "src/app/views/Guide/GuideView.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/LineUp.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/display/GuideRegister.h"
#include "src/enum/text/LoginText.h"
#include "tests/client/Languages.h"
#include "tests/game/PictureSheet.h"
#include "tests/game/Sight.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// From the first start of the client to the end of the last script. Every step is laid out in
// build/PRESET/screenshots/guide-LANGUAGE-N.png.
struct FirstHour : testing::TestWithParam<Language>, Pupil {
    void makeRole() {
        start();
        waitForScene("LoginScene");
        tap("语言  language");
        tap(GetParam().name);
        press(Text::play);
        typeInto("newcomer");
        press(Text::registerAccount);
        press("signIn");
        waitFor(Text::signedIn);
        press(Text::play);
        skipToResult();
        press("random");
        press("create");
        waitForScene("MainTownScene");
    }

    // Follows the script that is due, and gives the numbers of the steps that were tapped.
    std::vector<int> lesson(const std::string& name) {
        std::vector<int> steps;
        follow([&] {
            steps.push_back(townModeData.nowId);
            // The pause comes before the check and the picture, so both meet the step at rest.
            pass(0.8);
            expectFingerOnControl();
            look(name + " " + std::to_string(townModeData.nowId));
        });
        pass(0.5);
        look(name + " end");
        return steps;
    }

    void expectFingerOnControl() {
        // Steps count from one, the list from zero.
        const GuideStep step = GuideScripts::setList(townModeData.guideScript).at(townModeData.nowId - 1);
        const Vec2 finger = GuideView::inst->holePlace();
        EXPECT_TRUE(wholeScreen.contains(finger)) << townModeData.nowId;
        const Node* control = GuideRegister::btn(step.btn);
        // An ASSERT, because the control is dereferenced below. It leaves this method alone; the
        // lesson goes on.
        ASSERT_TRUE(control) << step.btn;
        EXPECT_EQ(middle(*control), finger) << step.btn;
        const auto isControl = [control](const Seen& seen) { return seen.node == control; };
        // The place can be right while another view covers the control, so it must also be among
        // the nodes that are seen.
        if (std::ranges::none_of(seenNodes(), isControl)) {
            ADD_FAILURE() << step.btn << " lies under another view";
        }
    }

    void look(const std::string& caption) {
        sheet.add(caption, app().screenshot());
        // A full sheet is saved at once; what is left in the last one is saved by the test.
        if (sheet.size() == PictureSheet::room) saveSheet();
    }

    void saveSheet() {
        const std::string name = std::string("guide-") + GetParam().code + "-" + std::to_string(++sheets);
        // The exchange leaves an empty sheet behind for the next pictures.
        EXPECT_TRUE(std::exchange(sheet, {}).save(screenshotPath(name)));
    }

    // Up to the next lesson, with no more than the opening script has taught.
    void playOn() {
        // Ends as soon as a guide stands on the screen. Twenty fights without one mean that the
        // lesson will not come, and the error names the level reached. Chests, draws and levels
        // come before the fight so that it has their benefit.
        for (int fights = 0; !GuideView::inst; ++fights) {
            if (fights == 20)
                throw Lost("No lesson comes at level " + std::to_string(roleInfoModeData.level));
            openChests();
            fillTeam();
            levelTeam();
            closePopUps();
            fightNextStage();
        }
    }

    void openChests() {
        constexpr const char* names[] = {"copperBox", "silverBox", "goldBox"};
        // The walk goes over a copy, since the replies to the requests may change the chapters.
        for (const auto& [id, chapter] : std::map(fbModeData.chapterData)) {
            for (int box = 0; box < 3; ++box) {
                if (chapter.boxState(box) == 1)
                    ask("getbox", {{"boxNum", names[box]}, {"chapterid", std::to_string(id)}});
            }
        }
    }

    // With the draws that cost no diamonds.
    void fillTeam() {
        for (auto kind : {ShopModeData::TicketSummon, ShopModeData::DiamondSummon}) {
            // The price is asked anew after each draw, so the loop ends when the next one is no
            // longer covered.
            while (shopModeData.drawPrice(kind, 1).covered)
                ask("getBuySummon", ShopModeData::getDrawCard(kind, 1));
        }
        for (const DOCardObject* hero : cardModeData.getCardListNotOnAry()) {
            // Asked for each hero anew, because the exchange before may have filled the last place
            // or brought in another copy of the same hero.
            if (cardModeData.battleAryNum() < cardModeData.battleAryMax() &&
                !cardModeData.isOnBattle(hero->cardId))
                ask("exchangeCardListAll",
                    {{"pList", LineUp::teamWith(hero->roleCardId, 0, cardModeData.battleAryNum())}});
        }
    }

    void levelTeam() {
        for (std::int64_t uid : Array(cardModeData.cardBattleAry)) {
            // An empty place gives no hero and is passed over. The others get five levels a round
            // while they are below their limit.
            auto hero = cardModeData.roleCardList.get(uid);
            if (hero && hero->lv < hero->getEvoLevel()) ask("cardLvUp", {{"card_Id", uid}, {"lvNumber", 5}});
        }
    }

    PictureSheet sheet;
    int sheets = 0;
};

}  // namespace

TEST_P(FirstHour, leadsThroughEveryScript) {
    makeRole();
    // The missing numbers, 4, 14, 19, 23, 26 and 32, are steps that pass without a tap. The
    // shorter scripts below have such gaps, too.
    EXPECT_THAT(lesson("opening"), ElementsAre(1, 2, 3, 5, 6, 7, 8, 9, 10, 11, 12, 13, 15, 16, 17, 18, 20, 21,
                                               22, 24, 25, 27, 28, 29, 30, 31, 33, 34, 35));
    EXPECT_EQ(roleInfoModeData.level, 4);
    playOn();
    EXPECT_THAT(lesson("second day"), ElementsAre(1, 3));
    playOn();
    EXPECT_THAT(lesson("level 14"), ElementsAre(1, 2, 3, 5, 6, 7));
    playOn();
    EXPECT_THAT(lesson("level 15"), ElementsAre(1, 2, 3, 4, 6));
    playOn();
    EXPECT_THAT(lesson("level 17"), ElementsAre(1, 2, 4));
    if (sheet.size() > 0) saveSheet();

    for (const Traffic::Exchange& exchange : traffic.all()) {
        // Fights without a stage number may be lost; those for a stage must be won.
        if (exchange.command != "fight" || exchange.fields["fbid"].isZero()) continue;
        EXPECT_TRUE(exchange.reply["data"]["isWin"].boolean()) << exchange.json();
    }
    // At a minute and a half for a battle and the taps around it, these fit into an hour.
    EXPECT_LE(traffic.count("fight"), 35u);
    EXPECT_THAT(flawsInLog(logged), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(InEveryLanguage, FirstHour, everyLanguage(), testing::PrintToStringParamName());
