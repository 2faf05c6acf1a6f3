/*
 * Plays the hero window through a simulated client and compares three things: the request that
 * left, the hero as the client's data now holds it, and the texts on screen. A test first lets
 * open edit the hero on the server and sign in again, so that the client loads the edited state,
 * and then presses its way on. Tables are swapped and replies altered before the step that reads
 * them. The uid noted by open ties the data lookups and the expected JSON to the same hero.
 */
#include "src/data/card/HeroGrowth.h"

#include "server/Player.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/display/Display.h"
#include "src/display/GuideRegister.h"
#include "src/enum/Unlock.h"
#include "src/enum/text/CardText.h"
#include "src/enum/text/FormationText.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/TableInPlace.h"

class CardExchangeSkin;
class CardUpNode;
class ChooseCriSkillNode;
class HelpView;
class SearchItemNode;

namespace {

// nth counts from one, so skillIcon.nth(3) is the icon of the third skill slot.
const Target skillIcon = ofClass<SkillIcon>();
const Target closeButton = "public_close";

// The veteran's first hero, changed as a test needs it, in its window.
struct HeroGrowthTest : VeteranTest {
    // The uid is noted before change runs, so a change may empty the team slot without losing the
    // hero. Signing in comes after the edit, because the client would otherwise show the old
    // state. Tab 0 is the level page, 1 the skills, 2 the unique skill and 3 the transfiguration.
    void open(const std::function<void(server::Player&, server::Hero&)>& change, int tab = 0) {
        onPlayer([&](server::Player& player) { change(player, player.hero(uid = player.team[0])); });
        signInAgain();
        display.pushView<CardUpNode>({{"cardId", uid}, {"tab", tab}});
        step();
    }
    // Looks the hero up at each call instead of keeping a pointer across logins. He must be in the
    // client's list, as the result is dereferenced unchecked.
    DOCardObject& hero() const { return *cardModeData.roleCardList.get(uid); }
    std::string withUid(const std::string& before, const std::string& after) const {
        return before + std::to_string(uid) + after;
    }
    // Expects the points as whole numbers, cut and not rounded. The small addition keeps a value
    // such as 119.9999999 from being cut to 119 instead of 120. A shift of -1 asks for the points
    // one evolution lower.
    void expectPointsShown(int evolutionShift = 0) {
        for (double value :
             {hero().getHp(evolutionShift), hero().getAtk1(evolutionShift), hero().getAtk2(evolutionShift)})
            EXPECT_TRUE(shows(std::to_string(static_cast<std::int64_t>(value + 1e-6)))) << value << "\n"
                                                                                        << shownTexts();
    }

    std::int64_t uid = 0;
};

}  // namespace

