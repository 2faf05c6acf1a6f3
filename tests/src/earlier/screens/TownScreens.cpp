// The widget kit, the tutorial and the furniture of the town, for the test of every screen.
#include "OlderScreenTest.h"
#include "src/earlier/screens/guide/GuideTalk.h"

namespace earlier {

namespace {

const ScreenRow rows[] = {
    {"guideFinger",
     [](OlderScreenTest& test, Node* parent) {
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

INSTANTIATE_TEST_SUITE_P(Town, EveryScreen, testing::ValuesIn(rows), testing::PrintToStringParamName());

}  // namespace earlier
