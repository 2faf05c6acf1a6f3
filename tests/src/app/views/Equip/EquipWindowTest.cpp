/*
 * Checks the gear window: levelling, evolution, awakening, changing and dissolving pieces, and
 * when the window closes by itself. Most tests go through the buttons and compare the request sent
 * with the state of the client's model. State comes from two sides: onPlayer() changes the
 * server's player and needs a new sign-in, whereas writing to the model changes the client alone,
 * which suits tests of prices, dots and refusals. The window opens with a plain number for a worn
 * place, counted from 0, or with a list holding a piece's unique id.
 */
#include "server/Player.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipGrowth.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/display/GuideRegister.h"
#include "src/enum/Unlock.h"
#include "src/enum/text/EquipText.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/TableInPlace.h"

class BagView;
class EquipExchangeNode;
class EquipView;
class SearchItemNode;

namespace {

constexpr int oldBlade = 60011;
constexpr int falconWhistle = 67018;  // Kestrin's, who is not in the team

struct EquipWindow : VeteranTest {
    // Leaves the player with nothing but these pieces, none of them worn. Gives their unique ids.
    std::vector<std::int64_t> own(const std::vector<int>& kinds) {
        std::vector<std::int64_t> uids;
        onPlayer([&](server::Player& player) {
            player.equips.clear();
            for (int kind : kinds) {
                player.gain(ClintEnum::equip, kind, 1);
                // The greatest key is taken for the piece just gained, which holds as long as new
                // ids are higher than the old ones.
                uids.push_back(player.equips.rbegin()->first);
            }
        });
        signInAgain();
        return uids;
    }

    // Places count from 1 here, on the team's first position, so worn(1) is the piece that
    // EquipView opens with 0.
    static DOEquipObject& worn(int place) {
        return *equipModeData.equipList.at(equipModeData.equipBattleAry[1].pos[place]);
    }
    // The row of a level holds the price of the step that leaves it.
    static std::int64_t levelPrice(int level) { return tableRow("level", level)["equipUp"].integer(); }
};

}  // namespace

TEST_F(EquipWindow, aPieceGoesThroughItsWholeLife) {
    // The second blade is the spare that awakening uses up later; the first is followed through
    // the whole test.
    const std::int64_t uid = own({oldBlade, oldBlade}).front();
    const std::string id = std::to_string(uid);
    onPlayer([uid](server::Player& player) {
        player.equip(uid).awakening = 3;
        // From level 2, five levels and then one more give the 8 that is expected below.
        player.equip(uid).level = 2;
    });
    signInAgain();

    press("btn_mainZhenrong");
    press("slot1");
    EXPECT_TRUE(GuideRegister::btn("equipBtn"));
    press(Text::putOn);
    EXPECT_EQ(traffic.last("equipByBattleAry").json(), R"({"pos":1,"uniqid":)" + id + "}");
    EXPECT_EQ(display.viewCount(), 1u) << "the team's screen stays";
    EXPECT_FALSE(GuideRegister::btn("equipBtn"));

    press("slot1");
    // The price is taken before the press, because the piece's level and with it the price change
    // with the reply.
    const std::int64_t gold = roleInfoModeData.gold - getGold(worn(1), 5);
    press(middle(*GuideRegister::btn("equipLvFive")));
    EXPECT_EQ(traffic.last("equipLvUp").json(), R"({"ct":5,"equipid":)" + id + "}");
    EXPECT_EQ(roleInfoModeData.gold, gold);
    press("levelUp");
    EXPECT_TRUE(shows("Lv: 8/60"));

    press(Text::gearEvolutionTab);
    press("equipEvo");
    EXPECT_EQ(traffic.last("equipEvo").json(), R"({"equipid":)" + id + "}");
    EXPECT_EQ(worn(1).equipJinjie, 1);

    press(Text::awaken);
    EXPECT_TRUE(shows("1/1")) << "the spare copy";
    press("equipWake");
    EXPECT_TRUE(shows("Awaken +5"));
    // Awakening has eaten the spare, so only the piece itself is left.
    EXPECT_EQ(equipModeData.equipList.size(), 1u);

    press(Text::gearLevelTab);
    press(Text::changeHero);
    press(Text::takeOff);
    EXPECT_EQ(traffic.last("equipBattleAryXie").json(), R"({"pos":1,"uniqid":)" + id + "}");
    EXPECT_EQ(display.viewCount(), 1u) << "list and window close together";

    press("btn_mainHome");
    press("but_mainFenjie");
    press(Text::gear);
    press("slot");
    press(Text::choose);
    press("equipResolve");
    EXPECT_EQ(traffic.last("equipResolve").json(), R"({"equipUid":)" + id + "}");
    // The piece itself goes, yet a blade is in the bag afterwards: dissolving gives back the copy
    // that awakening had used.
    EXPECT_FALSE(equipModeData.equipList.contains(uid));
    EXPECT_FALSE(equipModeData.getNoListByID(oldBlade).empty()) << "the copy comes back";
    closePopUps();
    expectSameAfterFreshLogin();
}

