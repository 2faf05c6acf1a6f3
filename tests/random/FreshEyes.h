#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Control.h"
#include "Reading.h"
#include "engine/scene/Scene.h"
#include "src/display/View.h"
#include "tests/client/ClientHarness.h"
#include "tests/tour/Tourist.h"

// Tells whether the screen shows what is true. While somebody plays, it remembers how to get from
// the plain town to what the screen shows; then it signs the same player in afresh, goes that way
// once more, and expects to read the same. What was opened on an earlier day is opened anew first, since
// screens may go on telling what they were told.
//
// Only looking around leads anywhere: what a press has bought or claimed is no part of the way. Where
// it cannot tell how to come back, as after a swipe that has turned a page, it does not compare.
class FreshEyes {
public:
    // One step on the way.
    struct Leg {
        std::string name;
        std::function<bool()> go;  // false when it cannot be taken any more
    };

    explicit FreshEyes(ClientHarness& game) : game_(game) {}

    // What is done next. Without a word of it nothing but time is taken to pass.
    void goes(const std::string& name, std::function<bool()> go) { next_ = {name, std::move(go)}; }
    void presses(const Control& control);
    void strays() { strays_ = mayGlide_ = true; }
    void swipes() { mayGlide_ = true; }
    // Goes to the stop, from the plain town.
    void walk(Tourist& tourist, const Stop& stop);
    // After each move, once the replies have come.
    void look();

    // Fails the test where the two differ. Does nothing when the way is not known.
    void compare();

    int compared() const { return compared_; }

private:
    // A state of the screen on the way.
    struct Sight {
        std::string place;
        NodeRef<View> view;  // on top
        Reading reading;
        std::size_t legs;
    };

    bool hasActed();
    // The way begins anew in the plain town.
    void setOut(std::vector<Leg> way);
    void turnBackTo(const Sight& sight);
    // Takes the first legs of the way once more, from a new town or a new login. False when one cannot
    // be taken.
    bool walkAgain(std::size_t legs, bool afresh);
    void settle();

    ClientHarness& game_;
    std::vector<Leg> way_;
    bool knowsTheWay_ = false;
    int day_ = 0;                   // when it began
    bool hasStrayed_ = false;       // since then, so that what was last seen of a view may be forgotten
    std::function<void()> choose_;  // what was chosen when the way began
    std::vector<Sight> seen_;
    std::string place_;
    NodeRef<Scene> scene_;
    std::string language_;  // of all that is open; empty when there are several
    Leg next_;
    bool strays_ = false;
    bool mayGlide_ = false;
    bool isOnTheBars_ = false;
    std::size_t sent_ = 0;
    Value afterBattle_;  // the feature that the town opens then
    int compared_ = 0;
};
