#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "Curiosity.h"
#include "FreshEyes.h"
#include "QuickThumb.h"
#include "engine/data/Random.h"
#include "tests/tour/Tourist.h"

// Plays the whole client without knowing the game: it presses, drags, types, pays, goes back and
// logs out, and fails the test on an exception, a lock that stays, a screen that it cannot leave,
// and timers or listeners that pile up. It prints every move before it makes it, so that a crash
// has a story, and the same seed tells that story again.
//
// It also lets hours and midnights pass, awake and asleep, and changes the account. With a sound
// server, what it sees must stay true (FreshEyes), and no press may cost diamonds whose number did
// not stand on the screen before.
//
// It has a quick and trembling thumb, and a phone that sometimes draws only 30 frames a second. What
// that thumb did not want (QuickThumb) must not happen.
//
// It plays in sittings of a few minutes, each with a language, a channel and a sign-in of its
// own. With a sound server a sitting must also end with the models that a fresh login gives,
// without a request that the server cannot read, and without a missing picture or text.
class RandomPlayer : public Tourist {
public:
    enum class Role {
        Veteran,
        Newcomer,  // with the tutorial
        // Sits down briefly at one stop of the tour after the other, where chance alone would
        // hardly lead, or no button at all.
        Sightseer,
        Reviewer,  // a sightseer in review mode
    };
    enum class Server {
        Sound,
        Bent,     // pieces of its replies are missing, or of another kind
        Failing,  // some replies are refusals, broken, late or lost
    };

    RandomPlayer(Role role, Server kind, unsigned seed);

    // Minutes of game time.
    void play(double minutes);

    // Prints how long it played, the screens that it saw and the commands that it sent.
    void report() const;
    const std::set<std::string>& viewsSeen() const { return views_; }
    // Without those on the way to a stop.
    const std::set<std::string>& commandsSent() const { return commands_; }
    int screensCompared() const { return eyes_.compared(); }

protected:
    void frame() override;

private:
    bool followsTheTour() const { return role_ == Role::Sightseer || role_ == Role::Reviewer; }
    void answerPayments();
    void sitDownInTown();
    void enter(const std::function<void()>& signsIn);
    void sitDownAtAStop();
    void pamper(server::Player& player);
    void beginSitting();
    void troubleServer();
    void getUp();
    void expectSoundSitting();
    void expectNothingLeft();

    void move();
    void use(const Control& control);
    // The stroke begins at the place.
    void touch(Vec2 place, const std::function<void()>& stroke);
    void tapOn(const Control& control);
    void useTwo(const Control& first, const Control& second);
    void swipe(Vec2 from);
    void flickAndStop();
    Vec2 placeInAList();
    void expectUnsent(const QuickThumb::Changes& unwanted, const std::string& how);
    void typeSomething();
    void goBack();
    void goToFavourite();
    void logOut();
    void changeTheAccount();
    void idle(double seconds);
    void letHoursPass();
    // Waits for the screen to take touches again, and notes what it shows.
    void lookAround();
    void readNumbers();
    void noteViews(const Node& node);
    void expectHeadway();
    void compareWithFreshEyes();

    bool oneIn(int cases) { return dice_.integer(1, cases) == 1; }
    template <class List>
    const auto& oneOf(const List& list) {
        return list[static_cast<std::size_t>(dice_.integer(0, std::ssize(list) - 1))];
    }
    Vec2 anywhere();
    void tell(const std::string& what) const;

    Role role_;
    Server kind_;
    Random dice_;
    Curiosity curiosity_;
    FreshEyes eyes_{*this};
    QuickThumb thumb_{*this};
    std::vector<Control> controls_;
    // On this screen, and on the one that a question may have covered.
    std::set<std::int64_t> numbers_, numbersBefore_;
    std::vector<const Stop*> stopsAhead_;

    std::string player_;               // the role key of who sat down
    const char* favourite_ = nullptr;  // a feature of the router
    std::size_t sentBefore_ = 0;
    int sittings_ = 0;
    // The scene and its top view, and for how many moves they have been the same.
    std::string whereabouts_;
    int movesThere_ = 0;

    double seconds_ = 0;
    int moves_ = 0;
    std::set<std::string> views_;
    std::set<std::string> commands_;
};
