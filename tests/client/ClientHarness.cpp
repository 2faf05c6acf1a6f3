/*
 * Plays the client frame by frame and waits on what its screen and its traffic show. Waits come
 * down to frame(), which lets the requests under way end, moves the clock and steps the app;
 * pass() chooses how long those frames are, and until() repeats pass() until a condition holds or
 * Lost is thrown. A test first calls start(), launch() or one of the enter functions, as the other
 * operations need a client that runs. The models, the store and the hooks are global, so the
 * destructor resets them for the next test.
 */
#include "tests/client/ClientHarness.h"

#include <chrono>
#include <cstdio>
#include <ctime>
#include <thread>

#include "SourceRoot.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/Store.h"
#include "engine/net/Net.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/TextEntry.h"
#include "launcher/Client.h"
#include "server/World.h"
#include "src/app/views/Battle/BattleDamageNode.h"
#include "src/app/views/MainTown/AwardListNode.h"
#include "src/app/views/MainTown/LevelUpView.h"
#include "src/channel/SdkManager.h"
#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/Formats.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/display/Display.h"
#include "src/display/SceneManager.h"
#include "src/display/TouchShade.h"
#include "src/display/ViewsManager.h"
#include "src/enum/text/LoginText.h"
#include "src/managers/NativeBridge.h"
#include "src/managers/SvrManager.h"
#include "tests/client/Holdings.h"
#include "tests/game/Flaws.h"
#include "tests/game/PictureSheet.h"
#include "tests/game/Sight.h"

namespace {

using RealClock = std::chrono::steady_clock;

// The longest frame that pass() takes, in seconds: pass(0.15) makes three of them.
constexpr double longFrame = 0.05;
constexpr Vec2 corner{3, 3};

// Ten minutes past twelve, in wall seconds. The result is dereferenced unchecked, so the literal
// has to keep a form that string2time can parse.
double noon() {
    return static_cast<double>(*LuaUtil::string2time("2026-06-10 12:10:00"));
}

bool runs(std::string_view scene) {
    return runningScene() && runningScene()->name() == scene;
}

// For limits in real time, which go on while the game's clock stands still. Fractions below a
// millisecond are cut off.
RealClock::time_point inRealSeconds(double seconds) {
    return RealClock::now() + std::chrono::milliseconds(static_cast<int>(seconds * 1000));
}

}  // namespace

ClientHarness::ClientHarness() : clock_(noon()) {
    server.tell("seed 1");
    // The sink holds `this`, so the destructor has to take it out before `logged` is gone.
    // ADD_FAILURE fails the test but lets it go on.
    setLogSink([this](std::string_view line) {
        logged.emplace_back(line);
        if (tellsOfException(logged.back())) ADD_FAILURE() << line;
    });
}

ClientHarness::~ClientHarness() {
    // While the models still are what the screens know.
    display.forgetViews();
    show<Scene>("empty");
    setLogSink({});
    // A Lost thrown in a fixture's constructor unwinds through here before the test counts as
    // failed, hence the second condition.
    if (testing::Test::HasFailure() || std::uncaught_exceptions() > 0) {
        // At most the last 20 lines: of 50 the print begins at index 30, of 5 at index 0. The min
        // keeps the unsigned subtraction from wrapping around.
        const std::size_t first = logged.size() - std::min<std::size_t>(logged.size(), 20);
        for (std::size_t i = first; i < logged.size(); ++i) logLine("client: " + logged[i]);
    }
    if (tutorial_) hooks.gotoGuide = tutorial_;
    gameModeData.loginOutAll();
    models.reset();
    store.open("");
    nativeBridge.phone = {};
}

