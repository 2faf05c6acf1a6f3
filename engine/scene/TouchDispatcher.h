#pragma once

#include <vector>

#include "engine/scene/TappingOn.h"
#include "engine/scene/Touch.h"
#include "engine/scene/TouchNode.h"

// Collects what the fingers do between two frames and brings it to the nodes, once a
// frame: see TouchNode for who gets what.
class TouchDispatcher {
public:
    void down(int finger, Vec2 position) { events_.push_back({Kind::Down, finger, position}); }
    void move(int finger, Vec2 position) { events_.push_back({Kind::Move, finger, position}); }
    void up(int finger, Vec2 position) { events_.push_back({Kind::Up, finger, position}); }
    // The system takes all touches away.
    void loseAll() { events_.push_back({Kind::AllLost, 0, {}}); }
    // Something has come over what the player sees, or takes its place: what the fingers hold is no
    // longer pressed, or a second thumb would set off what lies beneath. A scroll view goes on
    // following its finger, and the touch that is just beginning or ending keeps its takers.
    void losePresses();
    // Who goes on tapping where something else has come presses nothing.
    TappingOn tappingOn;
    // How many touches have begun.
    int begun() const { return begun_; }

    // After a frame of that many seconds.
    void dispatch(Node* scene, double seconds);

    // Whether a node is a scroll view or stands in one.
    static bool isInList(const Node* node);
    // The touchable nodes that a touch at this place may reach, front to back.
    using Reached = std::vector<NodeRef<TouchNode>>;
    static Reached reachedFrom(Node* scene, Vec2 place);

private:
    enum class Kind { Down, Move, Up, AllLost };
    struct Event {
        Kind kind;
        int finger;
        Vec2 position;
    };
    struct Held {
        Touch touch;
        Vec2 latest;
        Reached takers;
        bool pressLost = false;  // its takers have not heard of it yet
    };

    static void collect(Node& node, const Transform& parent, Vec2 place, Reached& found);
    void begin(Node* scene, const Event& event);
    void deliverMove(Held& held);
    void end(std::size_t index, bool lost);
    void tellOfLostPresses();
    // What this touch presses is pressed no more: all of it, or what stands in scroll views.
    static void loseTakers(Held& held, bool all);
    static bool scrolls(const Node* node);
    std::size_t find(int finger) const;

    std::vector<Event> events_;
    std::vector<Held> held_;
    int begun_ = 0;
};