// One long chain in which later steps need the earlier ones: the evolution needs the level cap to
// be reached, and the team and gear steps expect the level and evolution gained before.
TEST_F(HeroGrowthTest, oneHeroGoesAllTheWay) {
    // The first of the team begins anew outside it, and its place is free.
    open([](server::Player& player, server::Hero& hero) {
        // Fields that are not named here fall back to their defaults, so skills, potential and the
        // like start from nothing. At evolution 11 the level cap is 47, which leaves three levels
        // to gain from 44.
        hero = {.uid = hero.uid, .card = hero.card, .skin = hero.skin, .level = 44, .evolution = 11};
        player.team[0] = 0;
        player.undressMisfits();
    });
    expectPointsShown();
    press(text(Text::raiseLevels, "1"));
    EXPECT_EQ(traffic.last("cardLvUp").json(), withUid(R"({"card_Id":)", R"(,"lvNumber":1})"));
    EXPECT_TRUE(shows("Lv: 45 / 47"));
    expectPointsShown();

    // Five levels are asked for at level 45, but the cap of 47 ends the rise after two. The page
    // then offers the evolution and already names the next cap, 50.
    press(text(Text::raiseLevels, "5"));
    EXPECT_TRUE(shows("Lv. 47/50"));
    press(Text::evolveHero);
    EXPECT_EQ(traffic.last("cardTupo").json(), withUid(R"({"card_Id":)", "}"));
    EXPECT_TRUE(shows(rowName(hero().getCSV()) + "+12"));
    // The evolution window shows old and new points side by side, so the values of evolution 11
    // and of evolution 12 must both be found.
    expectPointsShown(-1);
    expectPointsShown();
    press(Text::tapToGoOn);
    EXPECT_TRUE(shows("Lv: 47 / 50"));

    press(Text::skillsTab);
    press(skillIcon.nth(3));
    std::int64_t third = skillsInSlot(tableRow("skin", hero().skin), 3).front();
    press(Text::trainSkill);
    EXPECT_EQ(traffic.last("cardSkillUp").json(), withUid(R"({"card_Id":)", R"(,"skillId":3})"));
    // Stored skill levels count from zero and shown ones from one: a stored 1 reads as "Lv.2",
    // while skillDescription takes the stored number.
    ASSERT_EQ(hero().skillLv3, 1);
    EXPECT_TRUE(shows(skillName(third) + " Lv.2"));
    EXPECT_TRUE(shows(skillDescription(third, 1)));

    press(Text::uniqueSkillTab);
    EXPECT_TRUE(shows(Text::noUniqueSkill));
    press(skillIcon);
    press(Text::use);
    std::string unique = std::to_string(hero().cris);
    EXPECT_EQ(traffic.last("addChangeCriSkill").json(),
              withUid(R"({"cardUid":)", R"(,"criSkill":")" + unique + "\"}"));
    // Read before the training, so that the text expected afterwards is that of the level one
    // higher.
    int level = HeroGrowth::uniqueSkillLevel(hero().cris);
    press(Text::trainSkill);
    EXPECT_TRUE(shows(skillDescription(hero().cris, level + 1)));

    press(Text::transfigurationTab);
    double hpBefore = HeroGrowth::points(hero())[0].value;
    // One potion need not complete a step, so potions are used until the potential reaches it. The
    // limit of 200 ends the loop if that never happens.
    for (int drops = 0; drops < 200 && HeroGrowth::reachedStep(hero()).isAbsent(); ++drops)
        press(Text::usePotion);
    EXPECT_EQ(traffic.last("useBsItem").json(), withUid(R"({"cardUid":)", R"(,"itemId":9040001})"));
    waitFor(Text::tapToGoOn);
    EXPECT_TRUE(shows(Value(hpBefore).text()));
    // A gain of more than 1 makes the old and new numbers differ even after both are cut to whole
    // points.
    EXPECT_GT(hero().getHp(), hpBefore + 1);
    expectPointsShown();
    press(Text::tapToGoOn);
    EXPECT_TRUE(shows(stepTitle(HeroGrowth::goalStep(hero()))));
    press(closeButton);

    // The first place was emptied at the start, so pressing it offers heroes to put in. The second
    // press on it opens the hero who now stands there, with evolution 12 and level 47 in his
    // title.
    press("btn_mainZhenrong");
    press("position1");
    press(Target(Text::putInTeam).beside(heroTitle(hero().cardId, 0)));
    ASSERT_EQ(cardModeData.cardBattleAry[0], uid);
    press("position1");
    EXPECT_TRUE(shows(heroTitle(hero().cardId, 12, 47)));
    expectPointsShown();

    press(Text::skins);
    press("pve_arrow");
    press(Text::use);
    std::string plain = hero().getCSV()["skinDefault"].text();
    EXPECT_EQ(traffic.last("exchangeSkin").json(), withUid(R"({"cardUID":)", R"(,"skinId":)" + plain + "}"));
    press(closeButton);
    EXPECT_TRUE(shows(pictureWith("card_" + plain)));

    // Health is noted before the gear goes on, and again below before the assistant joins, so that
    // each gain is measured on its own.
    double naked = hero().getHp();
    press(Text::equipAll);
    press(Text::levelAllGear);
    EXPECT_GT(hero().getHp(), naked);
    expectPointsShown();
    EXPECT_TRUE(shows(captionOf(Text::power) + Value(*hero().getFightPoint()).text()));

    double alone = hero().getHp();
    // Moves the row 390 units to the left at a constant height, then lets time pass before the
    // assist button is pressed.
    drag({450, 1070}, {60, 1070});
    pass(1);
    press("zr_assist");
    press(Target("public_jiawuping").beside("assist5"));
    press(Text::putInTeam);
    EXPECT_TRUE(roleFateModeData.fataAssiset.contains(5));
    press(Text::back);
    EXPECT_GT(hero().getHp(), alone);
    expectPointsShown();
    expectSameAfterFreshLogin();
}

