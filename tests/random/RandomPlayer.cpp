#include "RandomPlayer.h"

#include <cstdio>

#include "engine/scene/Keyboard.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/Stage.h"
#include "server/Player.h"
#include "server/World.h"
#include "server/features/Recharge.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/GameModeData.h"
#include "src/data/TownModeData.h"
#include "src/display/Display.h"
#include "src/enum/ServerEnum.h"
#include "src/managers/NativeBridge.h"
#include "tests/client/Holdings.h"
#include "tests/game/Sight.h"
#include "tests/tour/Sights.h"

namespace {

constexpr double secondsInTown = 240;
constexpr double secondsAtAStop = 10;
constexpr int sittingsOfANewcomer = 6;
// Enough to find the way in most of the time; after that it is shown the way.
constexpr int movesAtTheLogin = 40;
constexpr int movesToLeaveAScreen = 600;
// Without any screen: the server's clock and the chat's heartbeat.
constexpr std::size_t timersOfTheModels = 2;
// The event bus keeps an ended listener until its event comes again, so some 150 are usual.
constexpr std::size_t mostListeners = 300;

constexpr const char* languages[] = {"en", "en", "cn", "tw"};
constexpr const char* channels[] = {"my", "my", "qnsdk", "qnsdkIOS", "wzSDK", "wzKYSDK", "wzKYSDK", "kyIOS"};
constexpr const char* features[] = {
    ClintEnum::moudleFight,       ClintEnum::moudlecChallengeTown, ClintEnum::moudleArena,
    ClintEnum::moudleArenaCross,  ClintEnum::moudleWorldBoss,      ClintEnum::moudleWorldBossCross,
    ClintEnum::moudleWarFare,     ClintEnum::moudleStarWar,        ClintEnum::family,
    ClintEnum::moudleResolveView, ClintEnum::moudleActiveWheel,    ClintEnum::moudleActiveBingo};
constexpr const char* mishaps[] = {"refuse * itemNotEnough",
                                   "refuse * noSuchCode",
                                   "status * 500",
                                   "cut *",
                                   "nonsense *",
                                   "drop *",
                                   "closeChat"};

const std::string words[] = {"veteran",
                             "Lamplighters",
                             "hello",
                             "Ann",
                             "7",
                             "-1",
                             "99999999999999999999",
                             " ",
                             "守灯人",
                             "%s%d%n 100%",
                             "a&b=c+d#",
                             "\"}],\\",
                             "<b>[/color]\n\t",
                             "\xF0\x9F\x94\xA5\xFF\xC3",
                             std::string(300, 'W')};

// Whose progress differs in all that a model can keep.
const std::string accounts[] = {"veteran", "newcomer0", "somebody"};

bool atTheLogin() {
    return runningScene()->name() == "LoginScene";
}

}  // namespace

RandomPlayer::RandomPlayer(Role role, Server kind, unsigned seed)
    : Tourist({.review = role == Role::Reviewer, .tutorial = role == Role::Newcomer}),
      role_(role),
      kind_(kind),
      dice_(seed) {
    server.tell("seed " + std::to_string(seed));
    answerPayments();
}

// The desktop's phone reports a payment over the net, in real time, which no seed would repeat.
void RandomPlayer::answerPayments() {
    nativeBridge.phone = [this, phone = nativeBridge.phone](const NativeCall& call) {
        if (!call.method.starts_with("pay")) return phone(call);
        if (oneIn(4)) return tell("cancels the payment");
        tell("pays");
        // Each channel has its own place for the text that names the payment.
        server.visit([&](server::World& world) {
            for (const Value& argument : call.arguments) server::creditPayment(world, argument.view());
        });
        if (call.arguments.has("callBackPay")) app().post([] { nativeBridge.callBack("callBackPay"); });
    };
}

void RandomPlayer::play(double minutes) {
    const double end = seconds_ + minutes * 60;
    while (seconds_ < end) {
        try {
            followsTheTour() ? sitDownAtAStop() : sitDownInTown();
            const double getsUp =
                std::min(end, seconds_ + (followsTheTour() ? secondsAtAStop : secondsInTown));
            lookAround();
            while (seconds_ < getsUp && !(atTheLogin() && movesThere_ > movesAtTheLogin)) {
                move();
                expectHeadway();
                if (oneIn(15)) compareWithFreshEyes();
            }
            compareWithFreshEyes();
        } catch (const Lost& lost) {
            ADD_FAILURE() << lost.what();
            screenshot("random-lost-" + std::to_string(moves_));
        }
        getUp();
    }
}

