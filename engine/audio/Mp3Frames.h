#pragma once

#include <string>
#include <string_view>

// The frames of a piece of MP3, one behind the other.
struct Mp3Frames {
    std::string bytes;
    double seconds = 0;
};

// Takes the frames out of a file and leaves the rest of it behind: tags, and whatever else lies around them.
// Each frame tells its own length; nothing else that the file says of itself is believed. A file that is no
// MP3 has none.
Mp3Frames framesOf(std::string_view file);
