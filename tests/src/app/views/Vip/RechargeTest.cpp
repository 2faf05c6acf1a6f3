/*
 * Buys packs in the recharge list on several payment channels and follows the effects into the
 * first-payment gifts, the VIP pages and the heroes' voices. A payment goes from the pressed price
 * to the phone's side, from there to the test server, and back to the client as a result, and the
 * fixture's pay waits for both ends. The channel has to be chosen with inChannel before a view is
 * opened. The voice tests replace the skin table and put it back afterwards.
 */
#include <unistd.h>

#include "engine/app/App.h"
#include "engine/audio/Audio.h"
#include "engine/audio/Effects.h"
#include "server/Player.h"
#include "src/common/ChannelGroup.h"
#include "src/common/LuaUtil.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/Display.h"
#include "src/enum/text/VipText.h"
#include "src/managers/NativeBridge.h"
#include "tests/client/ClientHarness.h"

// Declared without their headers, since they serve only as template arguments here. They stand
// outside the anonymous namespace because the same names inside it would be different types.
class BagView;
class FirstPayView;
class FirstPayWZView;
class RechargeView;
class ShopItemNode;

namespace {

// A newcomer whose payments go through the stand-in for the phone's side.
struct RechargeTest : testing::Test, ClientHarness {
    RechargeTest() {
        enterAsNewcomer({.options = {"--phone.payments=" + server.url() + "/server/tesk/payNotify.php"}});
        // The capture copies the former handler before the assignment replaces it, so each call
        // can be noted and still be carried out. Calling nativeBridge.phone from inside would make
        // the handler call itself.
        nativeBridge.phone = [this, phone = nativeBridge.phone](const NativeCall& call) {
            if (call.method.starts_with("pay")) asked.push_back(call.arguments.toJson());
            phone(call);
        };
    }
    // The handler holds a pointer to this fixture and must not outlast it.
    ~RechargeTest() override { nativeBridge.phone = nullptr; }

    void inChannel(const std::string& sdk) {
        // Set before signing in, so that the login already runs on the new channel.
        SDK = sdk;
        signInAgain();
    }
    // Game time stands still until the channel has told the server.
    void pay(const std::string& price) {
        std::int64_t before = paidOnServer();
        press(price);
        // A step of 0 lets the client work without moving game time, while the sleep gives the
        // server real time. The loop gives up after 10000 rounds of at least a millisecond, so
        // after ten seconds or more.
        for (int tries = 0; tries < 10000 && paidOnServer() == before; ++tries) {
            app().step(0);
            usleep(1000);
        }
        // The server knows of the payment first. The client has caught up once its own total is
        // above the server's former one.
        until([&] { return vipModeData.totalPay > static_cast<double>(before); }, "The payment's result");
        awaitReplies();
    }
    std::int64_t paidOnServer() {
        std::int64_t paid = 0;
        onPlayer([&paid](server::Player& player) { paid = player.totalPay; });
        return paid;
    }

    std::vector<std::string> asked;  // of the phone's side
};

// Sounds run in real time, so these tests listen to none. Each hero's voice is a missing file, which
// the log names when it is first played, and sounds that never end show whether all were stopped.
struct FirstPayVoices : RechargeTest {
    // The table is shared by all tests in the process, so the rows saved in skins go back into it,
    // and the endless sounds are stopped.
    ~FirstPayVoices() override {
        stopEffects();
        JsonManager::setTable("skin", Table(Value::list(skins)));
    }

