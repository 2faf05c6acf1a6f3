/*
 * Plays the mailbox against the test server and compares what the screen shows with the requests
 * that traffic has counted. The tests change the server's mails or the next reply first and only
 * then press the mailbox button, since the list is filled from what getMailData answers. From
 * there they open mails, claim, close, and hold or refuse replies on the way. Two tests end with a
 * fresh login, which must show the same state as the client that did the claiming.
 */
#include "server/Mailbox.h"
#include "server/Player.h"
#include "src/app/widgets/Icon.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/social/MailModeData.h"
#include "src/display/Display.h"
#include "src/enum/text/MailText.h"
#include "tests/client/ClientHarness.h"

class MailListNode;

namespace {

// The texts of the server's mails come in pairs of title and template.
constexpr int firstTitle = 50001;
// Both constants are title ids, so the matching template is one higher: 50011 goes with 50012.
constexpr int plainMail = 50011;
constexpr int richMail = 50009;

struct Mail : VeteranTest {
    void open() { press("active_mail"); }
    // The change has to be registered before the button is pressed, or the reply would already be
    // through. The lambda keeps only the pointer, so the text must live until the reply comes, as
    // a literal does.
    void openWith(const char* mails) {
        traffic.changeNext("getMailData",
                           [mails](Record& reply) { reply.set("sysRoleMail", Value::parse(mails)); });
        open();
    }
    std::size_t reads() { return traffic.count("readSysRoleMailNew"); }
};

}  // namespace

TEST_F(Mail, everyTemplateIsShownAndClaimedOnce) {
    onPlayer([](server::Player& player) {
        // The sum of 370 diamonds below holds only if no mail has been claimed before.
        for (server::Mail& mail : player.state<server::Mailbox>().mails) mail.read = false;
    });
    const std::int64_t diamonds = roleInfoModeData.diamond;
    open();
    std::size_t opened = 0;
    // Walks 50001, 50003, 50005 and so on until a title has no row, so a new pair in the table is
    // tested without a change here.
    for (int title = firstTitle; tableRow("translation", title).present(); title += 2) {
        SCOPED_TRACE(text(title));
        scrollTo(title);
        press(title);
        const std::string words = text(title + 1);
        // Only the words before the first placeholder can be compared. Without a per cent sign,
        // find gives npos and the whole template is taken.
        EXPECT_TRUE(shows(textWith(words.substr(0, words.find('%')))));
        EXPECT_FALSE(shows(textWith("%")));
        press(shows(Text::claim) ? Target(Text::claim) : Target("public_close"));
        closePopUps();
        EXPECT_FALSE(display.isOpen<MailListNode>());

        // The second visit must offer no claim and send no further read, so the count grows by one
        // per mail, not by two.
        scrollTo(title);
        press(title);
        EXPECT_FALSE(shows(Text::claim));
        press("public_close");
        EXPECT_EQ(reads(), ++opened);
    }
    EXPECT_EQ(opened, mailModeData.mailList.size());
    EXPECT_FALSE(mailModeData.isMailRed());
    EXPECT_EQ(roleInfoModeData.diamond, diamonds + 370);
    expectSameAfterFreshLogin();
}

TEST_F(Mail, aRefusedClaimCanBeTriedAgainAndAllAreClaimedAtOnce) {
    open();
    press(richMail);
    EXPECT_EQ(ofClass<Icon>().all().size(), 4u);
    // The button must survive the refusal, or the mail's contents could not be claimed any more.
    server.tell("refuse readSysRoleMailNew common_game_db");
    press(Text::claim);
    EXPECT_TRUE(shows(Text::claim));
    press("public_close");

    press(Text::claimAll);
    closePopUps();
    EXPECT_FALSE(shows(Text::mailUnread));
    expectSameAfterFreshLogin();
}

TEST_F(Mail, theListFollowsAReplyThatComesAfterTheMailWasClosed) {
    open();
    // Holding the reply lets the view close first, so the reply meets a list without an open mail.
    traffic.holdNext("readSysRoleMailNew");
    press(plainMail);
    display.closeView();
    traffic.release();
    awaitReplies();
    scrollTo(plainMail);
    press(plainMail);
    EXPECT_TRUE(shows(textWith("300 diamonds")));
    // The late reply has marked the mail as read, so opening it again sends nothing.
    EXPECT_EQ(reads(), 1u);
}

TEST_F(Mail, anOldMailThatIsNoJsonIsShownRawAndReadTheOldWay) {
    // The text is no JSON and holds a per cent sign that is no placeholder. It must come through
    // unchanged, and isRead comes as a string here.
    openWith(R"([{"mailID": 2, "isRead": "0", "post_time": "2024-05-01 12:30:00", "text": "50% off",
                  "objs": {"100203": {"type": 3, "num": 1}}}])");
    waitFor("Date: 2024-05-01");
    EXPECT_FALSE(shows(ofClass<Icon>()));
    press("50% off");
    EXPECT_FALSE(shows(ofClass<Icon>()));
    press(Text::claim);
    EXPECT_EQ(traffic.last("readSysRoleMail").json(), R"({"mailID":2})");
}