void RandomPlayer::sitDownInTown() {
    const std::string account =
        role_ == Role::Veteran ? "veteran" : "newcomer" + std::to_string(sittings_ / sittingsOfANewcomer);
    if (oneIn(3)) passDays();
    LuaUtil::language = oneOf(languages);
    SDK = oneOf(channels);
    favourite_ = role_ == Role::Veteran && !oneIn(3) ? oneOf(features) : nullptr;
    tell("sits down as " + account + " in " + LuaUtil::language + " with the channel " + SDK);

    signIn(account);
    player_ = gameModeData.playerKey();
    if (sittings_ % sittingsOfANewcomer != 0) onPlayer([this](server::Player& player) { pamper(player); });
    beginSitting();
    enter([&] { signIn(account); });
}

// A server in trouble may keep the player out.
void RandomPlayer::enter(const std::function<void()>& signsIn) {
    try {
        signsIn();
    } catch (const Lost&) {
        if (kind_ == Server::Sound) throw;
        logOut();
    }
}

// No stop comes twice before all have come.
void RandomPlayer::sitDownAtAStop() {
    if (stopsAhead_.empty()) {
        for (const auto& [feature, stops] : Tour::all()) {
            for (const Stop& stop : stops) {
                if (visits(stop)) stopsAhead_.push_back(&stop);
            }
        }
    }
    const Stop* stop = oneOf(stopsAhead_);
    std::erase(stopsAhead_, stop);
    tell("sits down at the stop " + stop->name);

    setOut();
    player_ = gameModeData.playerKey();
    eyes_.walk(*this, *stop);
    // Some stops are another player's, whom a fresh login does not bring back.
    if (gameModeData.playerKey() != player_) player_.clear();
    beginSitting();
}

// Whoever spends at random is soon too poor to do anything, and too slow to see all levels.
void RandomPlayer::pamper(server::Player& player) {
    if (oneIn(4)) return;
    player.diamond += 20000;
    player.gold += 1000000;
    player.energy += 200;
    if (oneIn(4)) player.totalPay += 3000;
    const Table items = JsonManager::getJson("item");
    for (int i = 0; i < 40; ++i) {
        const Value item = items.at(static_cast<std::size_t>(dice_.integer(0, std::ssize(items) - 1)));
        player.gain(ClintEnum::item, item["id"].integer(), dice_.integer(1, 300));
    }
    // On the brink of a level, since the tutorial begins its lessons when one is reached.
    const auto levels = std::ssize(JsonManager::getJson("level"));
    player.level = std::min(player.level + dice_.integer(0, role_ == Role::Newcomer ? 12 : 3), levels);
    player.exp = std::max<std::int64_t>(tableRow("level", player.level)["userExp"].integer() - 1, 0);
}

// From here on, what is sent and logged is the random player's doing.
void RandomPlayer::beginSitting() {
    ++sittings_;
    sentBefore_ = traffic.all().size();
    logged.clear();
    movesThere_ = 0;
    setFrameRate(oneIn(3) ? 30 : 60);
    troubleServer();
}

void RandomPlayer::troubleServer() {
    traffic.onSend = [this](const std::string& command) {
        tell("sends " + command);
        commands_.insert(command);
        // Who is bent out of his account at the door sees nothing of the game.
        if (kind_ == Server::Sound || command == "Login") return;
        if (kind_ == Server::Bent) {
            const char* const rarities[] = {" 8", " 30", " 100"};
            const bool spared = command == "roleInfo" && oneIn(2);
            server.tell(spared ? "bend off"
                               : "bend " + std::to_string(dice_.integer(1, 1000000)) + oneOf(rarities));
        } else if (command != "roleInfo" || atTheLogin()) {
            if (oneIn(10)) traffic.holdNext("*");
            if (oneIn(5)) server.tell(oneOf(mishaps));
        }
    };
}