void ClientHarness::start(const std::vector<std::string>& options) {
    gameModeData.loginOutAll();
    settings = {};
    files = {};
    std::vector<std::string> all{"sixfold",
                                 "--settings=/dev/null",
                                 "--developerPassword=123456789",
                                 "--home=" + home.path(),
                                 "--package=" SIXFOLD_ROOT "/build/artwork",
                                 "--worldinfo=" + server.url(),
                                 "--updates=" + server.url() + "/update"};
    for (const char* group : {"development", "qn", "wz", "ky"}) {
        all.push_back(std::string("--gateway.") + group + "=" + server.url());
        all.push_back(std::string("--chat.") + group + "=" + server.address());
    }
    all.insert(all.end(), options.begin(), options.end());
    // These pointers lead into the strings of `all`, which must not grow or change from here until
    // the client has been prepared.
    std::vector<const char*> arguments;
    for (const std::string& option : all) arguments.push_back(option.c_str());
    prepareClient(static_cast<int>(arguments.size()), arguments.data());
    startClient();
    step();
}

void ClientHarness::launch(const Launch& how) {
    server.tell(how.review ? "isCheck 1" : "isCheck 0");
    start(how.options);
    store.set("lang", how.language);
    waitForScene("LoginScene");
    // Whatever the way up to here has taken.
    setClockToNoon();
    // After a launch without the tutorial the hook is empty, so a second launch must not overwrite
    // the kept handler with nothing. It is put back from `tutorial_` when a later launch asks for
    // the tutorial.
    if (hooks.gotoGuide) tutorial_ = hooks.gotoGuide;
    hooks.gotoGuide = how.tutorial ? tutorial_ : nullptr;
}

void ClientHarness::enterAsVeteran(const Launch& how) {
    launch(how);
    signIn("veteran");
}

void ClientHarness::enterAsNewcomer(const Launch& how) {
    launch(how);
    signIn("newcomer");
}

// Does not go through the login screen: it clears the models, sends the login commands itself and
// then changes to the town. Each ask() throws when it is refused, so the town is not entered with
// half a login.
void ClientHarness::signIn(const std::string& account) {
    account_ = account;
    // Replies that a test still holds back are let go first, so that none of them arrives among
    // the new player's models.
    traffic.release();
    awaitReplies();
    gameModeData.chooseChannel = server::homeServer;
    dataEvent.dispatchEventSync({SdkManager::loginTextsEvent});
    // No screen is left to see the models change under it.
    display.forgetViews();
    show<Scene>("between");
    gameModeData.loginOutAll();
    models.reset();
    // The returned client is dropped at once. Entering is all it is for, since that makes a
    // missing account and its role before the client logs in with it.
    otherPlayer(account);
    ask("Login", {{"aname", account}, {"passwd", settings["developerPassword"].integer()}});
    ask("roleInfo");
    g_sceneManager.changeScene("MainTownScene");
    waitForScene("MainTownScene");
    pass(0.15);
}

void ClientHarness::changeAccount(const std::string& account) {
    account_ = account;
    otherPlayer(account);
    nativeBridge.callBack("loginOut");
    waitForScene("LoginScene");
    press(Text::signIn);
    // find does not wait, so the entry has to be on the screen by the time the press above
    // returns.
    find<TextEntry>()->setText(account);
    press("signIn");
    press(Text::play);
    waitForScene("MainTownScene");
    pass(0.15);
}

void ClientHarness::press(const Target& target) {
    until([&] { return !isLocked() && shows(target); }, target.description());
    // No frame passes between the last check and this tap, so find still gives the node that the
    // check saw.
    press(middle(*target.find()));
}

void ClientHarness::press(Vec2 place) {
    tap(place);
    awaitReplies();
}

void ClientHarness::openFeature(const Value& request) {
    ViewsManager::startModule(request);
    step();
    awaitReplies();
}

