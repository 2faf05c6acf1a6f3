#pragma once

#include <functional>
#include <string>
#include <vector>

#include "tests/game/Flaws.h"
#include "tests/tour/Tour.h"

// Walks the client to the stops of the tour and tells what he finds.
class Tourist : public ClientHarness {
public:
    explicit Tourist(const Launch& how);

    // Whether the stop exists in the mode that the client was started in.
    bool visits(const Stop& stop) const;
    // Walks there and stays. What a player would call a fault, on the way or on the screen.
    std::vector<Flaw> inspect(const Stop& stop);
    // Walks there again and again while the replies to its last requests are refused, lost, late
    // or bent. Nothing is asked but that nothing crashes or throws and no lock stays.
    std::vector<Flaw> harass(const Stop& stop);

    // The veteran in the town, and the server as it began.
    void setOut();
    // Takes the steps from `first` up to, but not including, `end`.
    void walk(const Stop& stop, std::size_t first, std::size_t end);

private:
    struct Trouble;
    std::vector<Flaw> walkInto(const Trouble& trouble, const Stop& stop, std::size_t troubledStep);

    bool review_;
    std::function<void()> restoreWorld_;
};
