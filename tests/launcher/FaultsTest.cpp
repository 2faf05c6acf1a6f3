// What may go wrong between the launcher and the town. Each fault leaves the player where he
// can go on, with nothing lost.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "SourceRoot.h"
#include "UpdateServer.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"
#include "src/managers/NativeBridge.h"
#include "tests/client/ClientHarness.h"
#include "tests/support/FullDisk.h"

namespace {

// Instructions to the server for the next answer to a command.
std::vector<std::string> badAnswers(const std::string& command) {
    // For "Login" this gives "drop Login", "status Login 500", "cut Login" and "nonsense Login".
    // Each is meant for one answer only, so the one after it is right again.
    return {"drop " + command, "status " + command + " 500", "cut " + command, "nonsense " + command};
}

// Texts of the login screens.
enum Text { Play = 19657, SignIn = 19561, SignedIn = 19562, RandomName = 40384, Register = 19651 };
// Looked up at each call and not kept, since a test may change the language on the way.
std::string text(Text id) {
    return JsonManager::getText(id);
}

// Joins the client harness to a test fixture and adds the steps that the tests share. Each test
// has a server and a home folder of its own, and may start the client several times on them.
struct Faults : testing::Test, ClientHarness {
    void toLogin(const std::vector<std::string>& options = {}) {
        start(options);
        waitForScene("LoginScene");
    }
    // Signs a developer in.
    void signIn(const std::string& account) {
        // Needs the login scene with nobody signed in. The account is entered first; "signIn" is
        // the button that sends it.
        tap(text(SignIn));
        typeInto(account);
        press(text(Register));
        press("signIn");
    }
    // Presses a button while the server's answers to the commands go wrong, each in every way,
    // and then once more.
    void pressDespiteFaults(std::string_view button, const std::vector<std::string>& commands) {
        // The screen is the measure for all that follows, so a passing tip in it would make each
        // later comparison fail.
        wait(2);  // until no tip is left
        std::string screen = shownTexts();
        for (const std::string& command : commands) {
            for (const std::string& fault : badAnswers(command)) {
                // One fault spoils one answer, so it is told anew before each press. With two
                // commands the button is pressed eight times in vain and a ninth time with
                // success.
                server.tell(fault);
                press(button);
                wait(2);  // until the tip is gone
                // The same texts as before mean that the player still stands at the same button
                // and can press it again.
                EXPECT_EQ(shownTexts(), screen) << fault;
            }
        }
        press(button);
    }
    // From the login to the place where a new role gets its name.
    void toNewRole(const std::string& name) {
        // Needs an account that is signed in and has no role yet. The name is typed but not sent:
        // the caller presses "create" itself, so that a test can put faults on that very step.
        press(text(Play));
        skipToResult();
        typeInto(name);
    }
    CapturedLog log;
};

}  // namespace

TEST_F(Faults, AStartWithoutServerOrDataSaysWhatIsWrong) {
    const std::pair<std::vector<std::string>, std::string> starts[] = {
        {{"--worldinfo=", "--settings=nowhere.txt"}, "cannot read the settings file nowhere.txt"},
        {{"--worldinfo=", "--settings=" SIXFOLD_ROOT "/scripts/packages"}, "packages is no settings file"},
        {{"--worldinfo=127.0.0.1:8010"}, "--worldinfo is wrong"},
        {{"--gateway.ky=nowhere", "--sdk=kyIOS"}, "--gateway.ky is wrong"},
        {{"--chat.development=ws://127.0.0.1:8020"}, "--chat.development is wrong"},
        {{"--developerPassword=012"}, "--developerPassword is wrong"},
        {{"--sdk=kyiOS"}, R"(there is no channel SDK "kyiOS", only my, )"},
        {{"--platform=iOS"}, R"(there is no platform "iOS", only )"},
        {{"--package=/nowhere"}, "/nowhere is no package"},
    };
    for (const auto& wrong : starts) {
        // The start stands in a lambda so that the matcher can catch what it throws. Only a part
        // of the message is compared, as some go on with a list of the possible values.
        EXPECT_THAT([&] { start(wrong.first); },
                    testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(wrong.second)));
    }
}

TEST_F(Faults, ABuildWithoutChatNeedsNoAddressForIt) {
    start({"--chat.ky=", "--sdk=kyIOS"});
    waitForScene("LoginScene");
}

TEST_F(Faults, TheLauncherAsksAgainWhenItIsTapped) {
    start({"--worldinfo=http://127.0.0.1:1"});
    ASSERT_TRUE(waitUntil([&] { return findName("again"); }));
    screenshot("fault-no-server");
    // Changes the address in the running client, so the next tap must read the setting again and
    // not use one kept from the start.
    settings.set("worldinfo", server.url());
    // Each bad answer must bring the button back; after the fourth the server answers properly,
    // and a tap on the message itself leads on to the login.
    for (const std::string& fault : badAnswers("worldInfo")) {
        server.tell(fault);
        tap("again");
        ASSERT_TRUE(waitUntil([&] { return findName("again"); })) << fault;
    }
    screenshot("fault-no-json");
    tap("服务器异常，请稍后再尝试登录");
    waitForScene("LoginScene");
}

