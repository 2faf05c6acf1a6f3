#pragma once

#include <optional>
#include <string_view>

// The lines of the tutorial's scripted battle, by ids that are texts: "105". The namespace keeps
// the table apart from the dialogue view of the same name.
namespace earlier::config::GuideTalk {

struct Line {
    std::string_view text;
    std::optional<int> side;  // 1 the player's, -1 the other; none for hints and narration
    std::optional<int> angry;
    std::optional<std::string_view> tips;  // shown under the line
    std::optional<std::string_view> id;    // the speaker, in the demo alone
};

// Null when there is no such line.
const Line* line(std::string_view id);
const Line* Demo_Talk(std::string_view id);

}  // namespace earlier::config::GuideTalk
