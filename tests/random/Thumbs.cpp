/*
 * Presses controls at one stop of the tour and judges from outside whether each press was
 * answered. tryAt() draws indices into the list that controlsHere() gives and hands them to
 * press(), which compares snapshots of the screen, the log sent_ and the sounds before and after.
 * An index means the same control only while the stop looks as it did on arrival, so after a press
 * that did something goTo() walks the whole way again. press() sorts names into live_ and dead_;
 * at the end isChosen() gives each name that stayed silent a last chance before it becomes a flaw.
 */
#include "Thumbs.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>
#include <span>

#include "Control.h"
#include "engine/audio/Audio.h"
#include "engine/data/Random.h"
#include "engine/scene/Button.h"
#include "engine/scene/Keyboard.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TextEntry.h"
#include "src/app/widgets/Icon.h"
#include "src/common/LuaUtil.h"
#include "src/display/Display.h"
#include "src/display/TabCtrl.h"
#include "src/display/UIButton.h"
#include "src/managers/NativeBridge.h"
#include "tests/game/Sight.h"
#include "tests/tour/Sights.h"

namespace {

// Long enough for a pop-up to slide in, too short for a tip to go.
constexpr double moment = 0.6;
// Waited out by isChosen() before it compares two screens, since a tip still in view would count
// as a change.
constexpr double untilTipsAreGone = 2;

// What the player sees, by what it is; of each kind the places, colours and full texts.
using Look = std::map<std::string, std::vector<std::string>>;

// Digits are dropped from the key but kept in the state: a countdown from "0:12" to "0:11" stays
// one kind, ":", whose state changes. So changes() can name the countdown as a whole and hasNews()
// can pass over it, whatever number it shows next.
Look lookAtScreen() {
    Look look;
    for (const Seen& seen : seenNodes()) {
        const Node& node = *seen.node;
        std::string kind = classOf(node) + " " + node.shownPicture() + " " + node.shownText();
        const std::string text = kind;
        std::erase_if(kind, [](char letter) { return letter >= '0' && letter <= '9'; });
        const Color color = node.color();
        std::string state = text;
        // Whole numbers, so that a place of 10.2 and one of 10.4 make the same state.
        for (const float number : {seen.box.x, seen.box.y, seen.box.width, seen.box.height})
            state += " " + std::to_string(std::lround(number));
        for (const int number : {int{color.r}, int{color.g}, int{color.b}, seen.opacity})
            state += " " + std::to_string(number);
        look[kind].push_back(state);
    }
    // Two screens with the same nodes in another order must be equal, as changes() compares these
    // lists element by element.
    for (auto& [kind, states] : look) std::ranges::sort(states);
    return look;
}

// Gives the kinds that are gone or differ, then those that are new. With A and B before, and A, an
// altered B and C after, the result is B, C; no kind comes twice.
std::vector<std::string> changes(const Look& before, const Look& after) {
    std::vector<std::string> kinds;
    for (const auto& [kind, states] : before) {
        const auto found = after.find(kind);
        if (found == after.end() || found->second != states) kinds.push_back(kind);
    }
    for (const auto& [kind, states] : after) {
        if (!before.contains(kind)) kinds.push_back(kind);
    }
    return kinds;
}

// What moves or blinks by itself is no news.
bool hasNews(const Look& before, const Look& after, const std::vector<std::string>& restless) {
    // Restlessness counts for a kind as a whole: one blinking node excuses all that share its
    // class, picture and digit-free text.
    return std::ranges::any_of(changes(before, after), [&](const std::string& kind) {
        return std::ranges::find(restless, kind) == restless.end();
    });
}

// A list is dragged, not pressed, and some areas only keep touches from what lies behind them.
bool isPressed(const Control& control) {
    // The first class that fits decides, so a blank without a function is not pressed, whatever
    // the later lines would say of it.
    if (const auto* blank = dynamic_cast<const UIBlank*>(control.node)) return bool(blank->luaFun);
    if (const auto* button = dynamic_cast<const Button*>(control.node)) return button->enabled();
    if (const auto* panel = dynamic_cast<const TouchPanel*>(control.node)) return bool(panel->onTouch);
    return !control.isList;
}

// Of such a one only the margin may be left.
bool isCutOffByItsList(const Control& control) {
    // Compares the whole box with the part inside its window, with a tolerance of 1: of a box 100
    // wide, 99 in view is whole and 98 is cut off.
    return std::ranges::any_of(seenNodes(), [&](const Seen& seen) {
        const Rect rest = common(seen.box, seen.window);
        return seen.node == control.node &&
               (rest.width < seen.box.width - 1 || rest.height < seen.box.height - 1);
    });
}

// An icon is a picture first, of the town's bars one button leads to where the player is, a text entry
// may be open already, a lone tab is the chosen one, and a computer has no payment and no account to show.
bool mayBeSilent(const Control& control) {
    const auto is = [&](const char* name) { return control.name.starts_with(name); };
    // Returns at once, so with another SDK these two must answer even where a later rule would
    // excuse them.
    if (is("RechargeView/UIButton/pay_row") || is("RoleInfoView/UIButton/btn_slightBlue.png"))
        return SDK == "my";
    // Another player's heroes are only swiped, and a banner's edge lies outside of its tap area.
    if (is("RoleInfoDetailView/HeroStage") || is("ChallengeView/UIButton/challenge_")) return true;
    if (isCutOffByItsList(control)) return true;
    const auto* entry = dynamic_cast<const TextEntry*>(control.node);
    if (entry && entry->isOpen()) return true;
    // Climbs from the node itself, and the nearest ancestor that fits decides: inside a TabCtrl of
    // several tabs the answer is false, without a look at what lies further up.
    for (const Node* node = control.node; node; node = node->parent()) {
        if (dynamic_cast<const Icon*>(node)) return true;
        if (const auto* tabs = dynamic_cast<const TabCtrl*>(node)) return tabs->children().size() == 1;
        if (node == display.footBar || node == display.titleBar) return display.topView() != nullptr;
    }
    return false;
}

// The same ones at every visit.
std::vector<Control> controlsHere() {
    // New dice with the same seed at each call. Indices taken from one call are used on the result
    // of a later one, so the draws must not depend on what was drawn before.
    Random dice(1);
    return controlsOnScreen(dice);
}

// Shuffles all indices from the back and cuts the list afterwards. The number of draws thus
// depends on count alone, and for the same dice a small "most" gives the beginning of what a large
// one gives. A count of 0 gives an empty list.
std::vector<std::size_t> someOf(std::size_t count, std::size_t most, Random& dice) {
    std::vector<std::size_t> all(count);
    std::iota(all.begin(), all.end(), std::size_t{0});
    for (auto left = std::ssize(all); left > 1; --left)
        std::swap(all[static_cast<std::size_t>(left - 1)],
                  all[static_cast<std::size_t>(dice.integer(0, left - 1))]);
    all.resize(std::min(count, most));
    return all;
}

std::string namesOf(std::span<const std::string> words) {
    std::string all;
    for (const std::string& word : words) all += (all.empty() ? "" : ", ") + word;
    return all;
}

}  // namespace