TEST_F(Faults, EveryStepToTheTownCanBeTakenAgain) {
    toLogin();
    tap(text(SignIn));
    typeInto("ann");
    press(text(Register));
    pressDespiteFaults("signIn", {"Login"});
    waitFor(text(SignedIn));
    // Play sends two commands. While "fight" goes wrong, "roleInfo" has already been answered
    // well, so the client must also be able to start over from the middle.
    pressDespiteFaults(text(Play), {"roleInfo", "fight"});
    skipToResult();
    waitFor(text(RandomName));
    typeInto("Ann");
    pressDespiteFaults("create", {"roleCreate"});
    waitForScene("MainTownScene");
}

TEST_F(Faults, ANewRoleWhoseFirstEntryFailsIsNotLost) {
    toLogin();
    signIn("ann");
    toNewRole("Ann");
    // Here "roleCreate" succeeds and only the "roleInfo" after it fails. The later presses of
    // "create" thus meet a role that exists already, and must still end in the town.
    pressDespiteFaults("create", {"roleInfo"});
    waitForScene("MainTownScene");
}

TEST_F(Faults, AnAnswerAfterTheLogoutOpensNothing) {
    toLogin();
    signIn("ann");
    // The answer is held back until the player has logged out. The next step is a tap and not a
    // press, because press would wait for the very answer that is being held.
    traffic.holdNext("roleInfo");
    tap(text(Play));
    nativeBridge.callBack("loginOut");
    traffic.release();
    // Gives the late answer time to arrive; only then do the checks below show that it was dropped
    // and opened no scene.
    pass(0.5);
    EXPECT_EQ(log.count("roleInfo: dropped"), 1u);
    EXPECT_EQ(runningScene()->name(), "LoginScene");
    EXPECT_FALSE(display.isLoading());
    // The same account must be able to go the whole way again, so the dropped answer has left
    // nothing behind that blocks it.
    signIn("ann");
    press(text(Play));
    skipToResult();
    waitFor(text(RandomName));
}

TEST_F(Faults, AnotherAccountFromTheChannelLeavesTheTown) {
    struct Case {
        const char *sdk, *platform;
        bool staysSignedIn;
    };
    // staysSignedIn tells what the login scene shows after the change of account: with the first
    // two SDKs the new account is signed in already, with the third the player has to sign in
    // again.
    for (const Case& c :
         {Case{"kyIOS", "ios", true}, {"wzSDK", "android", true}, {"wzKYSDK", "android", false}}) {
        SCOPED_TRACE(c.sdk);
        std::string sdk = c.sdk;
        toLogin({"--sdk=" + sdk, std::string("--platform=") + c.platform, "--phone.accounts=" + sdk});
        press(text(Play));
        waitFor(text(SignedIn));
        toNewRole(sdk);
        press("create");
        waitForScene("MainTownScene");

        // Plays the phone's part: the channel reports an account on its own, without a tap in the
        // game. The few frames afterwards let a change of scene take place before the test looks.
        auto channelSignsIn = [&](const std::string& account) {
            nativeBridge.callBack("loginBack", Value(Record{{"uid", account}, {"token", "t"}}).toJson());
            EXPECT_TRUE(waitUntil([] { return !display.isLoading(); }));
            step(3);
        };
        if (c.staysSignedIn) {
            // A report of the account that is already playing must not throw the player out of the
            // town.
            channelSignsIn(sdk);
            EXPECT_EQ(runningScene()->name(), "MainTownScene");
        }
        channelSignsIn("ben");
        waitForScene("LoginScene");
        EXPECT_TRUE(findText(text(c.staysSignedIn ? SignedIn : SignIn)));
    }
}

