// What every test program brings with it, so that it does the same by itself and under CTest:
// no screen, no sound device, and the pictures drawn by one thread of the processor.

#include <stdlib.h>

namespace {

const bool isSet = [] {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
    setenv("LP_NUM_THREADS", "1", 1);
    return true;
}();

}  // namespace

// Read by the checks of the "asan" preset.
extern "C" {

// The leak check stumbles over the thread memory of graphics drivers otherwise.
const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}

const char* __lsan_default_options() {
    return "print_suppressions=0";
}

// Memory that outside libraries leave behind.
const char* __lsan_default_suppressions() {
    return "leak:libfontconfig\n";
}
}