Thumbs::Thumbs() : Tourist({}) {
    // The capture copies the old handler before the assignment replaces it, so calls still reach
    // it. Those that begin with "pay" stop here but are logged, and so count as an answer. Both
    // handlers keep "this": the object must stay in place while they can be called.
    nativeBridge.phone = [this, phone = nativeBridge.phone](const NativeCall& call) {
        sent_.push_back(call.method);
        // Whoever is asked for money has second thoughts.
        if (phone && !call.method.starts_with("pay")) phone(call);
    };
    traffic.onSend = [this](const std::string& command) { sent_.push_back(command); };
}

std::vector<Flaw> Thumbs::tryAt(const Stop& stop, Random& dice, std::size_t most) {
    live_.clear();
    dead_.clear();
    std::vector<Flaw> flaws;
    std::vector<std::size_t> order;
    bool isThere = false;
    try {
        // The first round runs with an empty order, because the number of controls is known only
        // after arrival. Later the list may grow beyond "most" while it is walked.
        for (std::size_t i = 0; i == 0 || i < order.size(); ++i) {
            if (!isThere) goTo(stop);
            if (i == 0) order = someOf(controlsHere().size(), most, dice);
            if (order.empty()) break;
            // dead_ is keyed by name, so it grows at the first silent control of a name and not at
            // the second. The search for others alike therefore happens once per name.
            const std::size_t deadBefore = dead_.size();
            isThere = !press(order[i], flaws);
            if (dead_.size() == deadBefore) continue;
            // Of several alike, one may have nothing to do just now, so the others are tried too.
            const std::vector<Control> controls = controlsHere();
            for (std::size_t other = 0; other < controls.size(); ++other) {
                if (controls[other].name == controls[order[i]].name &&
                    std::ranges::find(order, other) == order.end())
                    order.push_back(other);
            }
        }
        // One answer under a name clears all that share it. isChosen() is asked last because it
        // walks to the stop again for each control it looks at.
        for (const auto& [name, control] : dead_) {
            if (!live_.contains(name) && !isChosen(stop, control)) flaws.push_back({name + " is dead", {}});
        }
    } catch (const Lost& lost) {
        flaws.push_back({lost.what(), {}});
    }
    return flaws;
}