TEST_F(Faults, AnUpdateGoesOnAfterEveryBreak) {
    server.tell("version 2");
    const Tree data{{"res/a.json", "[1]"}, {"res/deep/b.json", "[2]"}};
    const std::string right = manifestOf(data);
    // "answers" is how many requests the update server serves before it goes silent: with 0 not
    // even the manifest comes, with 1 the manifest but no file, with 2 the manifest and one of the
    // two files. 9 is more than an update needs, so there the manifest itself is at fault.
    struct Case {
        const char* name;
        int answers;
        std::string manifest;
        const char* told;
    };
    const Case cases[] = {
        {"no manifest", 0, right, "发生错误:下载manifest文件失败"},
        {"no first file", 1, right, "发生错误:更新失败"},
        {"no second file", 2, right, "发生错误:更新失败"},
        {"no JSON", 9, "<html>", "发生错误:解析manifest文件失败"},
        {"wrong digest", 9, manifestOf(data, std::string(64, '0')), "发生错误:更新失败"},
        {"a path outside", 9, manifestOf({{"res/../../evil", "x"}}), "发生错误:解析manifest文件失败"}};
    for (const Case& c : cases) {
        // Every break is mended in two ways, by a tap on the message and by a new start. The
        // player's folder is new each time, so no run profits from the files of another.
        for (bool tapped : {true, false}) {
            SCOPED_TRACE(c.name);
            ScratchFolder player;
            UpdateServer updates(data);
            updates.answers = c.answers;
            updates.manifest = c.manifest;
            std::vector<std::string> options{"--update", "--updates=" + updates.url(),
                                             "--home=" + player.path()};
            start(options);
            waitFor(c.told);
            // The server is put right only after the message has come; before that the update
            // might still succeed and show none.
            updates.answers = 100;
            updates.manifest = right;
            if (tapped)
                tap(c.told);
            else
                start(options);
            waitForScene("LoginScene");
            EXPECT_TRUE(findText("2")) << shownTexts();
            // The texts could be right with the files missing, so the contents are compared as
            // well.
            for (const auto& [path, content] : data) EXPECT_EQ(files.read(path), content);
        }
    }
}

TEST_F(Faults, AStartThatHungInAnUpdatesFilesDoesNotLockThePlayerOut) {
    server.tell("version 2");
    ScratchFolder player;
    const std::string whileItHangs = player / "files/update/trial";
    UpdateServer updates(Tree{{"res/a.json", "[1]"}});
    const std::vector<std::string> options{"--update", "--updates=" + updates.url(),
                                           "--home=" + player.path()};
    toLogin(options);
    // One that is closed at once has not hung.
    for (int i = 0; i < 3; ++i) {
        start(options);
        EXPECT_EQ(files.read("res/a.json"), "[1]");
    }
    EXPECT_TRUE(fileExists(whileItHangs));
    toLogin(options);
    // Reaching the login scene shows that the updated files work, and this takes the trial file
    // away.
    EXPECT_FALSE(fileExists(whileItHangs));
    // Written by hand, it stands for a start that hung before the login.
    writeFile(whileItHangs, "");
    // It stays that way until the server has answered.
    start({"--worldinfo=http://127.0.0.1:1", "--home=" + player.path()});
    ASSERT_TRUE(waitUntil([&] { return findName("again"); }));
    start(options);
    // The package has no such file, so nothing being found means that the update has been set
    // aside.
    EXPECT_EQ(files.read("res/a.json"), std::nullopt);
    // Nothing is fetched again, and the next start is as always.
    waitForScene("LoginScene");
    EXPECT_EQ(files.read("res/a.json"), "[1]");
    // Counted over the whole test: the file was fetched by the first start alone, so setting the
    // update aside must keep what was downloaded.
    EXPECT_EQ(updates.served.count("res/a.json"), 1u);
    start(options);
    EXPECT_EQ(files.read("res/a.json"), "[1]");
}

TEST_F(Faults, AnUpdateDoesNotHideThePackageThatComesAfterIt) {
    server.tell("version 2");
    UpdateServer updates(Tree{{"res/a.json", "[1]"}});
    toLogin({"--update", "--updates=" + updates.url()});
    // Without --update nothing is fetched, but the update installed in the same home folder must
    // still be read.
    toLogin();
    EXPECT_EQ(files.read("res/a.json"), "[1]");

    ScratchFolder newer;
    newer.write("res/project.manifest", R"({"version":"3"})");
    newer.write("res/a.json", "[3]");
    for (const auto& entry : std::filesystem::directory_iterator(SIXFOLD_ROOT "/build/artwork/res")) {
        // The new package needs the rest of the artwork for the client to start, so that is linked
        // in. Where it has a file of its own, the link fails, and the error code keeps this from
        // throwing; its own manifest and a.json thus stay.
        std::error_code isItsOwn;
        std::filesystem::create_symlink(entry, newer / ("res/" + entry.path().filename().string()), isItsOwn);
    }
    // Package version 3 is above the installed version 2, so its files must now be read in place
    // of the update's.
    toLogin({"--package=" + newer.path()});
    EXPECT_EQ(files.read("res/a.json"), "[3]");
    EXPECT_TRUE(findText("3")) << shownTexts();
}

TEST_F(Faults, AFullDiskStopsNobody) {
    {
        // The disk is full only as long as this object lives, up to the end of the block.
        FullDisk full;
        toLogin();
        tap("语言  language");
        tap("English");
        waitFor("Play");
    }
    // With room again, the next thing to be kept takes along what was not.
    signIn("ann");
    // The label is in English again after a new start, so the language chosen on the full disk was
    // written later together with the login.
    toLogin();
    waitFor("Play");
}