void RandomPlayer::getUp() {
    tell("gets up");
    traffic.onSend = {};
    traffic.release();
    awaitReplies();
    server.tell("bend off");
    if (kind_ == Server::Sound) expectSoundSitting();
    expectNothingLeft();
}

void RandomPlayer::expectSoundSitting() {
    for (const Flaw& flaw : flawsOnTheWay(sentBefore_)) ADD_FAILURE() << flaw;
    // It may have logged out, or found its way into another account.
    if (gameModeData.playerKey() != player_ || atTheLogin()) return;
    // An open question, which lies on top, takes every touch and holds the renewal up.
    if (const auto ways = Target(Text::back).all(); !ways.empty()) {
        press(middle(*ways.back()));
        pass(0.15);  // it may have ended a battle
    }
    // A feature asks for its counters when the battle leads back to it.
    if (runningScene()->name() == "BattleScene") skipBattle();
    display.closeAll();
    if (!awaitRenewal()) {
        EXPECT_TRUE(townModeData.isGuideOpen) << "Only the tutorial holds the renewal up";
        return;
    }
    const auto hasSent = [&](std::string_view command) {
        const auto sent = std::span(traffic.all()).subspan(sentBefore_);
        return std::ranges::find(sent, command, &Traffic::Exchange::command) != sent.end();
    };
    // The arena asks for the rank whenever it opens, and the tutorial leads from its fight elsewhere.
    if (hasSent("getFightList")) ask("getFightList");
    // A planet's yield comes with the next reply.
    ask("getMailData");
    expectSameAfterFreshLogin(featureHoldings);
}

void RandomPlayer::expectNothingLeft() {
    display.forgetViews();
    show<Scene>("empty");
    // What a model waits for, such as the result of a payment, has an end.
    pass(10);
    EXPECT_LE(TimeLiteA3::count(), timersOfTheModels) << "Timers have outlived their screens";
    EXPECT_LE(dataEvent.count(), mostListeners) << "Listeners pile up";
}

void RandomPlayer::move() {
    ++moves_;
    if (keyboard.target() && !oneIn(4)) {
        typeSomething();
    } else if (oneIn(600)) {
        logOut();
    } else if (oneIn(1000)) {
        changeTheAccount();
    } else if (oneIn(150)) {
        letHoursPass();
    } else if (oneIn(60)) {
        goBack();
    } else if (favourite_ && runningScene()->name() == "MainTownScene" && oneIn(30)) {
        goToFavourite();
    } else if (oneIn(500)) {
        idle(60);
        // A sound client learns of the new day only from the replies that it happens to get.
        if (kind_ != Server::Sound && oneIn(3)) passDays();
    } else if (controls_.empty() || oneIn(40)) {
        tell("taps blindly");
        eyes_.strays();
        press(anywhere());
    } else if (oneIn(25)) {
        eyes_.strays();
        swipe(anywhere());
    } else if (oneIn(20)) {
        const Control& first = oneOf(controls_);
        useTwo(first, oneIn(2) ? first : oneOf(controls_));
    } else if (oneIn(15)) {
        tapOn(oneOf(controls_));
    } else if (oneIn(15)) {
        flickAndStop();
    } else {
        const std::vector<Control> before = controls_;
        const Control& control = curiosity_.choose(before, dice_);
        use(control);
        lookAround();
        return curiosity_.learn(control, before, controls_);
    }
    lookAround();
}

void RandomPlayer::use(const Control& control) {
    if (control.isList) return oneIn(2) ? flickAndStop() : swipe(control.place);
    const bool holds = oneIn(25);
    tell((holds ? "holds " : "presses ") + control.name);
    if (!holds) {
        eyes_.presses(control);
        return touch(control.place, [&] {
            if (oneIn(3))
                tremble(control.place, 0.05 + 0.1 * dice_.real());
            else
                press(control.place);
        });
    }
    eyes_.strays();
    touch(control.place, [&] {
        touchDown(control.place);
        pass(1.5);
        touchUp(control.place);
    });
}

void RandomPlayer::touch(Vec2 place, const std::function<void()>& stroke) {
    const QuickThumb::Deeds deeds = thumb_.touch(place, stroke);
    if (deeds.scrolls) expectUnsent(deeds.changes, "A touch that scrolled or stopped a list");
    const std::int64_t cost = deeds.diamonds;
    if (kind_ == Server::Sound && cost > 0 && !numbers_.contains(cost) && !numbersBefore_.contains(cost))
        ADD_FAILURE() << "This cost " << cost << " diamonds, a number that was not on the screen";
}

