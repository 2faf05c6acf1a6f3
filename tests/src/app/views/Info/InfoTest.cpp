/*
 * Opens the information pop-ups on a veteran's client and checks what they show, where their
 * buttons lead and how many views stay open. EveryThing runs whole tables through the pop-ups in
 * two languages and looks only for flaws, while the Info tests take a few chosen records. A view
 * gets its input through ViewData, and shared game data such as cardModeData is changed before the
 * view opens. A TableInPlace likewise has to stand before the first read of its table.
 */
#include "engine/skeleton/SkeletonNode.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/equip/DOEquipObject.h"
#include "src/data/equip/EquipFacts.h"
#include "src/display/Display.h"
#include "src/enum/text/InfoText.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/TableInPlace.h"
#include "tests/game/Flaws.h"

class ArenaRankNode;
class BloodInfoNode;
class CardExchangeSkin;
class CardInfoNode;
class ChatView;
class EquipInfoNode;
class FateView;
class FriendView;
class HeroInfoView;
class ItemInfoView;
class MoreView;
class NoticView;
class SearchItemNode;
class ShowHeroSkinNode;
class ShowHeroSkinNodeDrew;
class SkillInfoNode;

namespace {

struct Info : VeteranTest {
    template <class V>
    void open(const ViewData& data) {
        // Starts from an empty stack, so the tests can count views from one.
        display.closeAll();
        display.pushView<V>(data);
        step();
    }
};

struct EveryThing : testing::TestWithParam<const char*>, ClientHarness {
    // The equipment pop-up takes its id under configId, the others under id.
    template <class V>
    void openAll(const char* table, const char* key = "id") {
        for (const Value& row : JsonManager::getJson(table)) {
            display.pushView<V>(Record{{key, row["id"]}, {"lv", 50}});
            EXPECT_THAT(flawsOnScreen(*this), testing::IsEmpty()) << table << " " << row["id"].text();
            display.closeAll();
        }
        // The log is checked once for the whole table, so a failure here names the table but no
        // row.
        EXPECT_THAT(flawsInLog(logged), testing::IsEmpty()) << table;
    }
};

}  // namespace

TEST_P(EveryThing, opensItsPopUpWithoutAFlaw) {
    enterAsVeteran({.language = GetParam()});
    openAll<ItemInfoView>("item");
    openAll<SearchItemNode>("item");
    openAll<CardInfoNode>("card");
    openAll<EquipInfoNode>("equip", "configId");
    openAll<SkillInfoNode>("skill");
    openAll<SkillInfoNode>("skillPassive");
    openAll<BloodInfoNode>("blood");
}
INSTANTIATE_TEST_SUITE_P(Info, EveryThing, testing::Values("en", "cn"));

TEST_F(Info, anItemMakesWayForWhatItHoldsAndForItsSources) {
    open<ItemInfoView>({{"id", "2020001"}});
    EXPECT_FALSE(shows(Text::chooseOneOfThese));
    press(ofClass<ItemIcon>().nth(2));
    EXPECT_FALSE(shows("Old Crate"));
    EXPECT_TRUE(shows(tableRow("item", 4010101)["info_en"].text()));
    press(Text::whereToGet);
    EXPECT_TRUE(display.isOpen<SearchItemNode>());
    // The sources have taken the item's place instead of lying on top of it.
    EXPECT_EQ(display.viewCount(), 1u);

    open<ItemInfoView>({{"id", 2030001}});
    EXPECT_TRUE(shows(Text::chooseOneOfThese));
    // A card opens over the item and both stay, while an item found inside another replaces it.
    press(ofClass<CardIcon>());
    EXPECT_TRUE(display.isOpen<CardInfoNode>() && display.isOpen<ItemInfoView>());

    const Value manual = tableRow("skill", 1800109)["toItem"];
    open<ItemInfoView>({{"id", manual}});
    EXPECT_TRUE(shows(skillDescription(tableRow("item", manual)["toSkill"])));

    open<ItemInfoView>({{"id", ClintEnum::energy}});
    EXPECT_TRUE(shows("Owned: " + std::to_string(roleInfoModeData.energy)));
}

