#pragma once

#include <functional>
#include <optional>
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
    // or bent, or that of the login is bent. All that is asked: nothing crashes or throws, and no
    // lock stays.
    std::vector<Flaw> harass(const Stop& stop);

    // The veteran in the town, and the server as it began.
    void setOut();
    // Takes the steps from `first` up to, but not including, `end`.
    void walk(const Stop& stop, std::size_t first, std::size_t end);

protected:
    // What the log has missed since the last look, and the requests after the first `sentBefore`
    // that the server could not read.
    std::vector<Flaw> flawsOnTheWay(std::size_t sentBefore);

private:
    // The last step that sends anything; those before it lead to stops of their own.
    std::optional<std::size_t> lastSender(const Stop& stop);
    // Goes a way that may end early, and tells of a lock that stays behind it.
    std::vector<Flaw> survive(const std::string& trouble, const std::function<void()>& way);

    Launch how_;
    std::string sdk_;
    std::function<void()> restoreWorld_;
};