TEST_F(EquipWindow, levelsArePricedOnlyUpToThePlayersOwn) {
    DOEquipObject& piece = worn(1);
    piece.equipLv = 0;
    // Level 0 has no price of its own and is charged like level 1, so the first two steps cost
    // twice that row.
    EXPECT_EQ(getGold(piece, 2), 2 * levelPrice(1));
    piece.equipLv = 58;
    // Five levels are asked for, but only the steps from 58 and 59 lie below the limit of 60, so
    // just those two are charged.
    EXPECT_EQ(getGold(piece, 5), levelPrice(58) + levelPrice(59));

    // One gold less than the shortened price, so the press must be answered by the client with a
    // tip and no request.
    roleInfoModeData.gold = getGold(piece, 5) - 1;
    display.pushView<EquipView>(0);
    press(Text::raiseFiveLevels);
    EXPECT_TRUE(shows(Text::tooLittleGoldToLevelUp));
    piece.equipLv = 60;
    press("levelUp");
    EXPECT_TRUE(shows(Text::highestLevelReached));
    EXPECT_EQ(traffic.count("equipLvUp"), 0u);
}

// Each case is tested twice, by the dot's own condition and by pressing the page's button, since
// both must agree on what is possible. A new condition for a step therefore belongs in both
// places.
TEST_F(EquipWindow, aDotShowsExactlyWhenThePageTakesTheStep) {
    struct Page {
        int tab;
        const char *button, *command;
        bool (DOEquipObject::*dot)() const;
    };
    const Page level{0, "levelUp", "equipLvUp", &DOEquipObject::isQianghua};
    const Page evolution{Text::gearEvolutionTab, "equipEvo", "equipEvo", &DOEquipObject::isJinjie};
    const Page awakening{Text::awaken, "equipWake", "equipWake", &DOEquipObject::isJuexing};
    constexpr int copy = 2;
    // Each case starts from the same plentiful state and changes one thing, so the expected answer
    // depends on that change alone. The piece is at level 20, so exactly the price of row 20 is
    // enough and one gold less is not.
    struct {
        const char* what;
        const Page& page;
        std::function<void(DOEquipObject&)> change;
        bool isPossible;
    } cases[] = {
        {"just the gold", level, [](auto&) { roleInfoModeData.gold = levelPrice(20); }, true},
        {"one gold too few", level, [](auto&) { roleInfoModeData.gold = levelPrice(20) - 1; }, false},
        {"all there", evolution, [](auto&) {}, true},
        {"no gold", evolution, [](auto&) { roleInfoModeData.gold = 0; }, false},
        {"the fifth material missing", evolution, [](auto& piece) { piece.equipJinjie = 1; }, false},
        {"no evolution left", evolution, [](auto& piece) { piece.equipJinjie = 30; }, false},
        {"a copy with levels", awakening, [](auto& piece) { piece.wakeLv = 1; }, true},
        {"a copy that has evolved", awakening,
         [](auto& piece) {
             piece.wakeLv = 1;
             // The copy at evolution 0 is fit to be used up, even with levels; once it has evolved
             // it no longer counts as a spare.
             equipModeData.equipList.get(copy)->equipJinjie = 1;
         },
         false},
        {"no copy needed", awakening, [](auto&) { equipModeData.equipList.erase(copy); }, true},
    };
    std::vector<Value> rows;
    for (const Value& row : JsonManager::getJson("equipEvo")) {
        // Row 2 gets a fifth material, item 1, which is not put in stock here. A piece at
        // evolution 1 needs that row and must fail on it, though the first three materials are
        // plentiful.
        rows.push_back(row["id"].integer() == 2 ? Record(row).set("need5", 1).set("num5", 1) : Record(row));
        for (const char* need : {"need1", "need2", "need3"}) itemModeData.item[row[need].integer()] = 999;
    }
    itemModeData.item[tableRow("equipWake", 1)["need1"].integer()] = 999;
    // The name keeps the altered table in place until all cases have run.
    const TableInPlace table("equipEvo", Table(Value::list(rows)));

    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // The window of the last case is closed before its piece is taken from the model.
        display.closeAll();
        equipModeData.equipList.clear();
        // These two pieces exist in the client only: 1 is the one on show, 2 its possible spare.
        equipModeData.reflishAllEquip(Value::parse(R"([{"uniqid": 1, "equip_Id": 60011, "equipLv": 20},
                                                       {"uniqid": 2, "equip_Id": 60011, "equipLv": 9}])"));
        DOEquipObject& piece = *equipModeData.equipList.get(1);
        roleInfoModeData.gold = 99999999;
        c.change(piece);
        EXPECT_EQ((piece.*c.page.dot)(), c.isPossible);

        display.pushView<EquipView>(Value::list({"1"}));
        // The window opens on tab 0, so the level page needs no press.
        if (c.page.tab != 0) press(c.page.tab);
        // Refused, so that the things made up here stay as they are.
        server.tell(std::string("refuse ") + c.page.command + " itemNotEnough");
        const std::size_t sent = traffic.count(c.page.command);
        // At the last evolution the button may not be there at all, which counts as nothing sent.
        if (shows(c.page.button)) press(c.page.button);
        EXPECT_EQ(traffic.count(c.page.command) > sent, c.isPossible);
    }
}

