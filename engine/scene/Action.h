#pragma once

class Node;

// Something that happens to a node over time.
class Action {
public:
    virtual ~Action() = default;

    // Called before the first step, and again whenever the action is repeated.
    virtual void start(Node&) {}
    // Moves on by some seconds. Returns what is left of them when the action has come to its
    // end, and a negative number while it goes on.
    virtual double step(Node& node, double seconds) = 0;
};