    // Gives the listed skins their voice and takes it from all others, so that no unlisted hero
    // can speak. It starts from the saved rows, so a second call does not build on the first.
    void giveVoices(const std::map<std::int64_t, std::string>& voices) {
        std::vector<Value> changed;
        for (const Value& skin : skins) {
            auto voice = voices.find(skin["id"].integer());
            changed.push_back(
                Record(skin).set("lines", voice == voices.end() ? Value() : Value(voice->second)));
        }
        JsonManager::setTable("skin", Table(Value::list(changed)));
    }
    bool wasHeard(const std::string& voice) const {
        return std::ranges::any_of(logged, [&](const std::string& line) {
            return line.find("res/sound/" + voice + ".mp3") != std::string::npos;
        });
    }
    // Tells whether a press stopped the sounds already playing. With 20 endless ones, a stop
    // followed by one new sound leaves 1, which is still below 20, whereas a new sound without a
    // stop cannot bring the number down.
    bool stopsSounds(const Target& pressed) {
        constexpr std::size_t endless = 20;
        stopEffects();
        for (std::size_t sound = 0; sound < endless; ++sound) startEffect("res/sound/ui_click.mp3", true);
        press(pressed);
        return playingEffects() < endless;
    }

    const std::vector<Value> skins{JsonManager::getJson("skin").begin(), JsonManager::getJson("skin").end()};
};

// A channel, the price on its button, and a part of the arguments its payment call must contain.
// The same ¥6 goes out as 600 on wzSDK and as 6 on wzKYSDK.
struct Road {
    const char *sdk, *price, *asked;
};
struct PayingChannel : RechargeTest, testing::WithParamInterface<Road> {};

}  // namespace

TEST_P(PayingChannel, onePressPaysThePriceShownOnceAndTheOpenListFollows) {
    inChannel(GetParam().sdk);
    const int bonus = channelGroup() == "ky" ? Text::firstPurchaseBonus : Text::firstPurchaseDoubled;
    press("active_pay");
    // The label is counted, not just looked for, because other packs still carry it after one has
    // been bought.
    const std::size_t bonuses = Target(bonus).all().size();
    EXPECT_TRUE(shows("VIP0"));

    pay(GetParam().price);
    // A single matcher in ElementsAre also demands that there was exactly one payment call.
    EXPECT_THAT(asked, testing::ElementsAre(testing::HasSubstr(GetParam().asked)));
    EXPECT_EQ(roleInfoModeData.diamond, 420);
    EXPECT_FALSE(shows("VIP0"));
    EXPECT_TRUE(shows("VIP2"));
    EXPECT_TRUE(shows("240"));
    EXPECT_EQ(Target(bonus).all().size(), bonuses - 1);
    // Comparing the two truths checks both directions: the line has to appear in the ky group and
    // be absent elsewhere.
    EXPECT_EQ(shows("60 extra received"), bonus == Text::firstPurchaseBonus);
    EXPECT_FALSE(isLocked());
}

// The last argument names each case after its channel. GoogleTest wants such names unique and made
// of letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Each, PayingChannel,
                         testing::Values(Road{"qnsdk", "$0.99", R"("sixfold.diamond.3")"},
                                         Road{"qnsdkIOS", "$0.99", R"("com.sixfold.diamond.3")"},
                                         Road{"wzSDK", "¥6", R"("600"])"}, Road{"wzroSDK", "¥6", R"("600"])"},
                                         Road{"wzKYSDK", "¥6", R"("6","60")"},
                                         Road{"kyIOS", "¥6", R"("money":"6")"}),
                         [](const auto& road) { return std::string(road.param.sdk); });

TEST_F(RechargeTest, theFirstPaymentIsOfferedOnceAfterADefeat) {
    auto offeredAfter = [](bool defeat, int vip) {
        firstPayModeData.isFailWin = defeat;
        vipModeData.vipLv = vip;
        display.pushView<BagView>();
        bool offered = display.isOpen<FirstPayView>();
        display.closeAll();
        return offered;
    };
    // Raised once, outside the lambda. The fourth call has the same arguments as the third, so its
    // refusal can only come from what the earlier offer left behind.
    townModeData.isFirstShow = true;
    EXPECT_FALSE(offeredAfter(false, 0));
    EXPECT_FALSE(offeredAfter(true, 1));
    EXPECT_TRUE(offeredAfter(true, 0));
    EXPECT_FALSE(offeredAfter(true, 0));
}