// Evolution looks for gold, then the copy, then the items; awakening for the copy, then the items,
// then gold. The first thing lacking decides where the player is sent, so the order matters as
// much as the amounts.
TEST_F(EquipWindow, evolutionAndAwakeningLookForWhatIsMissingInOrdersOfTheirOwn) {
    own({});
    DOEquipObject piece{};
    piece.equip_Id = oldBlade;
    // A piece at evolution 29 needs row 30 and one at awakening 3 needs row 4; both rows ask for a
    // copy of the blade.
    piece.equipJinjie = 29;
    piece.wakeLv = 3;
    // Gives what evolution lacks first, then what awakening lacks first, both for the same piece.
    auto missing = [&] {
        return std::pair(nextEvolution(piece)->lacking()["id"].integer(),
                         nextAwakening(piece)->lacking()["id"].integer());
    };
    const std::int64_t lastItem = tableRow("equipEvo", 30)["need2"].integer();
    const std::int64_t wakestone = tableRow("equipWake", 4)["need1"].integer();
    auto have = [&](std::int64_t gold, bool items) {
        onPlayer([=](server::Player& player) {
            player.gold = gold;
            player.items.clear();
            if (items) player.items[wakestone] = 99;
        });
        signInAgain();
    };
    using Ids = std::pair<std::int64_t, std::int64_t>;

    have(0, false);
    EXPECT_EQ(missing(), Ids(ClintEnum::gold, oldBlade));
    have(99999999, false);
    EXPECT_EQ(missing(), Ids(oldBlade, oldBlade));
    // Only the gear changes here: the gold of the last call stays and the items are still missing,
    // so each step now names its item.
    const std::int64_t uid = own({oldBlade}).front();
    EXPECT_EQ(missing(), Ids(lastItem, wakestone));
    // Now the copy and the wakestones are there and just the gold is gone, which evolution names
    // first and awakening last.
    have(0, true);
    EXPECT_EQ(missing(), Ids(ClintEnum::gold, ClintEnum::gold));

    display.pushView<EquipView>(Value::list({std::to_string(uid)}));
    press(Text::gearEvolutionTab);
    press("equipEvo");
    EXPECT_TRUE(shows(Text::tooFewMaterials));
    EXPECT_TRUE(display.isOpen<SearchItemNode>());
    EXPECT_EQ(traffic.count("equipEvo"), 0u);

    display.closeAll();
    display.pushView<SearchItemNode>({{"id", oldBlade}, {"type", ClintEnum::equip}});
    step();
    EXPECT_TRUE(shows(Text::go)) << "the spare copy has its sources, too";
}