TEST_F(Info, aSkillShowsTheNumbersOfTheTrainingPanels) {
    open<SkillInfoNode>({{"id", 1800109}, {"lv", 11}});
    EXPECT_TRUE(shows(textWith(" 408% "))) << "340, and 6.8 for each of ten levels gained";
    press(Text::whereToGet);
    // Unlike an item's pop-up, the skill's stays open beneath its sources.
    EXPECT_EQ(display.viewCount(), 2u);

    // The id 9999999 leaves no name behind, and an id given as text counts like a number. A slash
    // follows each name, the last one too. Without lv the level shown is 0.
    open<SkillInfoNode>({{"id", 1700201}, {"skillRandomList", Value::list({1700204, 9999999, "1700205"})}});
    EXPECT_TRUE(shows("Lv.0"));
    EXPECT_TRUE(shows(skillName(1700204) + "/" + skillName(1700205) + "/"));
}

TEST_F(Info, aHeroIsTheOwnOneOnlyByItsUniqueId) {
    auto hero = cardModeData.roleCardList.get(cardModeData.cardBattleAry[0]);
    const Value first = tableRow("skin", hero->getCSV()["skinDefault"]);
    // With the default skin worn, both pictures below would be the same and prove nothing.
    ASSERT_NE(hero->skin, first["id"].integer());
    // Two different levels bring a mix-up of the two skills to light.
    hero->skillLv1 = 4;
    hero->skillLv2 = 9;

    open<CardInfoNode>({{"id", hero->roleCardId}});
    const Value worn = tableRow("skin", hero->skin);
    EXPECT_TRUE(shows(pictureWith(worn["className"].text())));
    EXPECT_TRUE(findText(skillDescription(worn["skill1"], 4))) << "as the training page has it";
    scrollTo(skillDescription(worn["skill2"], 9));

    // A plain card id brings the default skin and skills at level 0, even though the player owns
    // this hero.
    open<CardInfoNode>({{"id", hero->cardId}});
    EXPECT_TRUE(shows(pictureWith(first["className"].text())));
    scrollTo(skillDescription(first["skill2"], 0));
}

TEST_F(Info, exclusiveEquipmentIsReckonedByItsSteps) {
    TableInPlace table(
        "equip", R"([{"id":1,"wholly":2,"hp":10,"atk1":0,"evoChange":"[1,1,1,1,2,2,2,3]","wakeChange":"[1,5]",
        "hiddenLv5Type":"hp,crit","hiddenLv5Value":"3,4"}])");
    // The expected hp is 10 times an entry of evoChange times the 5 of wakeChange. Evolution 7
    // picks 3 and gives 150, evolution 4 picks 2 and gives 100, and 12 lies past the eight entries
    // and counts as 1, which gives 50. Tiers come in steps of five: 7 has reached tier 5, 4 still
    // has it ahead, and 12 has reached tier 10, for which this table holds no bonuses.
    const struct {
        int evolution;
        double hp;
        int tier;
        bool reached;
        std::size_t bonuses;
    } cases[] = {{7, 150, 5, true, 2}, {4, 100, 5, false, 2}, {12, 50, 10, true, 0}};
    for (const auto& one : cases) {
        DOEquipObject piece;
        piece.updateEquipData(
            Record{{"equip_Id", 1}, {"equipLv", 20}, {"equipJinjie", one.evolution}, {"wakeLv", 1}});
        const EquipFacts facts{tableRow("equip", 1), &piece};
        // The whole list is compared, so the atk1 of 0 must not appear in it.
        EXPECT_EQ(facts.attributes(), (Attributes{{"hp", one.hp}})) << one.evolution;
        const auto hidden = facts.hiddenBonuses();
        EXPECT_EQ(std::tuple(hidden.tier, hidden.reached, hidden.bonuses.size()),
                  std::tuple(one.tier, one.reached, one.bonuses));
    }
    // Without a piece of one's own the bare table values show, and the bonus of tier 5 as still
    // locked.
    open<EquipInfoNode>({{"configId", 1}});
    EXPECT_TRUE(shows("HP: 10"));
    EXPECT_TRUE(shows("HP: +3% (Lv.5 to unlock)"));
}

