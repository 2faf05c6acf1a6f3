// Lets libFuzzer look for bytes that break one of the readers:
//
//     cmake --preset fuzz && cmake --build --preset fuzz --target fuzz
//     READER=sheet build/fuzz/tests/fuzz/fuzz -max_total_time=300 FOLDER_WITH_EXAMPLES
//
// What it finds is mended and kept in tests/fuzz/finds/READER.
#include <cstdint>
#include <cstdio>
#include <cstdlib>

#include "engine/data/Log.h"
#include "tests/fuzz/Readers.h"

static const Reader* chosen = nullptr;

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    setLogSink([](std::string_view) {});
    const char* name = std::getenv("READER");
    for (const Reader& reader : readers())
        if (name && reader.name == name) chosen = &reader;
    if (chosen) return 0;
    std::fputs("Set READER to one of:", stderr);
    for (const Reader& reader : readers()) std::fprintf(stderr, " %s", reader.name.data());
    std::fputs("\n", stderr);
    std::exit(1);
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    chosen->read({reinterpret_cast<const char*>(data), size});
    return 0;
}