TEST_F(EquipWindow, anExclusivePieceShowsItsMilestones) {
    DOEquipObject& piece = worn(7);
    // Milestones come at every fifth evolution of this piece: at 4 none is reached and 5 comes
    // next, at 5 it is reached and 10 comes next.
    for (auto [evolution, reached, coming] : {std::tuple(0, 0, 5), {4, 0, 5}, {5, 5, 10}, {29, 25, 30}}) {
        piece.equipJinjie = evolution;
        EXPECT_EQ(reachedMilestone(piece).evolution, reached);
        EXPECT_EQ(comingMilestone(piece).evolution, coming);
    }
    // The loop has left the piece at evolution 29, so the page names 30 as the coming milestone.
    display.pushView<EquipView>(6);
    EXPECT_TRUE(shows(textWith("% ( Lv.30 )")));
    press(Text::resonance);
    EXPECT_TRUE(shows(Text::notOpenYet));
    press("equipEvo");
    press("equipEvo");
    EXPECT_EQ(traffic.count("equipEvo"), 2u);

    Record early(tableRow("equip", falconWhistle));
    // With the bonus moved from step 5 to step 4, the coming milestone must be 4: the steps are
    // read from the table's columns, not counted in fives.
    early.set("id", 1).set("hiddenLv5Type", {}).set("hiddenLv4Type", "hp").set("hiddenLv4Value", "7");
    const TableInPlace table("equip", Table(Value::list({early})));
    DOEquipObject other{};
    other.equip_Id = 1;
    EXPECT_EQ(comingMilestone(other).evolution, 4);
    EXPECT_EQ(comingMilestone(other).bonuses, (Attributes{{"hp", 7}}));
}

TEST_F(EquipWindow, theArrowsTurnAllPagesPastEmptyAndExclusivePlaces) {
    // Place 3 is at the end of its awakening and place 4 is empty. From 3 the arrow must therefore
    // reach 5, and the awakening page must show that piece, not the finished one.
    worn(3).wakeLv = 20;
    equipModeData.equipBattleAry[1].pos[4] = 0;
    display.pushView<EquipView>(2);
    press(Text::awaken);
    EXPECT_TRUE(shows(Text::highestLevelReached));
    EXPECT_FALSE(shows("equipWake"));

    press(Text::gearLevelTab);
    press("next");
    press(Text::awaken);
    EXPECT_FALSE(shows(Text::highestLevelReached));
    EXPECT_TRUE(shows(Text::nextValues));
    press("equipWake");
    EXPECT_EQ(traffic.last("equipWake").fields["equipid"].integer(), worn(5).roleEquipId);

    // The arguments are the position in the team, the place and the direction; 0 says that there
    // is no piece further on. From 6 nothing follows, as 7 is exclusive, and from 1 the search
    // does not wrap round. Going back from 8 skips 7 and gives 6.
    EXPECT_EQ(wornBeside(1, 6, 1), 0);
    EXPECT_EQ(wornBeside(1, 1, -1), 0);
    EXPECT_EQ(wornBeside(1, 8, -1), worn(6).roleEquipId);
}

