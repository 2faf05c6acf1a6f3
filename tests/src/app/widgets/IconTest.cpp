/*
 * Places single icons in the middle of the running scene and checks their pictures, their texts
 * and what a tap on them opens. Simple views take the place of the real pop-ups and keep the data
 * they were opened with, which tapped hands back to the test. The fixture registers these views
 * and fills the models with one hero, 11, one piece of equipment, 21, and one seal, 31, before a
 * test places anything.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "src/app/widgets/BloodIcon.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/common/JsonManager.h"
#include "src/data/GameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/enum/ClintEnum.h"
#include "tests/game/GameHarness.h"

// Stand for the pop-ups that taps open, and keep what they were opened with.
struct InfoView : View {
    // Keeps a copy of the data. As the common base of all the pop-ups below, it lets tapped read
    // whichever one has opened.
    explicit InfoView(const ViewData& shown) : data(shown) {}
    ViewData data;
};
// The pop-ups add nothing to InfoView, but each has to be a type of its own so that a test can
// tell which one was opened.
class ItemInfoView : public InfoView {
    using InfoView::InfoView;
};
class CardInfoNode : public InfoView {
    using InfoView::InfoView;
};
class EquipInfoNode : public InfoView {
    using InfoView::InfoView;
};
class SkillInfoNode : public InfoView {
    using InfoView::InfoView;
};
class BloodInfoNode : public InfoView {
    using InfoView::InfoView;
};
class ShowHeroSkinNodeDrew : public InfoView {
    using InfoView::InfoView;
};

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct IconTest : testing::Test, GameHarness {
    IconTest() {
        registerView<ItemInfoView>();
        registerView<CardInfoNode>();
        registerView<EquipInfoNode>();
        registerView<SkillInfoNode>();
        registerView<BloodInfoNode>();
        registerView<ShowHeroSkinNodeDrew>();
        cardModeData.reflishCard(
            Value::parse(R"([{"uniqid": 11, "card_Id": 118005, "cardLv": 40, "cardTupo": 5}])"));
        equipModeData.reflishAllEquip(Value::parse(
            R"([{"uniqid": 21, "equip_Id": 60012, "equipLv": 40, "equipJinjie": 6, "wakeLv": 7}])"));
        bloodModeData.reflishAllBlood(Value::parse(R"([{"uniqid": 31, "blood_Id": 100203}])"));
    }

    // The scene owns the icon, so the pointer is good only until the scene's children are removed.
    // Every icon goes to the same spot, where tapped will hit it.
    template <class T, class... Arguments>
    T* place(Arguments&&... arguments) {
        T* icon = runningScene()->add<T>(std::forward<Arguments>(arguments)...);
        icon->setPosition(320, 568);
        return icon;
    }
    // What a tap on the middle of the screen opens.
    ViewData tapped() {
        tap(Vec2{320, 568});
        auto* opened = dynamic_cast<InfoView*>(display.topView());
        // Gives empty data if nothing opened, since the cast of a null pointer is null too. The
        // copy stays usable after the pop-up is closed.
        return opened ? opened->data : ViewData();
    }

    // The names of all pictures on the icon, from back to front.
    static std::vector<std::string> pictures(const Node& icon) {
        std::vector<std::string> names;
        if (std::string name = icon.shownPicture(); !name.empty()) {
            // Keeps what follows the last slash. Without a slash, rfind gives npos, and adding 1
            // wraps it to 0, so the whole name stays.
            names.push_back(name.substr(name.rfind('/') + 1));
        }
        for (const auto& child : icon.children()) {
            for (const std::string& name : pictures(*child)) names.push_back(name);
        }
        return names;
    }
    // The frame is the rearmost picture. An icon without pictures makes at throw instead of
    // passing unnoticed.
    static std::string frame(const Node& icon) { return pictures(icon).at(0); }
};

}  // namespace

TEST_F(IconTest, framesTellTheGrade) {
    // A missing or negative level counts as the lowest, and 27, 34 and 99 share the highest frame
    // reached by level.
    for (auto [level, expected] :
         std::initializer_list<std::pair<std::optional<int>, const char*>>{{{}, "zr_frame1"},
                                                                           {-2, "zr_frame1"},
                                                                           {0, "zr_frame1"},
                                                                           {2, "zr_frame2"},
                                                                           {6, "zr_frame3"},
                                                                           {7, "zr_frame4"},
                                                                           {27, "zr_frame9"},
                                                                           {34, "zr_frame9"},
                                                                           {99, "zr_frame9"}}) {
        EXPECT_EQ(frame(*place<CardIcon>(118001, level)), expected) << level.value_or(-99);
    }
    auto* byAptitude = place<CardIcon>();
    byAptitude->updataCard(118001, {}, true);
    EXPECT_EQ(frame(*byAptitude), "zr_frame7");

    // Skills rise one frame every five levels: 4 / 5 + 1 = 1, 5 / 5 + 1 = 2 and 44 / 5 + 1 = 9.
    // Level 200 would give 41 and is held at 10.
    for (auto [level, expected] : std::initializer_list<std::pair<int, const char*>>{
             {0, "zr_frame1"}, {4, "zr_frame1"}, {5, "zr_frame2"}, {44, "zr_frame9"}, {200, "zr_frame10"}}) {
        EXPECT_EQ(frame(*place<SkillIcon>(1800101, level)), expected) << level;
    }
}

TEST_F(IconTest, whatIsNotThereShowsAnEmptyFrame) {
    EXPECT_THAT(pictures(*place<CardIcon>(0)), ElementsAre("zr_frame3"));
    EXPECT_THAT(pictures(*place<ItemIcon>(77)), ElementsAre("zr_frame3"));
    EXPECT_THAT(pictures(*place<EquipIcon>(0)), ElementsAre("zr_equipUnder"));
    EXPECT_THAT(pictures(*place<SkillIcon>(7, 1)), ElementsAre("zr_frame1"));
    EXPECT_THAT(pictures(*place<BloodIcon>(0)), IsEmpty());
    auto* hero = place<CardIcon>();
    hero->setCardRoleId(11);
    hero->showOther();
    EXPECT_THAT(pictures(*hero), ElementsAre("zr_frame3", "heroIcon_11800501", "public_ballBlue",
                                             "public_ballBlue", "public_ballBlue"));
    // No hero has this id, so the picture and the balls of hero 11 must go again.
    hero->setCardRoleId(99);
    EXPECT_THAT(pictures(*hero), ElementsAre("zr_frame3"));
    // -1 is not treated as an unknown hero: it has a frame of its own.
    hero->setCardRoleId(-1);
    EXPECT_THAT(pictures(*hero), ElementsAre("zr_frame1"));
    tapped();
    EXPECT_EQ(display.viewCount(), 0u);
}

TEST_F(IconTest, aTapTellsAboutTheThing) {
    place<ItemIcon>(1010001);
    EXPECT_EQ(tapped()["id"].integer(), 1010001);
    EXPECT_TRUE(display.openView<ItemInfoView>());
    display.closeAll();
    runningScene()->removeAllChildren();

    place<ItemIcon>(3600103);
    // This item stands for a skin, so the tap opens the skin's view with the skin's id and not the
    // item's.
    EXPECT_EQ(tapped()["skinId"].integer(), 11600103);
    EXPECT_TRUE(display.openView<ShowHeroSkinNodeDrew>());
    display.closeAll();
    // The next icon takes the same spot, so the old one has to go first.
    runningScene()->removeAllChildren();

    auto* hero = place<CardIcon>(118001);
    EXPECT_EQ(tapped()["id"].integer(), 118001);
    display.closeAll();
    hero->setCardRoleId(11);
    // For an owned hero the tap passes the owned id 11, no longer the id from the card table.
    EXPECT_EQ(tapped()["id"].integer(), 11);
    display.closeAll();
    hero->setGray();
    tapped();
    EXPECT_EQ(display.viewCount(), 0u);
    runningScene()->removeAllChildren();

    auto* equip = place<EquipIcon>();
    equip->setEquipRoleId(21);
    ViewData data = tapped();
    EXPECT_EQ(data["configId"].integer(), 60012);
    // Shared pointers compare by address, so the pop-up must have been given the very object in
    // the model and not a copy.
    EXPECT_EQ(data.get<std::shared_ptr<DOEquipObject>>("serverEquip"), equipModeData.equipList.get(21));
    EXPECT_EQ(data["equipSource"].text(), "");
    runningScene()->removeAllChildren();

    place<SkillIcon>(18001002, 12);
    EXPECT_EQ(tapped()["lv"].integer(), 12);
    runningScene()->removeAllChildren();

    auto* seal = place<BloodIcon>();
    seal->setBloodRoleId(31);
    EXPECT_EQ(tapped()["id"].integer(), 100203);
}

TEST_F(IconTest, aDragOfTenMovesIsNoTap) {
    std::int64_t heard = 0;
    auto* icon = place<ItemIcon>(1010001);
    icon->setEventListener([&](const Value& value) { heard += value.integer(); }, 7);
    // Slides one unit a move after a first jump of 5, so 9 and 10 moves end only one unit apart
    // and the limit lies between them.
    auto slide = [&](int moves) {
        touchDown({300, 568});
        for (int i = 1; i <= moves; ++i) touchMove({305.0f + static_cast<float>(i), 568});
        touchUp({305.0f + static_cast<float>(moves), 568});
    };
    slide(10);
    EXPECT_EQ(heard, 0);
    slide(9);
    // The listener gets the 7 it was registered with, and no pop-up opens in its presence.
    EXPECT_EQ(heard, 7);
    EXPECT_EQ(display.viewCount(), 0u);
}

TEST_F(IconTest, theLevelOfEquipmentStandsAboveItsStars) {
    auto* icon = place<EquipIcon>();
    icon->setEquipRoleId(21);
    // Searches anew at each call, so it does not depend on the text node staying the same.
    auto level = [&] { return findText("+40")->position().y; };
    EXPECT_EQ(level(), -35);
    icon->setWekeStar(7);
    // The repeated call must not lift the text again: it goes from -35 to -25 once, not on to -15.
    icon->setWekeStar(7);
    EXPECT_EQ(level(), -25);

    auto* other = place<EquipIcon>();
    other->showRecord(Value::parse(R"({"equip_Id": 60012, "equipLv": 3, "equipJinjie": 2, "wakeLv": 1})"));
    EXPECT_EQ(findText("+3")->position().y, -25);
    EXPECT_EQ(frame(*other), "zr_frame3");
    // Equipment shown from a record names this source, whereas the owned piece in the tap test
    // leaves it empty.
    EXPECT_EQ(tapped()["equipSource"].text(), "detailView");
}

TEST_F(IconTest, heroesOfOneExclusivePieceTakeTurns) {
    Record row(JsonManager::getJsonById("equip", 67001));
    // A copy of a real row, so that the remaining columns are filled. Two heroes come from the
    // list and one from the exclusive column, which makes the three expected below.
    addRow("equip", row.set("id", 1).set("specialEquip", "[118001,118002]").set("exclusive", 118003));
    auto* icon = place<EquipIcon>(1);
    icon->setCardImg();
    std::vector<Node*> heroes;
    for (const auto& part : icon->children()) {
        for (const auto& hero : part->children()) {
            // The heroes are recognised by their shape, as grandchildren of the icon with exactly
            // two children.
            if (hero->children().size() == 2) heroes.push_back(hero.get());
        }
    }
    ASSERT_EQ(heroes.size(), 3u);
    wait(1);
    // Each hero shows for two seconds, and the odd seconds fall in the middle of a turn, away from
    // the change. Second 5 gives 5 / 2 % 3 = 2, the third hero, and second 7 gives 3 % 3 = 0, the
    // first again. Six samples cover two rounds.
    for (int second = 1; second < 13; second += 2) {
        for (std::size_t i = 0; i < heroes.size(); ++i) {
            int expected = (second / 2) % 3 == static_cast<int>(i) ? 255 : 0;
            EXPECT_EQ(heroes[i]->opacity(), expected) << "hero " << i << " after " << second << " s";
        }
        wait(2);
    }
}

TEST_F(IconTest, countsStayUntilThereIsAnother) {
    auto* icon = place<ItemIcon>(1010001, 5);
    // An empty count leaves the old one standing, while 0 is a count like any other and is
    // written.
    icon->setCount({});
    EXPECT_TRUE(findText("5"));
    icon->setCount(0);
    EXPECT_TRUE(findText("0"));
}

TEST_F(IconTest, headsHaveDefaults) {
    auto* head = place<HeroIcon>(0, 0);
    EXPECT_THAT(pictures(*head), ElementsAre("head_bg_img.png", "heroIcon_11600101", "headFrame_10001"));
    head->setById(11800201, 10002);
    EXPECT_THAT(pictures(*head), ElementsAre("head_bg_img.png", "heroIcon_11800201", "headFrame_10002"));
    // A robot's head also brings the default frame back, in place of the 10002 set before.
    head->setRobotIcon(1);
    EXPECT_THAT(pictures(*head), ElementsAre("head_bg_img.png", "heroIcon_11601001", "headFrame_10001"));
}

TEST_F(IconTest, aCounterFollowsItsItem) {
    std::string tenThousand = JsonManager::getText(40160), hundredMillion = JsonManager::getText(40159);
    roleInfoModeData.setGold(99999);
    roleInfoModeData.setDiamond(250000000);
    auto* counter = place<PropTitleCtrl>(ClintEnum::gold);
    EXPECT_TRUE(findText("99999"));
    roleInfoModeData.setGold(100000);
    announce(GameModeData::changedEvent);
    // 100000 / 10000 = 10, followed by the word for ten thousand. The 99999 above is still written
    // in full.
    EXPECT_TRUE(findText("10" + tenThousand));

    counter->updataItem(ClintEnum::diamond);
    // 250000000 is 2.5 hundred millions, and the fraction is dropped. Changing the item takes
    // effect without an announcement.
    EXPECT_TRUE(findText("2" + hundredMillion));
    roleInfoModeData.setDiamond(7);
    announce(GameModeData::changedEvent);
    EXPECT_TRUE(findText("7"));

    counter->updataItem(4020001);
    // An item the player has no entry for counts as 0.
    EXPECT_TRUE(findText("0"));
    itemModeData.item[4020001] = 31;
    announce(GameModeData::changedEvent);
    EXPECT_TRUE(findText("31"));
}

TEST_F(IconTest, withoutASkinAHeroShowsItsFirst) {
    auto* icon = place<CardIcon>(118003);
    std::vector<std::string> first = pictures(*icon);
    icon->setSkin(11800303);
    // Makes sure that the two skins look different, without which the last check would prove
    // nothing.
    EXPECT_NE(pictures(*icon), first);
    icon->setSkin();
    EXPECT_EQ(pictures(*icon), first);
}
