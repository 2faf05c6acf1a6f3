#pragma once

#include <functional>
#include <initializer_list>
#include <sstream>

#include "PlayerTest.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RewardState.h"

// For rules that stand as a table: each case gives replies to a player who starts afresh, and
// says in a few signs what the model then holds.
struct ReplyCases : PlayerTest {
    struct Case {
        std::vector<std::string> replies;
        std::string expected;
    };

    // What `read` gives, followed by the events that the last reply raised.
    template <class Read>
    void check(Read read, std::initializer_list<Case> cases) {
        for (const Case& c : cases) {
            models.reset();
            std::string events;
            for (const std::string& reply : c.replies) events = receive(reply);
            EXPECT_EQ(read() + (events.empty() ? "" : " " + events), c.expected)
                << (c.replies.empty() ? "at the start" : c.replies.back());
        }
    }

    static std::string reply(const std::string& act, const std::string& fields = "") {
        return R"({"mod": ")" + act + "\"" + (fields.empty() ? "" : ", ") + fields + "}";
    }
};

// "-" locked, "!" claimable, "x" claimed.
inline std::string sign(RewardState state) {
    return {"-!x"[static_cast<int>(state)]};
}

// The values with blanks between them; flags as 0 and 1.
template <class... Values>
std::string words(const Values&... values) {
    std::ostringstream out;
    out.precision(15);
    const char* blank = "";
    ((out << std::exchange(blank, " ") << values), ...);
    return out.str();
}

// What `show` makes of each entry, with commas between them.
template <class List, class Show>
std::string listed(const List& list, Show show) {
    std::string out;
    const char* comma = "";
    for (const auto& entry : list) out += std::exchange(comma, ",") + words(std::invoke(show, entry));
    return out;
}