TEST_F(HeroGrowthTest, lockedTabsTellTheirLevel) {
    // Tab 2 is asked for although the level is too low. The window tells the level needed and
    // stays on the level page, which the experience items prove.
    open([](server::Player& player, server::Hero& hero) { player.level = 2, hero.level = 1; }, 2);
    EXPECT_TRUE(shows(text(Text::opensAtLevel, JsonManager::moudel(Unlock::uniqueSkill))));
    EXPECT_TRUE(shows(Text::experienceItems));
    press(Text::transfigurationTab);
    // A locked tab must not even ask the server for the potential.
    EXPECT_EQ(traffic.count("getBsByCardUid"), 0u);
    press(Text::talentTab);
    EXPECT_TRUE(shows(Text::notOpenYet));
}

TEST_F(HeroGrowthTest, nothingIsSentThatCannotBePaid) {
    open([](server::Player& player, server::Hero& hero) { player.items.clear(), hero.level = 50; });
    // Counted after the window has opened, so the requests of the login are left out.
    std::size_t sent = traffic.all().size();
    for (auto [tab, button] : {std::pair{Text::heroLevel, Text::raiseLevels},
                               {Text::skillsTab, Text::trainSkill},
                               {Text::uniqueSkillTab, Text::trainSkill}}) {
        press(tab);
        press(button);
        EXPECT_TRUE(shows(Text::tooFewItems)) << tab;
        // Lets the tip fade, or the next round could find the old one and pass without a new one.
        pass(5);
    }
    press(Text::transfigurationTab);
    press(Text::usePotion);
    EXPECT_TRUE(shows(Text::notEnoughOf));
    // The one request allowed is the question for the potential, sent on entering the
    // transfiguration tab. Neither the three trainings nor the potion may add another.
    EXPECT_EQ(traffic.all().size(), sent + 1);
}

TEST_F(HeroGrowthTest, aMissingMaterialIsLookedUp) {
    open([](server::Player& player, server::Hero& hero) {
        // Level 10 is the cap of evolution 0, so the missing materials are all that stands in the
        // way.
        player.items.clear(), hero.level = 10, hero.evolution = 0;
    });
    press(Text::evolveHero);
    EXPECT_TRUE(display.isOpen<SearchItemNode>());
    EXPECT_TRUE(shows(Text::tooFewMaterials));
    EXPECT_EQ(traffic.count("cardTupo"), 0u);
}

TEST_F(HeroGrowthTest, theLevelPageReturnsAfterAnEvolutionWithoutItems) {
    open([](server::Player&, server::Hero& hero) { hero.level = 10, hero.evolution = 0; });
    // Empties the item part of the reply; the window must still find its way back to the level
    // page, now with the cap of 15.
    traffic.changeNext("cardTupo", [](Record& reply) { reply.set("roleItem", {}); });
    press(Text::evolveHero);
    press(Text::tapToGoOn);
    EXPECT_TRUE(shows("Lv: 10 / 15"));
}

// White heroes are drawn, bought and combined unevolved, and nobody evolves one to give it away.
TEST_F(HeroGrowthTest, aWhiteHeroAsHeIsDrawnLeadsPastLevel29) {
    open([](server::Player& player, server::Hero& hero) {
        hero.level = 29, hero.evolution = 5;
        // Leaves the player no evolved white hero, so the evolution has to accept unevolved ones
        // as material. White cards are those numbered 115000 to 115999, since the division drops
        // the last three digits.
        std::erase_if(player.heroes, [](const auto& owned) {
            const bool isWhite = owned.second.card / 1000 == 115;
            return isWhite && owned.second.evolution > 0;
        });
    });
    press(Text::evolveHero);
    press(Text::tapToGoOn);
    press(text(Text::raiseLevels, "1"));
    EXPECT_TRUE(shows("Lv: 30 / 32"));
}

