// The widget kit, the tutorial and the furniture of the town, for the test of every screen.
#include "OlderScreenTest.h"
#include "src/earlier/screens/guide/GuideTalk.h"
#include "src/earlier/screens/town/BtmView.h"
#include "src/earlier/screens/town/DailyTaskView.h"
#include "src/earlier/screens/town/EmptyBag.h"
#include "src/earlier/screens/town/FormatView.h"
#include "src/earlier/screens/town/HeaderNode.h"
#include "src/earlier/start/GlobalDefine.h"
#include "src/earlier/widgets/BaseItemCell.h"
#include "src/earlier/widgets/BaseListView.h"
#include "src/earlier/widgets/BaseSellCell.h"
#include "src/earlier/widgets/ComHead.h"
#include "src/earlier/widgets/HeadCard.h"
#include "src/earlier/widgets/PanelBaseView.h"
#include "src/earlier/widgets/QDBasePageView.h"
#include "src/earlier/widgets/QDLabel.h"
#include "src/earlier/widgets/QDNumberSprite.h"
#include "src/earlier/widgets/RichLabel.h"
#include "src/earlier/widgets/ScrollList.h"
#include "src/earlier/widgets/TouchHelpers.h"
#include "src/earlier/widgets/TyperLayer.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

// Gives the flying numbers in openTexts a unit to belong to, with a fixed side and size.
struct Fighter : BattleUnitNode {
    int getSide() const override { return 1; }
    Size getSize() const override { return {100, 100}; }
};

// The role, chat and pets are filled before the nodes are added, so that these are built from
// them. Only the diamonds change afterwards.
void openTown(OlderScreenTest& test, Node* parent) {
    // The whole role is replaced, so the fields that are not named here fall back to their
    // defaults.
    test.self.role = RoleVo{.level = 7, .roleName = "Ann", .hp = 35, .gold = 1234567, .diamond = 50};
    test.systems.BtmBtnInfo = {100, 500, 600, 1000, 700, 400};
    // The dot belongs to 600, which is also in the list of buttons above.
    test.systems.redPoints = {600};
    test.sdk.openChat = test.chat.unread = true;
    // Broadcasts are not shown in other views, as the town tests check.
    test.scenes.view = 100;
    test.chat.broadcasts = {"恭喜[fontColor=ffff00]Ann[/fontColor]获得橙色精灵"};
    test.pets.own(1, 10001).teamPos = 1;
    test.pets.own(2, 10005).teamPos = 2;
    parent->add<BtmView>()->moveType("in");
    place(parent, std::make_unique<FormatView>(), {570, 480})->actionOut();
    HeaderNode* header = parent->add<HeaderNode>()->moveType("in");
    // Changed after the header was built, so that the update has a difference of -30 to show.
    test.self.role->diamond = 20;
    header->updateUI(true);
}

void openHeaders(OlderScreenTest& test, Node* parent) {
    test.self.role =
        RoleVo{.level = 12, .roleName = "Ann", .hp = 120, .mp = 28, .gold = 999999, .diamond = 12000};
    // The layouts header1 to header6 lie one below the other, 90 apart: the first at 0, the sixth
    // at -450.
    for (int layout = 1; layout <= 6; ++layout)
        setY(parent->add<HeaderNode>("header" + std::to_string(layout)),
             -90.f * static_cast<float>(layout - 1));
    auto bag = std::make_unique<EmptyBag>();
    // The type is set first because the pointer is empty once the bag has been moved into the
    // panel.
    bag->setType(2);
    shift(EmptyBag::showOnPanel(std::move(bag), parent), {0, -170});
}

// Shows cards for pets in several states beside small widgets. The pet is shared by three head
// cards, so its energy has to be changed before each of them is built.
void openCards(OlderScreenTest& test, Node* parent) {
    FakeObject& pet = test.pets.own(1, 10002);
    pet.grade = 3;
    place(parent, std::make_unique<ComHead>(pet), {162, 850});
    place(parent, std::make_unique<ComHead>(*fakeObject(10004), 0.9f, true, true), {480, 850});
    // The marks for a full energy bar depend on this flag, so it is set before the head cards are
    // made.
    test.battle.needGuideShow = true;
    float x = 30;
    for (int energy : {0, 2, 6}) {
        pet.energy = energy;
        // The life is 0, 20 and 60 of 60: empty, a third and full. The cards stand at 30, 180 and
        // 330.
        place(parent, std::make_unique<HeadCard>(&pet, 1, true), {x, 400})->setBar(energy * 10, 60);
        x += 150;
    }
    // A card without a pet, at the 480 that the loop has left in x.
    place(parent, std::make_unique<HeadCard>(nullptr, 4, false), {x, 400});
    place(parent, std::make_unique<BaseSellCell>(), {10, 150})->updSelect(true);
    place(parent, std::make_unique<BaseItemCell>(nullptr, 45001), {10, 10});
    place(parent, createSimpleButton("ui/public/public_181.png", "按钮", true, {}), {280, 70});
    // The frame is drawn around the sprite placed in the same call, which is why the returned
    // pointer is dereferenced at once.
    drawBoundingBox(
        parent,
        *place(parent, createTouchableSprite("ui/public/public_033.png", {180, 100}, "标题"), {530, 70}));
}