void ClientHarness::scrollTo(const Target& target) {
    // From the front, since a panel may hide other lists.
    std::vector<NodeRef<ScrollView>> lists;
    for (const Seen& seen : seenNodes()) {
        if (auto* list = dynamic_cast<ScrollView*>(seen.node)) lists.insert(lists.begin(), list);
    }
    for (const NodeRef<ScrollView>& each : lists) {
        ScrollView* list = each;
        if (!list) continue;
        const Size window = list->size();
        const Vec2 before = list->offset();
        // Begins at the top left. With a window 300 high and content 1000 high the offset is -700,
        // and each round raises it by 150, half a window, so that no row is jumped over. The
        // search of a list ends when setting the offset no longer moves it.
        list->setOffset({0, window.height - list->contentSize().height});
        for (Vec2 last{1, 1}; each && list->offset() != last;) {
            step();
            last = list->offset();
            if (const Node* node = target.find()) {
                // To the middle, so that the rest of its row is in view too.
                const Vec2 way = Vec2{window.width / 2, window.height / 2} - list->ownPoint(middle(*node));
                // The list moves only for a target of its own; one that is seen elsewhere is left
                // where it is. For a node 50 above the bottom of a window 300 high the way is 150
                // - 50, so the offset rises by 100.
                if (around<ScrollView>(node) == list) list->setOffset(last + way);
                return step();
            }
            list->setOffset(last + Vec2{-window.width / 2, window.height / 2});
        }
        if (each) list->setOffset(before);
    }
    if (!shows(target)) giveUp("No list has " + target.description());
}

void ClientHarness::typeInto(std::string_view words) {
    press(ofClass<TextEntry>());
    type(words);
}

// The condition does the tapping itself. until() asks it again after each long frame, so pop-ups
// that follow one another go one by one, and without any nothing is tapped.
void ClientHarness::closePopUps() {
    // Each takes taps only after a while, and lets none through before.
    until(
        [this] {
            if (!find<AwardListNode>() && !find<LevelUpView>()) return true;
            press(corner);
            return false;
        },
        "The end of the pop-ups");
}

void ClientHarness::skipToResult() {
    waitForScene("BattleScene");
    // A first battle has no button to skip it.
    for (int seconds = 0; seconds < 5000; ++seconds) {
        const bool over = shows(Text::tapToGoOn) || find<BattleDamageNode>() || find<TextEntry>();
        if (over || !runs("BattleScene")) return;
        const Node* skip = Target("battle_skip").find();
        if (skip) press(middle(*skip));
        // A wait of the playback takes at least a frame, however long that is.
        const double usual = std::exchange(frameSeconds_, 1);
        step();
        frameSeconds_ = usual;
        awaitReplies();
    }
    giveUp("The battle does not end");
}

void ClientHarness::skipBattle() {
    skipToResult();
    until(
        [this] {
            if (runs("BattleScene")) press(corner);
            return runs("MainTownScene");
        },
        "The town");
    pass(0.15);
}

bool ClientHarness::isLocked() const {
    const auto isUnseenShade = [](const auto& node) {
        // A shade with children has something to show and perhaps to press, so only a visible one
        // without any counts as a lock. Just the scene's direct children are looked at.
        return node->visible() && dynamic_cast<TouchShade*>(node.get()) && node->children().empty();
    };
    return display.isLoading() || std::ranges::any_of(runningScene()->children(), isUnseenShade);
}

// frame() waits for the requests that are out before it steps the app. That step may send new
// ones, so this goes on until a step leaves none.
void ClientHarness::awaitReplies() {
    while (traffic.underWay()) step();
}

void ClientHarness::pass(double seconds) {
    // pass(0.12) takes frames of 0.05, 0.05 and 0.02. The small limit keeps a rounding remainder
    // from adding one more frame.
    for (double left = seconds; left > 1e-6; left -= longFrame) {
        const double usual = std::exchange(frameSeconds_, std::min(left, longFrame));
        step();
        // Put back before the wait, so frames spent on replies have the usual length. They come on
        // top of `seconds`, which is therefore the least time that passes.
        frameSeconds_ = usual;
        awaitReplies();
    }
}

void ClientHarness::sleep(double hours) {
    clock_.advance(hours * 3600);
}

double ClientHarness::hoursToMidnight() const {
    const auto now = static_cast<std::time_t>(wallSeconds());
    std::tm day{};
    localtime_r(&now, &day);
    // At 12:10:00 this is 24 - 12 - 10 / 60, about 11.83. At midnight itself it is 24, not 0.
    return 24 - day.tm_hour - day.tm_min / 60.0 - day.tm_sec / 3600.0;
}

bool ClientHarness::awaitRenewal() {
    if (gameModeData.isOutdated()) {
        ask("getMailData");
        pass(1.1);
    }
    return !gameModeData.isOutdated();
}