void RandomPlayer::tapOn(const Control& control) {
    const int taps = dice_.integer(2, 12);
    tell("taps " + std::to_string(taps) + " times on " + control.name);
    eyes_.strays();
    const QuickThumb::Changes unwanted = thumb_.tapOn(control.place, taps, 0.05 + 0.15 * dice_.real());
    // A bent reply may promise a free one that is none.
    if (kind_ != Server::Bent) expectUnsent(unwanted, "Tapping on");
}

void RandomPlayer::expectUnsent(const QuickThumb::Changes& unwanted, const std::string& how) {
    for (const std::string& command : unwanted) ADD_FAILURE() << how << " sent " << command;
}

// Both before a reply can come: with two fingers at once, or as a double tap.
void RandomPlayer::useTwo(const Control& first, const Control& second) {
    tell("presses " + first.name + " and " + second.name);
    TouchDispatcher& fingers = mainStage.touches;
    const bool atOnce = &first != &second;
    eyes_.strays();
    fingers.down(0, first.place);
    if (!atOnce) fingers.up(0, first.place);
    fingers.down(1, second.place);
    if (atOnce) fingers.up(0, first.place);
    fingers.up(1, second.place);
    step();
}

void RandomPlayer::swipe(Vec2 from) {
    const Vec2 to = anywhere();
    tell("swipes");
    eyes_.swipes();
    touch(from, [&] {
        if (oneIn(2)) return fling(from, to);
        if (!oneIn(10)) return drag(from, to, 0.1);
        // The phone rings in the middle of it.
        touchDown(from);
        touchMove(to);
        mainStage.touches.loseAll();
        step();
    });
}

// As one reads a list.
void RandomPlayer::flickAndStop() {
    tell("flicks");
    eyes_.strays();
    const Vec2 from = placeInAList();
    const float way = static_cast<float>(dice_.integer(50, 160)) * (oneIn(3) ? -1 : 1);
    touch(from, [&] { flick(from, oneIn(5) ? Vec2{way, 0} : Vec2{0, way}, 0.05 + 0.1 * dice_.real()); });
    if (oneIn(3)) return;
    pass(0.05 + 0.4 * dice_.real());
    readNumbers();
    tell("stops the list");
    const Vec2 place = placeInAList();
    touch(place, [&] { tremble(place, 0.05 + 0.1 * dice_.real()); });
}

// On a control, if there is one.
Vec2 RandomPlayer::placeInAList() {
    std::vector<Control> controls = controlsOnScreen(dice_);
    std::erase_if(controls,
                  [](const Control& control) { return control.isList || !around<ScrollView>(control.node); });
    return controls.empty() ? anywhere() : oneOf(controls).place;
}

void RandomPlayer::typeSomething() {
    eyes_.strays();
    if (oneIn(3)) {
        const auto key = static_cast<EditKey>(dice_.integer(0, static_cast<int>(EditKey::Escape)));
        tell("hits the key " + std::to_string(static_cast<int>(key)));
        return keyboard.target()->onEditKey(key);
    }
    const std::string& typed = oneOf(words);
    tell("types " + typed.substr(0, 30));
    if (oneIn(10)) return keyboard.target()->onComposing(typed);
    type(typed);
    if (keyboard.target()) keyboard.target()->onEditKey(EditKey::Enter);
}

void RandomPlayer::goBack() {
    const auto leadsBack = [](const Control& control) {
        return control.name.find("public_close") != std::string::npos ||
               control.name.ends_with("/" + text(Text::back));
    };
    const auto found = std::ranges::find_if(controls_, leadsBack);
    if (found != controls_.end()) return use(*found);
    tell("hits the back key");
    app().onBackKey();
}

// As a "Go" button does. Many rewards come only to those who keep coming back.
void RandomPlayer::goToFavourite() {
    tell(std::string("goes to ") + favourite_);
    display.closeAll();
    eyes_.look();
    eyes_.goes(favourite_, [this, feature = favourite_] {
        openFeature(feature);
        return true;
    });
    openFeature(favourite_);
}