TEST_F(RechargeTest, aBuildWithoutPaymentDoesNothing) {
    for (const char* sdk : {"my", "mysdk", "wzSdkIOS"}) {
        inChannel(sdk);
        press("active_pay");
        press("¥6");
    }
    EXPECT_EQ(traffic.count("createPaySn"), 0u);
}

TEST_F(RechargeTest, neitherADragNorASecondTapPays) {
    inChannel("wzSDK");
    press("active_pay");
    const Vec2 pack = middle(*waitFor("¥6"));
    // Each way starts on the price and ends off it, and the second in between lets the list come
    // to rest.
    for (Vec2 way : {Vec2{0, -40}, Vec2{-200, 0}, Vec2{0, 35}, Vec2{0, -60}}) {
        drag(pack, pack + way);
        pass(1);
    }
    // Another finger rests on the list meanwhile.
    const Vec2 next = pack + Vec2{0, -140}, aside{-200, 0};
    touchDown(next, 1);
    drag(pack, pack + aside);
    touchMove(next + aside, 1);
    touchUp(next + aside, 1);
    pass(1);
    EXPECT_EQ(traffic.count("createPaySn"), 0u);

    // With the reply held back, the second press falls while the order is still under way. The
    // third comes after the reply and must not start another order either.
    traffic.holdNext("createPaySn");
    press(pack);
    press(pack);
    traffic.release();
    awaitReplies();
    press(pack);
    EXPECT_EQ(traffic.count("createPaySn"), 1u);
    EXPECT_EQ(asked.size(), 1u);
}

TEST_F(RechargeTest, theFirstGiftLeadsToAPaymentAndIsThenClaimed) {
    inChannel("wzSDK");
    press("active_firstPay");
    EXPECT_FALSE(shows(Text::claim));
    press(Text::go);
    EXPECT_EQ(display.viewCount(), 1u);
    pay("¥6");
    press("public_close");

    press("active_firstPay");
    // The first claim is refused, and the second must still go through.
    server.tell("refuse firstPayAward common_game_praram");
    press(Text::claim);
    // The reply comes without the new state, so the client has to mark the gift as claimed by
    // itself.
    traffic.changeNext("firstPayAward", [](Record& reply) { reply.set("firstPayState", Value()); });
    press(Text::claim);
    EXPECT_EQ(traffic.last("firstPayAward").json(), "{}");
    closePopUps();
    EXPECT_TRUE(shows(Text::claimed));
    EXPECT_EQ(roleInfoModeData.gold, 520000);
    expectSameAfterFreshLogin([] { return Record{{"gift", *vipModeData.firstPayData}}; });
    EXPECT_FALSE(shows("active_firstPay"));
}

TEST_F(RechargeTest, aPaymentThatArrivesLateChangesTheOpenGift) {
    press("active_firstPay");
    // This changes the server alone. The open view keeps its old button until the reply below
    // brings the new state.
    onPlayer([](server::Player& player) { player.firstPayState = 1; });
    EXPECT_FALSE(shows(Text::claim));
    ask("getRechargeResult", {{"paymentNo", "1"}, {"bundleId", "a@android@1"}});
    EXPECT_TRUE(shows(Text::claim));
    EXPECT_FALSE(shows(Text::go));
}

TEST_F(RechargeTest, noBonusIsPromisedTwiceWhenAPaymentsResultIsLost) {
    inChannel("wzSDK");
    press("active_pay");
    const std::size_t bonuses = Target(Text::firstPurchaseDoubled).all().size();
    // The client still has to learn of the payment in another way, or pay would not get past its
    // wait.
    traffic.loseNext("getRechargeResult");
    pay("¥6");
    EXPECT_EQ(Target(Text::firstPurchaseDoubled).all().size(), bonuses - 1);
}

