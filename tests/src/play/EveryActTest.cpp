/*
 * Feeds sample replies straight to gameModeData, without a server between, for each act that the
 * model registry routes. The first test looks for logged exceptions. The second notes what the
 * models answer after good replies, applies many damaged copies, and then expects the good replies
 * to bring the same answers back. Everything in it happens to one player, so damage that a good
 * reply fails to replace shows as a difference.
 */
#include <sstream>

#include "Play.h"
#include "server/Bender.h"
#include "src/data/ModelRegistry.h"
#include "src/data/activity/ActiveArenaModeData.h"
#include "src/data/activity/ActiveCatModeData.h"
#include "src/data/activity/ActiveCostModeData.h"
#include "src/data/activity/ActiveCostRankModeData.h"
#include "src/data/activity/ActiveEnergyModeData.h"
#include "src/data/activity/ActiveFundModeData.h"
#include "src/data/activity/ActivePayModeData.h"
#include "src/data/activity/ActiveShopModeData.h"
#include "src/data/activity/BingoModeData.h"
#include "src/data/activity/DailyLoginModeData.h"
#include "src/data/activity/SevenDayLoginModeData.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/data/activity/SignInModeData.h"
#include "src/data/activity/TaskModeData.h"
#include "src/data/activity/WheelModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/data/shop/MysteryShopModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "tests/support/SampleReplies.h"

namespace {

#ifdef __SANITIZE_ADDRESS__
// AddressSanitizer builds bend far more. With 24 bends each rarity gets 8, and answers() is asked
// after bends 0, 6, 12 and 18.
constexpr int bendsOfEachAct = 500;
#else
constexpr int bendsOfEachAct = 24;
#endif

// "roleInfo" needs the whole snapshot, as its reply carries blocks for many other models too.
Value goodReply(std::string_view act, std::string_view model) {
    return act == "roleInfo" ? sampleSnapshot() : sampleReply(model, act);
}

// Asks the shops and activities what their screens would ask, and gives the answers that replies
// replace whole. Purchase counts are only merged, so they may keep what a bent reply has left.
std::string answers() {
    // The result is dropped: the call has to get through, but its number may differ afterwards.
    for (const Value& goods : ShopModeData::goodsOfTab(0)) shopModeData.mostToBuy(goods);

    std::ostringstream out;
    // Writes the values with a space after each, then a line break: say(3, true) gives "3 1 " as a
    // line. Enumerations are cast to int where they are passed.
    auto say = [&](const auto&... values) { ((out << values << ' '), ...) << '\n'; };
    say(shopModeData.drawPrice(ShopModeData::DiamondSummon, 1).amount,
        mysteryShopModeData.freeRefreshesLeft(), mysteryShopModeData.shopList.size(),
        firstPayModeData.firstPayDouble.size());
    say(taskModeData.getMainTaskList().size(), taskModeData.getDailyTaskList().size(),
        taskModeData.canGetMain());
    say(signInModeData.canSign(), signInModeData.dayRows().size(), SignInModeData::vipRows().size(),
        static_cast<int>(activeEnergyModeData.getData(1)), activeFundModeData.getAllFund());
    say(sevenDayModeData.getSevenRed(), sevenDayModeData.getRedByDay(1), sevenDayModeData.shownChest().target,
        sevenDayLoginModeData.days, dailyLoginModeData.activeLoginConfig.size());
    say(activePayModeData.isAnyTabRed(), activePayModeData.activeConfig.description(1),
        activeCostModeData.getNodeData(0).size(), static_cast<int>(activeCatModeData.nextTry()));
    for (const auto& goods : activeShopModeData.activeShopConfig)
        say(activeShopModeData.leftCount(goods).value_or(-1));
    for (const auto& line : bingoModeData.activeBingoConfig)
        say(static_cast<int>(bingoModeData.lineInfoById(line.id)));
    say(wheelModeData.getBoxList().size(), wheelModeData.paymentFor(1).has_value(),
        wheelModeData.limitAwardNum, activeArenaModeData.nameAt(1), activeCostRankModeData.rankList.size());
    return out.str();
}

struct EveryAct : Play {
    EveryAct() {
        // Replaces the silent sink that Play's constructor has set, so that exceptions caught and
        // logged by the client can be found.
        setLogSink([this](std::string_view line) { log.append(line).append("\n"); });
    }

    // The sample login names the account "sample", and a bent one may name any. The models stay
    // with one player here, so that nothing is mended by a fresh start.
    void receive(const Value& reply) {
        // The reply is applied first and the account and channel are set after it, since the reply
        // itself may change them.
        gameModeData.parstServer(reply);
        loginModeData.uuid = "sample";
        gameModeData.chooseChannel = 1;
    }

    void receiveAll() {
        receive(sampleSnapshot());
        for (const auto& [act, route] : models.allMode()) receive(goodReply(act, route.model));
    }

    std::string log;
};

}  // namespace

TEST_F(EveryAct, FindsItsModel) {
    enter("ann");
    receiveAll();
    EXPECT_EQ(log.find("Exception in"), log.npos) << log;
}

TEST_F(EveryAct, MayBeBentAndAGoodReplyAppliesWholeAfterwards) {
    // An empty reply brings no data; the call is there to set the account and channel before the
    // first snapshot.
    receive(Record());
    receiveAll();
    const std::string expected = answers();

    // One generator serves all acts, so the bends of an act depend on the acts and the number of
    // bends before it.
    Random random(2);
    for (const auto& [act, route] : models.allMode()) {
        const Value good = goodReply(act, route.model);
        ASSERT_FALSE(good.empty()) << "replies.json has nothing for " << route.model;
        for (int i = 0; i < bendsOfEachAct; ++i) {
            // Bends 0, 1, 2 and 3 take 2, 5, 20 and 2 again.
            constexpr std::int64_t rarities[] = {2, 5, 20};
            receive(server::Bender(random, rarities[i % 3]).bendReply(good));
            if (i % 6 == 0) answers();
        }
        // Checked and emptied for each act, so a failure names the act and shows its log alone.
        ASSERT_EQ(log.find("Exception in"), log.npos) << act << "\n" << log;
        log.clear();
    }
    // Must run before the last comparison, as the models still hold what the bent replies left.
    receiveAll();
    EXPECT_EQ(answers(), expected);
}