void ClientHarness::until(const std::function<bool()>& condition, const std::string& what) {
    constexpr double longestAnimation = 15;
    const auto end = inRealSeconds(patience);
    for (double seconds = 0; !condition(); seconds += longFrame) {
        // Both limits must be over before this gives up: 15 seconds of game time and `patience` in
        // real time. Up to the first the frames follow one another without a pause; after it each
        // round sleeps, so that something that comes in real time has a chance to arrive.
        if (seconds > longestAnimation) {
            if (RealClock::now() > end) giveUp(what + " does not come");
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
        }
        pass(longFrame);
    }
}

Node* ClientHarness::waitFor(const Target& target) {
    until([&] { return shows(target); }, target.description());
    return target.find();
}

void ClientHarness::waitForScene(std::string_view name) {
    until([&] { return runs(name); }, std::string(name));
}

Value ClientHarness::ask(std::string_view command, Record fields) {
    SvrManager::getInstance().s_httpRequest(command, {}, std::move(fields));
    awaitReplies();
    const Value reply = traffic.last(command).reply;
    // A reply without a code counts as a failure too, and the message then says "nothing".
    if (reply["code"].text() != "success")
        giveUp(std::string(command) + " was answered with " + reply["code"].text("nothing"));
    return reply;
}

void ClientHarness::onPlayer(const std::function<void(server::Player&)>& call) {
    const std::string key = gameModeData.playerKey();
    server.visit([&](server::World& world) {
        server::Player* player = world.find(key);
        if (!player) throw Lost("Nobody is signed in");
        call(*player);
    });
}

TestClient ClientHarness::otherPlayer(const std::string& account) {
    TestClient other(server);
    other.enter(account);
    return other;
}

void ClientHarness::expectSameAfterFreshLogin(const std::function<Record()>& describe,
                                              const std::vector<std::string>& commands) {
    const auto holdings = [&] {
        return Value(coreHoldings().set("feature", describe ? describe() : Record()));
    };
    awaitReplies();
    // Copied out before signInAgain() resets the models. The second call of holdings() reads them
    // afresh, after the commands have filled those that a login leaves empty.
    const Value held = holdings();
    signInAgain();
    for (const std::string& command : commands) ask(command);
    for (const std::string& line : differences(held, holdings()))
        ADD_FAILURE() << "Unlike after a fresh login, the client held " << line;
}

void ClientHarness::filmStrip(const std::string& name, double seconds) {
    PictureSheet sheet;
    // The first picture is taken before any time passes and the last at the end. Six pictures over
    // 2 seconds are thus 0.4 seconds apart.
    const double between = seconds / (PictureSheet::room - 1);
    for (std::size_t i = 0; i < PictureSheet::room; ++i) {
        if (i > 0) pass(between);
        char caption[20];
        std::snprintf(caption, sizeof caption, "%.2f s", between * static_cast<double>(i));
        sheet.add(caption, app().screenshot());
    }
    EXPECT_TRUE(sheet.save(screenshotPath(name)));
}

void ClientHarness::setClockToNoon() {
    clock_.setWall(noon());
}

void ClientHarness::frame() {
    // Each reply comes before the next frame, so that a busy machine adds none. The HTTP client
    // gives up by itself, so every request ends.
    for (; traffic.underWay(); netPoll()) std::this_thread::sleep_for(std::chrono::microseconds(100));
    // A hair more, so that rounding never makes a second's frames less than a second.
    clock_.advance(frameSeconds_ + 1e-6);
    // The app gets the frame without the hair: after 20 frames of 0.05 it has counted 1 second and
    // the clock 1.00002.
    app().step(frameSeconds_);
}

void ClientHarness::giveUp(const std::string& why) const {
    std::string texts;
    for (const Seen& seen : seenNodes()) {
        const std::string text = seen.node->shownText();
        // Leaves out texts whose middle is clipped away, such as rows of a list that are scrolled
        // out of view.
        if (!text.empty() && seen.window.contains(middle(*seen.node))) texts += " | " + text;
    }
    throw Lost(why + (isLocked() ? ". The screen is locked and shows" : ". The screen shows") + texts);
}
