/*
 * Lays widgets out on five kinds of page and photographs each in Chinese and in English. A test
 * fills an empty page from the top downward, rows being placed by a running height that the
 * fixture keeps, and fixed coordinates serving for the rest. It ends in the fixture's picture
 * step, which lets frames pass, looks for flaws on the screen and in the log, and saves the
 * screenshot. The tests expect nothing beyond that, so whether a page looks right is judged from
 * its picture.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Log.h"
#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/Chest.h"
#include "src/app/widgets/ClaimControl.h"
#include "src/app/widgets/ClockLabel.h"
#include "src/app/widgets/CountStepper.h"
#include "src/app/widgets/GoodsRow.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/app/widgets/ModeBar.h"
#include "src/app/widgets/NeedRow.h"
#include "src/app/widgets/PageArrows.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/app/widgets/RewardRow.h"
#include "src/app/widgets/ScrollingBackground.h"
#include "src/app/widgets/SkillRow.h"
#include "src/app/widgets/TriesLine.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/ActivityText.h"
#include "src/enum/text/FBText.h"
#include "src/enum/text/SevenDaysText.h"
#include "src/enum/text/TaskText.h"
#include "tests/game/Flaws.h"
#include "tests/game/GameHarness.h"

// Every widget on pages like those that the game's screens make of them. Whoever changes one looks
// at the screenshots "widgets-*".
namespace {

// The order matters, since the tests take prefixes of this list: the first three are gold, a card
// and a piece of equipment, and the fourth brings an item with a count of 12.
const AwardList mixed{{ClintEnum::item, ClintEnum::gold, 120000},
                      {ClintEnum::card, 116008, 1},
                      {ClintEnum::equip, 60012, 2},
                      {ClintEnum::item, 5116008, 12},
                      {ClintEnum::zhouyin, 100203, 1},
                      {ClintEnum::item, 4020001, 3}};

// Copies a prefix, so a test may blank a slot without touching the shared list. The count is not
// checked and must not exceed the six entries above.
AwardList first(int count) {
    return {mixed.begin(), mixed.begin() + count};
}

// An empty view, so that what stands on the page comes from the test.
struct Page : View {};

// GameHarness is built first, with the language as its parameter. The members follow, and the
// constructor's body runs last, so the log exists before the page is pushed.
struct WidgetGallery : testing::TestWithParam<const char*>, GameHarness {
    WidgetGallery() : GameHarness(GetParam()) {
        // These amounts decide colours further down. Gold of 5000 is short of the price of 6000 in
        // the shop and of the need for 120000 on the hero page, while three of item 4020001 just
        // meet a need for three.
        roleInfoModeData.gold = 5000;
        itemModeData.item = {{5116008, 12}, {4020001, 3}};
        registerView<Page>();
        display.pushView<Page>();
        page = display.topView();
    }
    // Call it last in a test. The language ends the file name, as in "widgets-mode-en", so the two
    // runs do not overwrite each other's pictures.
    void picture(const std::string& name) {
        wait(0.3);
        EXPECT_THAT(flawsOnScreen(*this), testing::IsEmpty());
        EXPECT_THAT(flawsInLog(log.lines()), testing::IsEmpty());
        screenshot("widgets-" + name + "-" + GetParam());
    }
    // The cell of the next row of a list 550 points wide.
    Node* nextCell(float height = 148) {
        // The height is taken off first, so y becomes the bottom edge of the new row and the node
        // sits at its middle. From 960 the first row of 148 has its node at 886 and leaves y at
        // 812; the second has its node at 738.
        y -= height;
        return addPlaced(page, std::make_unique<Node>(), {45, y + height / 2});
    }

    CapturedLog log;
    View* page;
    // The edge below which the next row goes, measured upward from the bottom. Tests set it lower
    // to leave room for a header.
    float y = 960;
};

TEST_P(WidgetGallery, aMode) {
    addBackground(page, "uiArena/arena_bg.png");
    ModeBar* bar = addModeBar(page, ClintEnum::moudleArena, HelpRow::arena);
    bar->addShop();
    bar->addRanking("getArenaRankings");
    // The condition is constantly true, so the dot is in the picture.
    bar->addRewards()->add<RedDotNode>([] { return true; });
    bar->addReports("getReport");
    bar->addServers("[[1,4]]");
    auto* tries = page->add<TriesLine>(text(Text::freeTries), "buyFightTimes", nullptr);
    tries->setPosition(30, 930);
    tries->show("3/5", 50);

    // The four rows that follow bring y from 890 down to 298, which leaves the arrows at 230 and
    // the chests at 240 clear below them.
    y = 890;
    Value player = Record{{"spirit", 11600801}, {"medal", 10002}};
    // The ranks cover the first place, a place with a long name beside it, and a number of five
    // digits that needs the most width.
    for (int rank : {1, 3, 12345}) {
        addRankRow(nextCell(), player,
                   {.name = withServer(12, rank == 3 ? "A Very Long Name" : "Lin"),
                    .level = 40,
                    .score = powerText(123456789),
                    .scoreColor = LuaUtil::getColorByFightPoint(123456789),
                    .rank = rank});
    }
    Node* tier = nextCell();
    addRowPlate(tier);
    addRewards(tier, first(3), {70, 0}, {.pitch = 110});
    addRankRange(tier, 101, 500, {480, 0});

    addPageArrows(page, {320, 230}, 270, nullptr);
    // One chest for each state, at x of 200, 320 and 440, captioned "x10", "x20" and "x30".
    for (int state : {0, 1, 2}) {
        Chest* chest = addPlaced(page, std::make_unique<Chest>(nullptr), {200.0f + 120 * state, 240});
        chest->showState(state);
        chest->setCaption("x" + std::to_string(10 * (state + 1)));
    }
    addServerClock(page, {30, 130});
    // 3725 seconds are one hour, two minutes and five seconds, so each part of the clock has a
    // figure other than zero.
    addClock(page, "", 20, {610, 130}, 1)->countDown(3725);
    picture("mode");
}

TEST_P(WidgetGallery, aShop) {
    Rect board = addBoard(page, {600, 900}, text(Text::exchange), HelpRow::arena);
    addTabs(page, {board.x + 85, 955}, {text(Text::dailyTasks), text(Text::mainTasks)},
            [](int) { return true; });
    y = 925;
    // Builds an offer with up to three prices. The third is in arena coins for type 1; other types
    // get method 0 there, so rows with and without a third price appear on one page.
    auto goods = [](int type, int id) {
        return Goods(Record{{"toIdType", type},
                            {"toId", id},
                            {"onceNum", 5},
                            {"Discount", "text_off7"},
                            {"method1", ClintEnum::gold},
                            {"cost1", 150000},
                            {"method2", ClintEnum::diamond},
                            {"cost2", 80},
                            {"method3", type == 1 ? ClintEnum::arenaCoin : 0},
                            {"cost3", 1200}});
    };
    auto* fragments = nextCell()->add<GoodsRow>(goods(0, 5116008), text(Text::exchange), nullptr);
    fragments->showFragments();
    fragments->showLimit(text(Text::dailyLimit) + ":(2/5)", false);
    auto* hero = nextCell()->add<GoodsRow>(goods(1, 116008), text(Text::buy), nullptr);
    hero->replaceButton(text(Text::soldOut));
    hero->showLimit(text(Text::dailyLimit) + ":0/5", true);
    // The last two rows show the barter style with equipment and with a card, at slightly
    // different scales. They bring y to 333, above the stepper at 270.
    nextCell()->add<GoodsRow>(goods(2, 60012), text(Text::exchange), nullptr,
                              GoodsStyle{.barter = true, .iconScale = 0.8f, .priceScale = 0.8f});
    nextCell()->add<GoodsRow>(goods(1, 116008), text(Text::exchange), nullptr,
                              GoodsStyle{.barter = true, .iconScale = 0.7f, .priceScale = 0.7f});
    addPlaced(page, std::make_unique<CountStepper>(99), {320, 270});
    // The player has 5000 gold, so this price of 6000 is drawn as one that cannot be paid.
    addPrice(page, {ClintEnum::gold, 6000}, {320, 200},
             {.caption = captionOf(Text::costCaption), .anchorX = 0.5f, .plate = true, .redWhenShort = true});
    picture("shop");
}

TEST_P(WidgetGallery, tiersOfRewards) {
    addBackground(page, "main_bgActivePay.png");
    addHeadline(page, text(Text::dailyTasks), HelpRow::arena);
    // Four cells of 140 bring y from 960 to 400, and the row of mixed rewards at 320 goes below
    // them.
    for (int state : {0, 1, 2, 3}) {
        Node* cell = nextCell(140);
        addRowPlate(cell, {550, 140});
        addBoxText(cell, text(Text::moreLivenessNeeded), 20, {25, 15, 340, 46});
        AwardList rewards = first(state == 3 ? 3 : 4);
        // A blank award in the middle shows that the row keeps a gap there instead of closing up.
        if (state == 1) rewards[1] = {};
        // Counts beside the icons need more room, so the last state has three icons 120 apart
        // where the others have four at 75.
        addRewards(cell, rewards, {55, -22},
                   state == 3 ? RewardRowStyle{.pitch = 120, .scale = 0.45f, .count = RewardCount::Beside}
                              : RewardRowStyle{
                                    .pitch = 75, .scale = 0.6f, .count = RewardCount::OnItemsAndEquipment});
        ClaimControl* claim = addClaim(cell, {470, -15}, nullptr);
        // The conditional is used for its effect: state 0 gets a button for what is not yet
        // earned, the others a text. It must be set before showState draws the state.
        state == 0 ? claim->notYetGo(nullptr) : claim->notYetText(text(Text::needsMoreStars));
        claim->showState(state);
    }
    // Six icons 105 apart measure 525 from the first centre to the last, more than the width of
    // 470 given here, so this also tries a row that is too long.
    addRewards(page, mixed, {320, 320},
               {.pitch = 105, .scale = 0.9f, .centred = true, .names = true, .width = 470});
    picture("tiers");
}

TEST_P(WidgetGallery, aChest) {
    addChestPopUp(page, text(Text::wheelChest), first(5), text(Text::moreSpinsNeeded), nullptr)->showState(0);
    picture("chest");
}

TEST_P(WidgetGallery, aHero) {
    page->addAt<ScrollingBackground>(-1);
    showHeroTitle(addText(page, {}, 26, {320, 1080}, 0.5f), 116008, 8, 40);
    addPlaced(
        page,
        std::make_unique<SkillRow>(SkillRowStyle{.pitch = 150, .centred = true, .gaps = true, .names = true}),
        {320, 940})
        ->show({11600801, {0, 4, 20}});
    addPlaced(page,
              std::make_unique<SkillRow>(
                  SkillRowStyle{.pitch = 60, .scale = 0.5f, .centred = true, .levels = true}),
              {320, 850})
        ->show({11600801, {0, 4, 20}, 30, 1600809, 4});
    Value row = Record{{"hp", 12000}, {"atk1", 830}, {"crit", 12.5}, {"critDamage", 150}, {"penetration", 3}};
    addAttributes(page, columnAttributes(row), {60, 760}, {.width = 180, .perColumn = 3});
    // Percent::Always puts the sign on both values, even on "hp", which has none by default.
    addAttributes(page, listedAttributes("hp,cirtRes", "5,20"), {430, 760},
                  {.joint = " +", .percent = Percent::Always, .width = 190, .valueColor = COLOR_GREEN});
    // A bar partly filled, then the two ends of the range, empty and full.
    addBar(page, {40, 650}, 0.6);
    addBar(page, {410, 660}, 0)->setScale(0.5f, 0.7f);
    addBar(page, {410, 630}, 1)->setScale(0.5f, 0.7f);
    // The first two needs are measured against what the player holds: 3 of 3 items, and 5000 of
    // 120000 gold. The last two bring their own counts, 0 and 2 where 1 is needed, so met and
    // unmet needs are both in the picture.
    addPlaced(page, std::make_unique<NeedRow>(), {320, 550})->showLive([] {
        return std::vector<Need>{Price{4020001, 3}, Price{ClintEnum::gold, 120000},
                                 Need({ClintEnum::card, 116008, 1, 3}, 0),
                                 Need({ClintEnum::equip, 60012, 1}, 2)};
    });
    auto* about = page->add<ScrollText>(Rect{65, 200, 510, 260});
    for (int skill : {1600801, 16008002, 16008003, 1600809}) {
        // Title colour and description are both taken at level 20, so they belong together.
        about->addParagraph(skillName(skill), 22, skillColor(20));
        about->addParagraph(skillDescription(skill, 20));
    }
    picture("hero");
}

// Each test runs once per language, and the value serves both as the harness's language and as the
// end of the picture's name.
INSTANTIATE_TEST_SUITE_P(Languages, WidgetGallery, testing::Values("cn", "en"));

}  // namespace