TEST_F(RechargeTest, aDefeatBringsUpWhatCanBeClaimedOnThisBuild) {
    auto offeredAfterDefeat = [&](const std::string& sdk, bool review) {
        inChannel(sdk);
        LuaUtil::IS_CHECK = review;
        // Raised after the sign-in and before BagView opens, which is the moment the offer is
        // decided.
        townModeData.isFirstShow = firstPayModeData.isFailWin = true;
        display.pushView<BagView>();
        awaitReplies();
        // Put back at once, as the next sign-in and later tests would otherwise run with it.
        LuaUtil::IS_CHECK = false;
        return std::pair(display.isOpen<FirstPayView>(), display.isOpen<FirstPayWZView>());
    };
    EXPECT_EQ(offeredAfterDefeat("wzSDK", false), std::pair(true, false));
    EXPECT_EQ(offeredAfterDefeat("kyIOS", false), std::pair(false, true));
    EXPECT_EQ(offeredAfterDefeat("wzSDK", true), std::pair(false, false));
    onPlayer([](server::Player& player) { player.firstPayState = 2; });
    EXPECT_EQ(offeredAfterDefeat("wzSDK", false), std::pair(false, false));
}

TEST_F(RechargeTest, eachTierTakesAPaymentOfItsOwn) {
    inChannel("wzKYSDK");
    press("active_firstPay");
    press(Text::go);
    pay("¥98");
    press("public_close");

    press("active_firstPay");
    press(Text::claim);
    closePopUps();
    EXPECT_TRUE(shows(Text::claimed));
    // ¥98 is more than ¥30, yet this tier still asks for a payment, because the earlier one was
    // used up by the first tier.
    press("¥30");
    EXPECT_TRUE(shows(Text::go));
    EXPECT_FALSE(shows(Text::claimed));
    press("public_close");
    EXPECT_EQ(display.viewCount(), 0u);
    expectSameAfterFreshLogin([] { return Record{{"tier", firstPayModeData.wzKYFirstPayInfo->first_id}}; });
}

TEST_F(RechargeTest, thePerksBeginAtTheOwnLevelAndPageFromOneToTheLast) {
    const Vec2 left{130, 782}, right{510, 782};
    press("active_pay");
    press(Text::vipPerks);
    EXPECT_FALSE(display.isOpen<RechargeView>());
    EXPECT_TRUE(shows("VIP 0 perks"));
    press(left);
    press(left);
    EXPECT_TRUE(shows("VIP 1 perks"));
    // From page 1, 19 presses reach page 20, and the last one must change nothing.
    for (int page = 1; page <= 20; ++page) press(right);
    EXPECT_TRUE(shows("VIP 20 perks"));
    EXPECT_TRUE(shows("VIP 20 Gift"));
    EXPECT_EQ(Target("*").all().size(), 4u);
    press(Text::toTheShop);
    EXPECT_TRUE(display.isOpen<ShopItemNode>());
    EXPECT_EQ(display.viewCount(), 1u);
}

TEST_F(FirstPayVoices, theGiftsHeroSpeaksAndIsNeverCutOff) {
    giveVoices({{systemNumber(SystemRow::firstPayGift), "gift"}});
    EXPECT_FALSE(stopsSounds("active_firstPay"));
    EXPECT_TRUE(wasHeard("gift"));
    EXPECT_FALSE(stopsSounds("public_close"));
}

TEST_F(FirstPayVoices, onlyATierWithAVoiceOrTheCloseButtonCutsTheLastOneOff) {
    auto tier = [](int tab) {
        return tableRow("activeContinuityFirstPay", FirstPayModeData::firstTier + tab);
    };
    auto tabOf = [&](int tab) { return text(Text::moneyAmount, tier(tab)["payNum"]); };
    inChannel("wzKYSDK");
    // The tier between them stays without a voice, so that switching to it shows that the sounds
    // go on.
    giveVoices({{tier(0)["skinID"].integer(), "first"}, {tier(2)["skinID"].integer(), "third"}});
    EXPECT_TRUE(stopsSounds("active_firstPay"));
    EXPECT_TRUE(wasHeard("first"));
    EXPECT_FALSE(stopsSounds(tabOf(1)));
    EXPECT_FALSE(wasHeard("third"));
    EXPECT_TRUE(stopsSounds(tabOf(2)));
    EXPECT_TRUE(wasHeard("third"));
    EXPECT_TRUE(stopsSounds("public_close"));
}