// As a channel does it, at any moment.
void RandomPlayer::logOut() {
    tell("logs out");
    nativeBridge.callBack(oneIn(2) ? "loginOut" : "switchOut");
    step(2);
}

void RandomPlayer::changeTheAccount() {
    if (atTheLogin()) return;
    const std::string account = oneOf(accounts);
    tell("changes the account to " + account);
    SDK = "my";
    // The trouble is the client's, not that of whoever makes the account's role.
    server.tell("bend off");
    enter([&] { changeAccount(account); });
    player_ = gameModeData.playerKey();
    eyes_.look();
    compareWithFreshEyes();
}

void RandomPlayer::idle(double seconds) {
    tell("waits");
    pass(seconds);
}

// A phone that sleeps draws no frames, and its player finds the screen as he left it.
void RandomPlayer::letHoursPass() {
    if (oneIn(2)) {
        const int hours = dice_.integer(1, 30);
        tell("sleeps for " + std::to_string(hours) + " hours");
        sleep(hours);
    } else {
        tell("sits up past midnight");
        sleep(hoursToMidnight() - 0.005);
        pass(30);
    }
}

void RandomPlayer::lookAround() {
    awaitReplies();
    // Sometimes too quick for what is still moving in.
    pass(oneIn(4) ? 0.05 : 0.4);
    // A late reply may find the player anywhere, or gone.
    if (display.isLoading() && oneIn(10)) logOut();
    if (display.isLoading() || oneIn(3)) traffic.release();
    until(
        [this] {
            if (display.isLoading()) traffic.release();
            return !isLocked();
        },
        "The end of the lock");
    eyes_.look();
    controls_ = controlsOnScreen(dice_);
    noteViews(*runningScene());
    readNumbers();
}

void RandomPlayer::readNumbers() {
    if (std::set<std::int64_t> numbers = numbersOnScreen(); numbers != numbers_)
        numbersBefore_ = std::exchange(numbers_, std::move(numbers));
}

void RandomPlayer::noteViews(const Node& node) {
    if (!node.visible()) return;
    if (dynamic_cast<const View*>(&node)) views_.insert(classOf(node));
    for (const auto& child : node.children()) noteViews(*child);
}

void RandomPlayer::expectHeadway() {
    const View* top = display.topView();
    const std::string now = runningScene()->name() + (top ? "/" + classOf(*top) : "");
    if (std::exchange(whereabouts_, now) != now) movesThere_ = 0;
    if (++movesThere_ > movesToLeaveAScreen) throw Lost("There is no way out of " + now);
}

void RandomPlayer::compareWithFreshEyes() {
    if (kind_ != Server::Sound || atTheLogin() || gameModeData.playerKey() != player_) return;
    tell("compares with fresh eyes");
    eyes_.compare();
    const std::set<std::int64_t> numbersBefore = numbersBefore_;
    lookAround();
    numbersBefore_ = numbersBefore;
}

Vec2 RandomPlayer::anywhere() {
    return {static_cast<float>(dice_.real()) * Display::width,
            static_cast<float>(dice_.real()) * Display::height};
}

void RandomPlayer::frame() {
    const double before = steadySeconds();
    ClientHarness::frame();
    seconds_ += steadySeconds() - before;
}

void RandomPlayer::tell(const std::string& what) const {
    std::printf("%5d %s\n", moves_, what.c_str());
    std::fflush(stdout);
}

void RandomPlayer::report() const {
    const auto list = [](const char* heading, const std::set<std::string>& names) {
        std::printf("%s (%zu):", heading, names.size());
        for (const std::string& name : names) std::printf(" %s", name.c_str());
        std::puts("");
    };
    std::set<std::string> unsent;
    for (const ServerEnum::Request& row : ServerEnum::requests()) {
        if (!commands_.contains(std::string(row.command))) unsent.emplace(row.command);
    }
    std::printf("Played %.1f minutes in %d sittings: %d moves on %zu controls, %zu requests\n", seconds_ / 60,
                sittings_, moves_, curiosity_.tried(), traffic.all().size());
    std::printf("Compared %d screens with those of a fresh login\n", eyes_.compared());
    list("Views seen", views_);
    list("Commands sent", commands_);
    list("Commands not sent", unsent);
}