// One sample of each way to show text: a rich label, coloured pieces, number pictures, a bar,
// flying texts and the typewriter. Several of them move, so what is seen depends on the moment.
void openTexts(OlderScreenTest&, Node* parent) {
    // The text mixes a colour, a size and an outline with a picture and an emoji. A width of 420
    // makes it wrap, while the height of 0 sets no limit.
    const RichLabel::Options rich{
        .text =
            "恭喜[fontColor=FFBA00 fontSize=44 fontOutline=2]橙色精灵[/fontColor] and more "
            "[image=ui/public/public_005.png][/image][emoji=1 frames=2][/emoji]，换行以后",
        .dimensions = {420, 0}};
    place(parent, std::make_unique<RichLabel>(rich), {30, 1100})->playFadeInAnim(100);
    // Two marked pieces share the single colour: the 3 takes that of the 500.
    place(parent, std::make_unique<QDLabel>("获得$500$金币和$3$钻石", std::vector<Color>{{255, 200, 0}}),
          {30, 930});
    place(parent, std::make_unique<QDNumberSprite>("3075", "ui/numbers/num_y.png", 31, 40), {400, 930});
    const ProgressBar::Options life{
        .beh = "ui/battle/battle_ptn_jdt003.png", .mid = "ui/battle/battle_ptn_jdth004.png", .value = 100};
    auto* bar = place(parent, std::make_unique<ProgressBar>(life), {120, 870});
    // The bar starts at the 100 of its options and runs down to 30.
    bar->setValue(30, 0.6f);
    bar->setTxt("30/100");
    lazy::flyTxt(parent, "金币不足", {320, 760});
    lazy::flyTxt(parent, "获得[fontColor=00ff00]经验[/fontColor]", {320, 650}, Size{500, 0});
    lazy::flyBatTxt(parent, "2", "3", {320, 520});
    // A critical hit and a negative number without a kind, each on a unit of its own.
    lazy::flyNumberAtlas(place(parent, std::make_unique<Fighter>(), {180, 300}), 250, {}, T_CRIT);
    lazy::flyNumberAtlas(place(parent, std::make_unique<Fighter>(), {450, 300}), -80, {});
    parent->add<TyperLayer>(TyperLayer::Options{
        .text = "很久很久以前，在灯岛上住着六位守灯人。", .position = {30, 130}, .color = {}});
}

void openPanels(OlderScreenTest&, Node* parent) {
    parent->add<PanelBaseView>();
    auto* tabs = parent->add<BaseListView>(std::vector<std::string>{"装备", "碎片", "圣器"});
    // Tabs count from 1 here, so this disables the last of the three.
    tabs->setBtnDisable(3, true);
    // The list asks for the number of cells and has each made by createCell, which hands over
    // ownership of the cell.
    const ScrollList::Options list{.cellSize = {620, 145},
                                   .numberOfCells = [] { return 9; },
                                   .createCell =
                                       [](int) {
                                           auto cell = std::make_unique<BaseSellCell>();
                                           // The list places a cell by its top left corner, so the
                                           // cell is anchored there and hangs down from it.
                                           cell->setAnchor(0, 1);
                                           return cell;
                                       }};
    place(tabs, std::make_unique<ScrollList>(list), {10, 124});
}

// The array may share its name with the one of another test file, because both lie in unnamed
// namespaces.
const ScreenRow rows[] = {
    {"town", openTown, 1.9},
    {"headers", openHeaders},
    {"cards", openCards},
    {"texts", openTexts, 0.7},
    {"panels", openPanels},
    {"pages",
     [](OlderScreenTest&, Node* parent) {
         auto* pages = parent->add<QDBasePageView>();
         for (int page = 0; page < 10; ++page) pages->addPanel(std::make_unique<QDBasePanel>());
         // The page is chosen once all ten have been added.
         pages->sceneTouchSelect(5);
     }},
    {"achievements",
     [](OlderScreenTest& test, Node* parent) {
         // The view picks its rows by the level and the state of the achievements, so both are set
         // before it is added.
         test.self.role->level = 30;
         test.activities.achievements = Value::parse(R"({"data": {"201": {"s": 1}}, "completed": [101]})");
         test.activities.tabWithPrize = 2;
         // The index 2 opens the achievements in place of the daily tasks.
         parent->add<DailyTaskView>()->receive(Record{{"selViewIndex", 2}});
     }},
    {"guideFinger",
     [](OlderScreenTest& test, Node* parent) {
         // The target is registered before the guide starts, so that the finger finds the node it
         // has to point at.
         test.guide.setNewbie(true);
         test.guide.setUp({});
         test.guide.registerTarget("views.BtmView.btn5", addImage(parent, "#item45001_b.png", {460, 200}));
         test.guide.start(2);
     }},
    {"guideReward",
     [](OlderScreenTest&, Node* parent) {
         parent->add<GuideTalk>()->showDialog(10003, "干得好，这是给你的奖励！拿好了，别弄丢，以后还用得上。",
                                              2, GuideTalk::SingleReward{45001, "获得礼包×1", "新手福利!"});
     }},
    {"guideListReward",
     [](OlderScreenTest&, Node* parent) {
         parent->add<GuideTalk>()->showDialog(
             99999, "欢迎来到灯岛！", 1,
             GuideTalk::ListReward{{45001, 3}, {10002, 1}, {30001, 1}, {43001, 500}, {80001, 2}});
     },
     1.5},
};

}  // namespace

// Adds these rows to the same suite as the other screen files, under the prefix Town.
INSTANTIATE_TEST_SUITE_P(Town, EveryScreen, testing::ValuesIn(rows), testing::PrintToStringParamName());

}  // namespace earlier