TEST_F(EquipWindow, aLockedTabDoesNotOpen) {
    // One level below the one that opens evolution, so the tip names the next level and the level
    // page stays.
    roleInfoModeData.level = JsonManager::moudel(Unlock::gearEvolution) - 1;
    display.pushView<EquipView>(0);
    press(Text::gearEvolutionTab);
    EXPECT_TRUE(shows(text(Text::opensAtLevel, roleInfoModeData.level + 1)));
    EXPECT_TRUE(shows("levelUp"));
    EXPECT_EQ(Target("public_lock").all().size(), 2u);
}

TEST_F(EquipWindow, anotherHerosExclusivePieceIsNotPutOn) {
    own({falconWhistle});
    display.pushView<EquipExchangeNode>({{"equiptype", 7}});
    press(Text::putOn);
    EXPECT_EQ(Target(text(Text::madeForHeroes, "Kestrin")).all().size(), 2u) << "the row's note, and the tip";
    EXPECT_EQ(traffic.count("equipByBattleAry"), 0u);
}

TEST_F(EquipWindow, closesWhenItsPieceWasUsedUp) {
    display.pushView<EquipView>(0);
    const std::int64_t uid = worn(1).roleEquipId;
    press(Text::gearEvolutionTab);
    // The reply claims that the piece on show was itself used up. The window has nothing left to
    // display and must close, and opening it for that id afterwards must leave no view either.
    traffic.changeNext("equipEvo", [uid](Record& reply) { reply.set("delEquip", uid); });
    press("equipEvo");
    EXPECT_EQ(display.viewCount(), 0u);

    display.pushView<EquipView>(Value::list({uid}));
    EXPECT_EQ(display.viewCount(), 0u);
}

TEST_F(EquipWindow, aPieceFromTheBagIsChangedWhereItIsWorn) {
    const auto second = equipModeData.wornAt(2, 1);
    const std::int64_t free = equipModeData.getEquipListByType(1, EquipModeData::unwornPieces).at(0);
    // The chosen position is 1 while the second piece is worn at position 2, so a change sent to
    // the chosen position instead of the wearer's would show in the last request.
    ASSERT_EQ(cardModeData.choose, 1);
    display.pushView<EquipView>(Value::list({free}));
    EXPECT_FALSE(shows(Text::changeHero)) << "nobody wears it";
    press("next");
    press("levelUp");
    pass(0.1);
    EXPECT_TRUE(display.isOpen<EquipView>());
    display.closeAll();

    display.pushView<EquipView>(Value::list({second->roleEquipId}));
    // Turning away and back must not lose who wears the piece.
    press("next");
    press("previous");
    press(Text::changeHero);
    press(Text::putOn);
    EXPECT_EQ(traffic.last("equipByBattleAry").fields["pos"].integer(), 2);
}

TEST_F(EquipWindow, closesOnAChangeEvenWhenTheListHasGoneBefore) {
    display.pushView<BagView>();
    display.pushView<EquipView>(0);
    press(Text::changeHero);
    // The reply is held until the list on top has been closed, so the gear window has to close by
    // itself when the change arrives, and must take only itself away, not the bag below.
    traffic.holdNext("equipByBattleAry");
    press(Text::putOn);
    display.closeView();
    traffic.release();
    awaitReplies();
    EXPECT_EQ(display.viewCount(), 1u);
    EXPECT_TRUE(display.isOpen<BagView>());
}
