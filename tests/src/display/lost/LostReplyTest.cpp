/*
 * Lets the server carry out a command whose reply is lost, and checks that the client finds out
 * and closes the view that would offer the same deed again. Each case opens its view, fetches the
 * player's data once to show that this alone closes nothing, and then presses the button while the
 * reply is dropped. The last test follows a player who leaves his guild in this way.
 */
#include "server/Player.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/display/Display.h"
#include "src/enum/text/CloneText.h"
#include "src/enum/text/FamilyText.h"
#include "src/enum/text/MailText.h"
#include "tests/client/ClientHarness.h"

// Declarations are enough here, since the views are opened by their class names alone.
class BloodChooseView;
class BloodInfoView;
class CloneCardView;
class CloneEquipView;
class EquipView;
class FamilyCreatView;
class ItemChooseNumNode;
class ItemCopmoseNode;
class RoleChangeNameNode;
class ShopChooseNumberNode;

namespace {

constexpr int purse = 2010004;
constexpr int twinMirror = 2040001;
constexpr int bladeRubbing = 2040101;
constexpr int emberDust = 4010101;

// The server carries a command out, and the client does not learn so.
struct LostReplyTest : VeteranTest {
    LostReplyTest() {
        onPlayer([](server::Player& player) {
            for (int item : {purse, emberDust}) player.gain(ClintEnum::item, item, 50);
        });
        // The items were given at the server only; signing in again brings them to the client.
        signInAgain();
    }

    void chooseHeroToClone() {
        display.pushView<CloneCardView>({{"itemId", twinMirror}});
        press("public_jiawuping");
        press(Text::choose);
        press(Target("public_selectBag2").nth(2));
    }
    void nameGuild() {
        // The veteran already belongs to a guild and has to leave it before he can found one.
        ask("leaveFamily", {{"memberId", std::to_string(roleInfoModeData.roleID)}});
        signInAgain();
        display.pushView<FamilyCreatView>();
        typeInto("Owls");
    }
    void openMail() {
        press("active_mail");
        press(Text::mailUnread);
    }
};

}  // namespace

TEST_F(LostReplyTest, whatHasBeenDoneIsNotOfferedAgain) {
    const struct {
        const char* command;
        std::function<void()> open;
        Target button;
        // One view goes in most cases. For equipByBattleAry the choice of a hero lies over
        // EquipView and both go, hence 2.
        std::size_t closed = 1;
    } cases[] = {
        {"cardCopy", [this] { chooseHeroToClone(); }, Text::clone},
        {"equipCopy",
         [] {
             display.pushView<CloneEquipView>({{"itemId", bladeRubbing}});
         },
         Text::clone},
        {"getBuyGoods", [] { display.pushView<ShopChooseNumberNode>(1); }, Text::confirm},
        {"useItem",
         [] {
             display.pushView<ItemChooseNumNode>({{"type", "useItem"}, {"id", std::to_string(purse)}});
         },
         Text::confirm},
        {"compositeItem", [] { display.pushView<ItemCopmoseNode>(std::to_string(emberDust)); },
         Text::confirm},
        {"bloodBattleAry",
         [] {
             display.pushView<BloodChooseView>(Value::list({2, 1}));
         },
         Text::putOn},
        {"bloodBattleAryXie",
         [] {
             display.pushView<BloodInfoView>(Value::list({1, 1, sealInSlot(1, 1)}));
         },
         Text::remove},
        {"equipByBattleAry",
         [this] {
             display.pushView<EquipView>(0);
             press(Text::changeHero);
         },
         Text::putOn, 2},
        {"changeRoleName",
         [this] {
             display.pushView<RoleChangeNameNode>();
             typeInto("Nell");
         },
         Text::confirm},
        {"readSysRoleMailNew", [this] { openMail(); }, Text::claim},
        {"createFamily", [this] { nameGuild(); }, Text::create},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.command);
        // Only the views are cleared between the cases. The player is the same throughout, so what
        // one case has spent or changed still holds in the next.
        display.closeAll();
        each.open();
        const std::size_t views = display.viewCount();
        // Without this step a view that closes at any renewal would pass the check below for the
        // wrong reason.
        ask("roleInfo");
        pass(0.1);
        EXPECT_EQ(display.viewCount(), views) << "nothing of this has changed";

        traffic.loseNext(each.command);
        press(each.button);
        // Gives the client time to miss the reply and to learn what has happened.
        pass(2);
        EXPECT_EQ(display.viewCount(), views - each.closed);
        // The server has already obeyed, so sending the command again would do the deed twice.
        EXPECT_EQ(traffic.count(each.command), 1u);
    }
}

TEST_F(LostReplyTest, whoHasLeftHisGuildIsLetIntoAnother) {
    press("but_mainFamily");
    press(Text::guildHall);
    press(Text::members);
    press(textWith("Veteran Lv."));
    traffic.loseNext("leaveFamily");
    press(Text::leaveGuild);
    EXPECT_EQ(display.viewCount(), 0u);
    // The button that led to the guild hall before now leads to the list of guilds.
    press("but_mainFamily");
    EXPECT_TRUE(shows(Text::guildList));
}