TEST_F(Info, onlyTheHerosShowcaseClosesDuringTheReveal) {
    const Vec2 anywhere{320, 700};
    open<ShowHeroSkinNode>({{"cardId", 116001}});
    EXPECT_FALSE(shows(Text::newSkin));
    tap(anywhere);
    EXPECT_EQ(display.viewCount(), 0u);

    open<ShowHeroSkinNodeDrew>({{"cardId", 116001}, {"skinId", 11600103}});
    // The first tap brings up the new skin's text and leaves the view open; only the next one
    // closes it.
    tap(anywhere);
    EXPECT_TRUE(shows(Text::newSkin));
    pass(2);
    EXPECT_EQ(static_cast<SkeletonNode*>(pictureWith("battle/show").find())->playing(), "xunhuan");
    tap(anywhere);
    EXPECT_EQ(display.viewCount(), 0u);
}

TEST_F(Info, theCodexOrdersItsGroupsAndKeepsItsPages) {
    // Heroes go by tab downwards, 18 before 15, while manuals go upwards, 1 before 9. The entry
    // with isShow 0 is still listed, but a press on it opens nothing.
    TableInPlace table("book", R"([{"id":1,"bookType":"card","tab":15,"toId":115009,"isShow":1},
        {"id":2,"bookType":"card","tab":18,"toId":118001,"isShow":1},{"id":3,"bookType":"card","tab":18,"toId":118002,"isShow":0},
        {"id":4,"bookType":"skill","tab":9,"toId":6118002},{"id":5,"bookType":"skill","tab":1,"toId":6118001}])");
    press("but_mainMore");
    press("but_mainBook");
    const std::vector<Node*> heroes = ofClass<CardIcon>().all();
    std::vector<std::int64_t> cards;
    for (Node* icon : heroes) cards.push_back(static_cast<CardIcon*>(icon)->cardId);
    EXPECT_THAT(cards, testing::ElementsAre(118002, 118001, 115009));

    press(Text::manuals);
    EXPECT_EQ(static_cast<ItemIcon*>(ofClass<ItemIcon>().find())->itemId, 6118001);
    EXPECT_FALSE(shows(ofClass<CardIcon>()));
    press(Text::heroes);
    // Compares the nodes themselves: the page was kept, not built anew.
    EXPECT_EQ(ofClass<CardIcon>().all(), heroes);

    press(ofClass<CardIcon>());
    EXPECT_FALSE(display.isOpen<CardInfoNode>()) << "a hero that is not to be had";
    press(ofClass<CardIcon>().nth(2));
    EXPECT_TRUE(display.isOpen<CardInfoNode>());
}

TEST_F(Info, aLongNoticeIsReadToItsEndAndABannerStaysInItsFolder) {
    std::string body;
    for (int line = 0; line < 90; ++line) body += "Line\n";
    // Sooner has list 9 and Later has 10. Compared as text these would sort the other way round,
    // and so would the keys 7 and 100.
    open<NoticView>(
        Record{{"noticeCsv",
                Record{{"100", Record{{"icon", "../uiMain/main_bg"}, {"list", "10"}, {"name_en", "Later"}}},
                       {"7", Record{{"list", "9"}, {"name_en", "Sooner"}, {"info_en", body}}}}}});
    EXPECT_FALSE(shows("challenge_bigFrame"));
    EXPECT_GT(Target("Sooner").find()->worldPosition().y, Target("Later").find()->worldPosition().y);
    press("Sooner");
    const Node* label = findText(body);
    ASSERT_TRUE(label);
    EXPECT_GT(label->size().height, 2000);
    EXPECT_GE(label->parent()->parent()->size().height, label->size().height)
        << "what scrolls holds all of it";
}

TEST_F(Info, theButtonsLeadIntoOtherFeaturesAndBack) {
    // One id is that of an owned hero and the other a plain card id, as both must lead on.
    for (std::int64_t id : {cardModeData.cardBattleAry[0], std::int64_t{117002}}) {
        open<CardInfoNode>({{"id", id}});
        press(Text::fatesButton);
        EXPECT_TRUE(display.isOpen<FateView>());
        display.closeView();
        press(Text::skins);
        EXPECT_TRUE(display.isOpen<CardExchangeSkin>());
    }
    open<MoreView>({});
    press("but_mainFriend");
    EXPECT_TRUE(display.isOpen<FriendView>());
    display.closeView();
    press("but_mainChat");
    EXPECT_TRUE(display.isOpen<ChatView>());

    open<ArenaRankNode>(ask("getArenaRankings"));
    press(ofClass<HeroIcon>());
    EXPECT_TRUE(display.isOpen<HeroInfoView>());
    EXPECT_THAT(flawsInLog(logged), testing::IsEmpty());
}
