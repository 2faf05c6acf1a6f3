/*
 * Drives the lower bar, the header, the team bar, the empty bag and the daily screen through
 * calls, taps and dispatched messages. A test fills the state of the fixture first, such as the
 * role, the pets and the chat, then adds a node to the town and lets time pass with wait or step.
 * It then checks what is on the screen, what the fakes have noted and what was kept. Many steps
 * repeat a call on purpose, to show that the second one adds or moves nothing.
 */
#include "OlderScreenTest.h"
#include "src/earlier/screens/town/BtmView.h"
#include "src/earlier/screens/town/DailyTaskView.h"
#include "src/earlier/screens/town/EmptyBag.h"
#include "src/earlier/screens/town/FormatView.h"
#include "src/earlier/screens/town/GoBattleBg.h"
#include "src/earlier/screens/town/HeaderNode.h"
#include "src/earlier/widgets/RichLabel.h"
#include "src/earlier/widgets/UITableView.h"

namespace earlier {

namespace {

using testing::ElementsAre;
using TownParts = OlderScreenTest;

TEST_F(TownParts, broadcastsRunOneAfterAnotherAlsoWhileUnseen) {
    town->add<BtmView>();
    // The message only announces a broadcast. The text is read from the queue, so it is put there
    // first.
    const auto broadcast = [this](const char* text) {
        chat.broadcasts.push_back(text);
        context.dispatchEvt({std::string(CHAT_MSG::MESSAGE), Record{{"msgType", 10}}});
    };
    broadcast("a");
    broadcast("b");
    EXPECT_FALSE(find<RichLabel>());
    // "a" is taken off the queue at once although no label shows it, and "b" waits its turn. After
    // 5.5 seconds the time of "a" is over and "b" is on the screen.
    EXPECT_EQ(chat.broadcasts.size(), 1u);
    scenes.view = 100;
    wait(5.5);
    ASSERT_TRUE(find<RichLabel>());
    EXPECT_EQ(find<RichLabel>()->shownText(), "b");
    wait(5.5);
    EXPECT_FALSE(find<RichLabel>());
}

TEST_F(TownParts, theChatButtonIsDraggedWithinTheScreenOrTapped) {
    sdk.openChat = true;
    systems.BtmBtnInfo = {100, 500};
    BtmView* bar = town->add<BtmView>();
    wait(0.6);
    // The button stops at 590 and 1086, which is 50 short of 640 and 1136.
    drag(middle(*chat.button), {639, 1135});
    EXPECT_EQ(chat.button->position(), (Vec2{590, 1086}));
    tap(chat.button);
    context.dispatchEvt({std::string(CHAT_MSG::WHISPER), "Bo"});
    // With this layer registered the whisper from Cy opens nothing, while the one from Bo did. The
    // "nil" comes from the tap, so the drag before it did not count as one.
    tips.layers["chat_whisper_layer"] = town->add<Node>();
    context.dispatchEvt({std::string(CHAT_MSG::WHISPER), "Cy"});
    EXPECT_THAT(takeCalls(), ElementsAre("showChatDialog nil", "showChatDialog Bo"));

    tap(findName("btn_1"));
    EXPECT_FALSE(scenes.cityPosY);
    tap(findName("btn_2"));
    EXPECT_EQ(scenes.cityPosY, 10000);
    // Once it has moved out, the bar removes itself.
    bar->moveType("out");
    wait(0.6);
    EXPECT_FALSE(find<BtmView>());
}

TEST_F(TownParts, theHeaderCountsToTheLatestValue) {
    self.role->gold = 100;
    auto* header = town->add<HeaderNode>("header");
    EXPECT_TRUE(findText("1级"));
    self.role->gold = 5000;
    self.role->mp = 9;
    header->updateUI(true);
    EXPECT_EQ(findText("+4900")->color(), (Color{0, 255, 0}));
    // Comes while the first count still runs. The -2 is taken from the 5000 set last and not from
    // the number shown at that moment.
    self.role->gold = 4998;
    header->updateUI(true);
    EXPECT_TRUE(findText("-2"));
    wait(2.1);
    EXPECT_TRUE(findText("4998"));
    EXPECT_FALSE(findText("-2"));

    header->setTopHeader("header5");
    EXPECT_TRUE(findTextWith("9/")) << "a value that is shown from now on";
    const float place = findText("0/120")->worldPosition().x;
    header->setTopHeader("header5");
    EXPECT_EQ(findText("0/120")->worldPosition().x, place) << "not moved further each time";
    header->setTopHeader("header2");
    // The mp of 9 was last shown by another layout. The difference of 1 proves that header2 still
    // compares with it.
    self.role->mp = 10;
    header->updateUI(true);
    EXPECT_TRUE(findText("+1")) << "a value that was not shown was kept all the same";

    header->moveType("in");
    wait(0.1);
    // Interrupts the move that began a tenth of a second before; the header must still end at its
    // resting place.
    header->moveType("show");
    EXPECT_EQ(header->position(), Vec2()) << "not left half-way";
}

TEST_F(TownParts, theTeamBarLeadsToTheTeamOnlyFromAnOpenPosition) {
    // One level short of the 6 that the last slot asks for.
    self.role->level = 5;
    pets.own(1, 10002).teamPos = 1;
    auto* bar = place(town, std::make_unique<FormatView>(), screenCentre);
    EXPECT_FALSE(find<GoBattleBg>()) << "nothing looks out behind the button";
    bar->change();
    step();
    // Only one frame after the first press, so no slot has arrived yet and this must not close the
    // bar.
    bar->change();
    wait(0.4);
    ASSERT_TRUE(bar->isOpen()) << "a second press before the first slot has arrived keeps opening";
    const Vec2 mark = findPicture("public_540")->position();
    bar->updateUI();
    EXPECT_EQ(findPicture("public_540")->position(), mark);

    const std::vector<GoBattleBg*> slots = findAll<GoBattleBg>();
    // The fourth slot is locked by the level, the second is open but there is no further pet for
    // it, and the first holds the pet and leads to the team.
    for (int slot : {3, 1, 0}) tap(slots.at(slot));
    EXPECT_THAT(tips.messages, ElementsAre("等级达到6级开启", "目前没有可用精灵，可以去商城招募精灵。"));
    EXPECT_THAT(takeCalls(), ElementsAre(R"(onChangeView team TeamView {"from":"city","selViewIndex":1})"));
    tap(findPicture("main_011"));
    wait(0.3);
    EXPECT_FALSE(bar->isOpen() || find<GoBattleBg>());
}

// Each setType replaces the cells of the one before: after the types 3 and 6 a single cell is
// left, and type 1 brings two.
TEST_F(TownParts, anEmptyBagOffersOneOrTwoWays) {
    EmptyBag* bag = EmptyBag::showOnPanel(std::make_unique<EmptyBag>(), town);
    bag->setType(3);
    bag->setType(6);
    ASSERT_EQ(findAll<FakeObtainCell>().size(), 1u);
    EXPECT_EQ(find<FakeObtainCell>()->way, 131000000);
    bag->setType(1);
    EXPECT_EQ(findAll<FakeObtainCell>().size(), 2u);
}

// A completed 101 gives way to 102. When the whole series is done its last entry, 103, stays and
// comes after the open 201, which joins at level 10. The text "102" counts like the number.
TEST_F(TownParts, achievementsShowTheNextOfEachSeriesByState) {
    const auto shown = [](std::string_view json) {
        std::vector<int> ids;
        for (const Value& row : DailyTaskView::achievementsToShow(Value::parse(json)))
            ids.push_back(toInt(row["ID"]));
        return ids;
    };
    EXPECT_THAT(shown(R"({"completed": [101]})"), ElementsAre(102));
    self.role->level = 10;
    EXPECT_THAT(shown(R"({"completed": [101, "102", 103]})"), ElementsAre(201, 103));
    EXPECT_THAT(shown(R"({"data": {"201": {"s": 1}}})"), ElementsAre(201, 101));
    // The rows shown are built from the table, and nothing of a player's progress may be left in
    // the table itself.
    EXPECT_FALSE(db.table("activityachieve").find(201).has("recorder"));
}

TEST_F(TownParts, theDailyScreenComesBackWhereItWasLeft) {
    std::vector<Value> rows;
    // Nine rows that each stand first in their series, enough to make the list scroll. The file is
    // written before the new ClientDB is made, which has to read it.
    for (int id = 1; id <= 9; ++id) rows.push_back(Record{{"ID", id}, {"seriesPos", 1}, {"sort", id}});
    writeFile(folder.path() + "/config/activityAchieve.json", Value::list(rows).toJson());
    ClientDB longer;
    g_clientDB = &longer;

    Node* view = town->add<DailyTaskView>();
    find<FakeDailyTask>()->offset.y = -30;
    tap(findText("成就"));
    drag({300, 300}, {300, 600});
    wait(0.5);
    const Vec2 offset = find<UITableView>()->getContentOffset();
    // At its top the list has the offset 876 - 9 * 177 = -717. The drag of 300 must have moved it
    // by more than 250, or the comparison below would prove little.
    ASSERT_GT(offset.y, 876 - 9 * 177 + 250);
    view->remove();

    // The place comes from what the view left with the switcher when it was removed, so the
    // removal has to come first.
    town->add<DailyTaskView>()->receive(scenes.getLastLayerInfo(true)["data"]);
    EXPECT_EQ(find<UITableView>()->getContentOffset(), offset);
    activities.achievements = Value::parse(R"({"completed": [1]})");
    activities.tabWithPrize = 2;
    // Collecting rebuilds the list from the new state, with one row fewer. The top-up message
    // rebuilds it again, from the emptied state, with all nine.
    find<FakeDailyCell>()->collected();
    EXPECT_EQ(find<UITableView>()->items().size(), 8u);
    EXPECT_TRUE(findPicture("public_551"));
    activities.achievements = {};
    context.dispatchEvt({std::string(TOPUP_MSG::TOPUP)});
    EXPECT_EQ(find<UITableView>()->items().size(), 9u);
    tap(findText("日常"));
    EXPECT_EQ(find<FakeDailyTask>()->offset.y, -30);
}

}  // namespace

}  // namespace earlier
