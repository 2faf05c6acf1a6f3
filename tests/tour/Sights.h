#pragma once

#include <set>
#include <string>

class Node;
class Pilot;

// The name of the node's class, as the source has it.
std::string classOf(const Node& node);

// The views that a feature registers and its tour has not stopped at.
class Sights {
public:
    // Needs a client that has started.
    explicit Sights(const std::string& feature);

    void tickOff(const Pilot& screen);
    const std::set<std::string>& unseen() const { return unseen_; }

private:
    std::set<std::string> unseen_;
};