TEST_F(HeroGrowthTest, aMixedRandomListReadsEachSkillFromItsOwnTable) {
    Value skin = tableRow("skin", 11800101);
    std::vector<Value> rows;
    // Gives each skin a first slot with two candidates, taken from different skill columns of one
    // skin. With a stored level of 2 the first must be named with Lv.3 and the second described at
    // its own level 2.
    for (const Value& row : JsonManager::getJson("skin"))
        rows.push_back(Record(row).set("skill1Random", skin["skill1"].text() + "," + skin["skill2"].text()));
    const TableInPlace table("skin", Table(Value::list(rows)));
    open([](server::Player&, server::Hero& hero) { hero.skills = {2, 0, 0}; }, 1);
    EXPECT_TRUE(shows(skillName(skin["skill1"]) + " Lv.3"));
    EXPECT_TRUE(shows(skillDescription(skin["skill2"], 2)));
}

TEST_F(HeroGrowthTest, aTrainingLeavesTheReaderWhereHeIs) {
    std::string words;
    // A thousand characters push "the end" below the visible part, so the reader has to scroll.
    // Every skill gets the same words, which keeps the text in place comparable after the
    // training.
    for (int i = 0; i < 200; ++i) words += "word ";
    std::vector<Value> rows;
    for (const Value& row : JsonManager::getJson("skill"))
        rows.push_back(Record(row).set("info_en", words + "\nthe end"));
    const TableInPlace table("skill", Table(Value::list(rows)));
    open([](server::Player&, server::Hero&) {}, 1);
    scrollTo(textWith("the end"));
    // Searches for the text anew at each call, since the training may rebuild the page.
    auto place = [this] { return waitFor(textWith("the end"))->worldPosition().y; };
    const float before = place();
    press(Text::trainSkill);
    EXPECT_EQ(traffic.count("cardSkillUp"), 1u);
    EXPECT_NEAR(place(), before, 60);
}

TEST_F(HeroGrowthTest, aChooserClosesItselfAndNoOther) {
    open([](server::Player&, server::Hero&) {}, 2);
    press(skillIcon);
    // The reply is held back until another window lies on top. When it arrives, the chooser must
    // close itself and not whatever is uppermost.
    traffic.holdNext("addChangeCriSkill");
    press(Text::remove);
    EXPECT_EQ(traffic.last("addChangeCriSkill").json(), withUid(R"({"cardUid":)", R"(,"criSkill":0})"));
    display.pushView<HelpView>(100);
    traffic.release();
    awaitReplies();
    EXPECT_TRUE(display.isOpen<HelpView>());
    EXPECT_FALSE(display.isOpen<ChooseCriSkillNode>());
}

TEST_F(HeroGrowthTest, aStepIsNotCelebratedAfterTheWindowHasGone) {
    // Without this field in the reply, the 5000 waited for below has to come from the login.
    traffic.changeNext("getBsByCardUid", [](Record& reply) { reply.set("potential", {}); });
    open([](server::Player&, server::Hero& hero) { hero.potential = 5000; }, 3);
    waitFor(textWith(": 5000/"));
    press(Text::usePotion);
    ASSERT_TRUE(HeroGrowth::reachedStep(hero()).present());
    // The step is reached but not yet celebrated when the windows go. Time passes afterwards so
    // that a delayed celebration would show up in the view count.
    display.closeAll();
    pass(1);
    EXPECT_EQ(display.viewCount(), 0u);
}

TEST_F(HeroGrowthTest, thePotentialIsAskedForAtEachLook) {
    // Lower steps lose nothing.
    open([](server::Player&, server::Hero& hero) { hero.transfiguration = 1003, hero.potential = 50; }, 3);
    waitFor(textWith(": 50/"));
    sleep(5);
    press(Text::skillsTab);
    press(Text::transfigurationTab);
    EXPECT_FALSE(shows(textWith(": 50/")));
}

