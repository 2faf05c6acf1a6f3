#include "server/Player.h"
#include "src/data/card/CardModeData.h"
#include "src/display/Kit.h"
#include "src/enum/ItemId.h"
#include "tests/client/ClientHarness.h"

class CardUpNode;
class ChallengeShopNode;
class EquipView;
class RoleInfoView;
class SearchItemNode;
class ShopDrawNode;

// An open screen shows what it would show if it were opened anew, whatever a reply has changed.
namespace {

struct FreshEyesTest : VeteranTest {
    void open(const Value& feature) {
        display.closeAll();
        openFeature(feature);
        pass(0.1);
    }
    template <class V>
    void open(const ViewData& data) {
        display.closeAll();
        display.pushView<V>(data);
        awaitReplies();
        pass(0.1);
    }
};

TEST_F(FreshEyesTest, amountsFollowThePlayersMeans) {
    const std::int64_t uid = cardModeData.cardBattleAry[0];
    const std::pair<const char*, std::function<void()>> screens[] = {
        {"warfare", [&] { open(ClintEnum::moudleWarFare); }},
        {"wheel", [&] { open(ClintEnum::moudleActiveWheel); }},
        {"bingo", [&] { open(ClintEnum::moudleActiveBingo); }},
        {"wheel's shop", [&] { open<ChallengeShopNode>(ClintEnum::moudleActiveWheel); }},
        {"mystery shop", [&] { open(ClintEnum::moudleMysteryShop); }},
        {"summons", [&] { open<ShopDrawNode>({}); }},
        {"gear", [&] { open<EquipView>(0); }},
        {"hero",
         [&] {
             open<CardUpNode>({{"cardId", uid}});
         }},
        {"hero's skills",
         [&] {
             open<CardUpNode>({{"cardId", uid}, {"tab", 1}});
         }},
        {"profile", [&] { open<RoleInfoView>({}); }},
        {"where to get it",
         [&] {
             open<SearchItemNode>({{"id", ItemId::warfareTicket}});
         }},
    };
    int more = 0;
    for (const auto& [name, openScreen] : screens) {
        SCOPED_TRACE(name);
        setClockToNoon();  // so that no second ends before the last look
        openScreen();
        const std::string before = shownTexts();
        onPlayer([&](server::Player& player) {
            player.gold = 1000 + ++more;
            player.diamond = 500 + more;
            for (auto& [item, count] : player.items) count += more;
            player.items[ItemId::warfareTicket] += more;
        });
        ask("roleInfo");
        const std::string after = shownTexts();
        EXPECT_NE(after, before);
        openScreen();
        EXPECT_EQ(after, shownTexts());
    }
}

}  // namespace
