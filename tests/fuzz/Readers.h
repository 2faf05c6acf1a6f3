#pragma once

#include <span>
#include <string_view>

// A reader of files or messages from outside, as the fuzzer sees it: it may refuse any
// bytes, but neither crash nor hang nor take unbounded memory.
struct Reader {
    std::string_view name;
    void (*read)(std::string_view bytes);
};

std::span<const Reader> readers();