TEST_F(HeroGrowthTest, aPotionWhoseReplyWasLostShowsItsPotential) {
    open([](server::Player&, server::Hero& hero) { hero.potential = 50; }, 3);
    waitFor(textWith(": 50/"));
    const std::size_t asked = traffic.count("getBsByCardUid");
    traffic.loseNext("useBsItem");
    // The reply to this potion is lost, so the client has to ask for the potential once. The
    // second potion gets its reply and needs no such question.
    press(Text::usePotion);
    pass(2);
    EXPECT_FALSE(shows(textWith(": 50/")));
    EXPECT_EQ(traffic.count("getBsByCardUid"), asked + 1);
    press(Text::usePotion);
    EXPECT_EQ(traffic.count("getBsByCardUid"), asked + 1) << "its reply tells the potential itself";
}

TEST_F(HeroGrowthTest, theRowThatEndsAChainPromisesNothingAndIsNeverTaken) {
    Value step = tableRow("transfiguration", 1001);
    // Stops at the last step that can be reached, one before the end row. If 1001 led to 1002,
    // 1002 to 1003 and 1003 nowhere, step would be 1002 and end 1003.
    while (tableRow("transfiguration", step["backId"])["backId"].integer() > 0)
        step = tableRow("transfiguration", step["backId"]);
    const Value end = tableRow("transfiguration", step["backId"]);
    EXPECT_EQ(stepTitle(end), stepTitle(step));
    EXPECT_EQ(columnAttributes(end, true), columnAttributes(step, true));
    open(
        [&](server::Player&, server::Hero& hero) {
            hero.transfiguration = step["id"].integer();
            hero.level = 100;
            // Far more potential than a step needs, so that the end of the chain is the reason for
            // the refusal.
            hero.potential = 1000000;
        },
        3);
    press(Text::usePotion);
    EXPECT_TRUE(shows(Text::highestLevelReached));
    EXPECT_EQ(traffic.count("useBsItem"), 0u);
}

TEST_F(HeroGrowthTest, theTutorialFindsItsWay) {
    open([](server::Player&, server::Hero& hero) { hero.level = 1; });
    EXPECT_TRUE(GuideRegister::btn("levelUpThree") && GuideRegister::btn("cardSkillUp"));
    // The guide opens the chooser by the action's name, without a press; the cost text shows that
    // it is there.
    ASSERT_TRUE(GuideRegister::runAction("changeSkill"));
    EXPECT_TRUE(shows(Text::cost));
}

TEST_F(HeroGrowthTest, looksTellHowFarTheSkillsAreTrained) {
    open([](server::Player&, server::Hero& hero) { hero.skills = {2, 4, 6}; });
    display.pushView<CardExchangeSkin>({{"hasRoleId", true}, {"roleCardId", uid}});
    press(skillIcon.nth(2));
    // The second slot stores 4, which is shown as 5, while its description is looked up with 4.
    EXPECT_TRUE(shows("Lv.5"));
    const std::int64_t second = skillsInSlot(tableRow("skin", hero().skin), 2).front();
    EXPECT_TRUE(shows(skillDescription(second, 4)));
}

TEST_F(HeroGrowthTest, onlyAnOwnedSkinThatIsNotWornIsPutOn) {
    // A skin from outside the card's list: the carousel begins with the first.
    open([](server::Player&, server::Hero& hero) { hero.skin = 11902001; });
    display.pushView<CardExchangeSkin>({{"hasRoleId", true}, {"roleCardId", uid}});
    press(Text::use);
    // The worn skin is not in the list, so the first one is offered and put on. Using it again, or
    // using the last one, which is not owned, only gives a tip; hence the single request counted
    // below.
    EXPECT_EQ(hero().skin, hero().getCSV()["skinDefault"].integer());
    press(Text::use);
    EXPECT_TRUE(shows(Text::skinWornAlready));
    while (shows("next")) press("next");
    press(Text::use);
    EXPECT_TRUE(shows(Text::skinNotOwned));
    EXPECT_EQ(traffic.count("exchangeSkin"), 1u);

    display.closeAll();
    display.pushView<CardExchangeSkin>({{"roleCardId", hero().cardId}});
    // Here a card number is given instead of an owned hero's uid. Waiting for the bonus text first
    // makes sure the page is filled before the button is found missing.
    waitFor(Text::skinBonus);
    EXPECT_FALSE(shows(Text::use));
}