void Thumbs::goTo(const Stop& stop) {
    setOut();
    walk(stop, 0, stop.steps.size());
    until([this] { return !isLocked(); });
}

// Takes each other control in turn, from a fresh arrival. If tab B changes the screen and a press
// on the silent tab A then restores it, A was the chosen one. Running out of controls means that
// it was not.
bool Thumbs::isChosen(const Stop& stop, std::size_t choice) {
    for (std::size_t other = 0;; ++other) {
        goTo(stop);
        const Look earlier = lookAtScreen();
        pass(untilTipsAreGone);
        const Look before = lookAtScreen();
        const std::vector<std::string> restless = changes(earlier, before);
        const std::vector<Control> controls = controlsHere();
        if (other >= controls.size()) return false;
        if (other == choice || !isPressed(controls[other])) continue;

        const auto pressAndWait = [this](Vec2 place) {
            // Named in full, since the press() of this class hides the one it inherits.
            Tourist::press(place);
            awaitReplies();
            pass(untilTipsAreGone);
            return lookAtScreen();
        };
        const bool changesIt = hasNews(before, pressAndWait(controls[other].place), restless);
        const bool isStillThere = std::ranges::any_of(controlsHere(), [&](const Control& control) {
            return control.name == controls[choice].name && control.place == controls[choice].place;
        });
        if (changesIt && isStillThere && !hasNews(before, pressAndWait(controls[choice].place), restless))
            return true;
    }
}

bool Thumbs::press(std::size_t index, std::vector<Flaw>& flaws) {
    const Look earlier = lookAtScreen();
    pass(moment);
    const Look before = lookAtScreen();
    const std::vector<Control> controls = controlsHere();
    // Such a control enters neither live_ nor dead_ and is not counted; false tells tryAt() that
    // the screen was left alone.
    if (index >= controls.size() || !isPressed(controls[index])) return false;
    const Control& control = controls[index];
    // Asked before the press, which may take the control's node off the screen.
    const bool isExcused = mayBeSilent(control);
    ++presses_;

    const std::vector<View*> open = findAll<View>();
    const TextTarget* typed = keyboard.target();
    sent_.clear();
    TouchDispatcher& fingers = mainStage.touches;
    // The pressing finger gets the number after the last control. With 5 controls and index 2 it
    // is finger 5, and fingers 0, 1, 3 and 4 lie on the others.
    const int first = static_cast<int>(controls.size());
    fingers.down(first, control.place);
    for (int other = 0; other < first; ++other) {
        if (other != static_cast<int>(index))
            fingers.down(other, controls[static_cast<std::size_t>(other)].place);
    }
    // It is never quite still, for longer than any count of moves allows.
    for (int move = 0; move < 20; ++move) {
        mainStage.dispatchTouches();
        fingers.move(first, control.place + Vec2{static_cast<float>(move % 4) - 1.5f, 0});
    }
    mainStage.dispatchTouches();
    stopEffects();  // the clicks of all that are held
    fingers.up(first, control.place);
    mainStage.dispatchTouches();
    const bool sounds = playingEffects() > 0;
    // What sent_ holds beyond this mark came after the pressing finger was lifted and its touches
    // were dispatched, so it is laid to the other fingers.
    const std::size_t sentAlone = sent_.size();
    const bool opens = display.topView() && std::ranges::find(open, display.topView()) == open.end();
    const bool acts = sentAlone > 0 || opens;
    if (sentAlone > 1) flaws.push_back({control.name + " sends " + namesOf(sent_), {}});
    // A press that sent or opened nothing is no test of the others, so their presses are dropped
    // before they are lifted and cannot pass for its answer.
    if (!acts) fingers.losePresses();
    for (int other = 0; other < first; ++other)
        fingers.up(other, controls[static_cast<std::size_t>(other)].place);
    mainStage.dispatchTouches();
    if (sent_.size() > sentAlone)
        flaws.push_back({"A second finger sends " + namesOf(std::span(sent_).subspan(sentAlone)) + " after " +
                             control.name,
                         {}});

    step();
    awaitReplies();
    pass(moment);
    const Look after = lookAtScreen();
    until([this] { return !isLocked(); }, "The end of the lock after " + control.name);

    // Here sent_ also holds what went out during the wait, so a command that is sent late is an
    // answer too.
    const bool answers = acts || sounds || keyboard.target() != typed || !sent_.empty() ||
                         hasNews(before, after, changes(earlier, before));
    if (answers)
        live_.insert(control.name);
    else if (!isExcused)
        dead_.emplace(control.name, index);
    return answers;
}
