#include "server/Player.h"
#include "src/common/JsonManager.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/activity/ActiveCatModeData.h"
#include "src/data/activity/WheelModeData.h"
#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"

namespace {

constexpr char tryButton[] = "LuckyCat_getup";
constexpr char spinOnce[] = "wheel_bottonblue";

struct RenewalTest : VeteranTest {
    RenewalTest() {
        onPlayer([](server::Player& player) { player.totalPay = 5000; });
        signInAgain();
    }

    // The server carries it out, and the client does not learn so.
    void loseNextReply(const std::string& command) {
        traffic.changeNext(command, [](Record& reply) { reply = Record(); });
    }
    std::string freeSpins() const {
        return captionOf(Text::freeSpins) + std::to_string(wheelModeData.today_num);
    }
    std::int64_t diamondsOnServer() {
        std::int64_t diamonds = 0;
        onPlayer([&](server::Player& player) { diamonds = player.diamond; });
        return diamonds;
    }
};

}  // namespace

TEST_F(RenewalTest, aNewDayIsFetchedUnseen) {
    openFeature(ClintEnum::moudleActiveWheel);
    const int free = wheelModeData.today_num;
    press(spinOnce);
    pass(8);
    closePopUps();
    EXPECT_EQ(wheelModeData.today_num, free - 1);

    traffic.forget();
    traffic.onSend = [](const std::string& command) { EXPECT_FALSE(display.isLoading()) << command; };
    passDays(3);
    pass(12);
    EXPECT_EQ(traffic.count("roleInfo"), 1u);
    EXPECT_EQ(traffic.count("getTurnTableInfo"), 1u);
    EXPECT_EQ(wheelModeData.today_num, free);
    EXPECT_TRUE(shows(freeSpins()));
    EXPECT_EQ(display.viewCount(), 1u);

    // A phone that wakes has no network for a moment.
    server.tell("drop roleInfo");
    passDays();
    pass(5);
    EXPECT_EQ(traffic.count("roleInfo"), 2u);
    pass(15);
    EXPECT_EQ(traffic.count("roleInfo"), 3u);
    traffic.onSend = {};
}

TEST_F(RenewalTest, whatACommandHasOvertakenIsNotTaken) {
    traffic.holdNext("roleInfo");
    passDays();
    pass(2);
    ask("changeRoleName", {{"newName", "Nell"}});
    traffic.release();
    EXPECT_EQ(roleInfoModeData.diamond, diamondsOnServer());
}

TEST_F(RenewalTest, afterALostReplyNothingCostsMoreThanWasRead) {
    openFeature(ClintEnum::moudleActiveLuckyCat);
    auto price = [](int times) { return ActiveCatModeData::getCatConfigByTimes(times)["cost"].text(); };
    EXPECT_TRUE(shows(price(1)));
    loseNextReply("activeLuckyCatAward");
    press(tryButton);
    EXPECT_EQ(activeCatModeData.catTimes, 1);
    EXPECT_TRUE(shows(price(2)));
    EXPECT_EQ(roleInfoModeData.diamond, diamondsOnServer());

    // Should that fail too, the next press asks first.
    server.tell("drop roleInfo");
    loseNextReply("activeLuckyCatAward");
    press(tryButton);
    EXPECT_TRUE(shows(price(2)));
    press(tryButton);
    EXPECT_EQ(traffic.count("activeLuckyCatAward"), 2u);
    EXPECT_TRUE(shows(price(3)));
    press(tryButton);
    EXPECT_EQ(traffic.count("activeLuckyCatAward"), 3u);
}
