#include <gtest/gtest.h>

#include <filesystem>

#include "Readers.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"

// The inputs that once broke a reader, in a folder for each.
TEST(Fuzz, findsStayMended) {
    setLogSink([](std::string_view) {});
    for (const Reader& reader : readers()) {
        std::filesystem::path folder = SIXFOLD_ROOT "/tests/fuzz/finds/" + std::string(reader.name);
        if (!std::filesystem::exists(folder)) continue;
        for (const auto& find : std::filesystem::directory_iterator(folder)) {
            SCOPED_TRACE(find.path());
            reader.read(readFile(find.path()).value_or(""));
        }
    }
    setLogSink({});
}
