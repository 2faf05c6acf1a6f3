#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "Readers.h"
#include "SourceRoot.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"

// The inputs that once broke a reader, in a folder for each.
TEST(Fuzz, findsStayMended) {
    CapturedLog log;  // keeps it quiet
    for (const auto& folder : std::filesystem::directory_iterator(SIXFOLD_ROOT "/tests/fuzz/finds")) {
        auto reader = std::ranges::find(readers(), folder.path().filename().string(), &Reader::name);
        ASSERT_NE(reader, readers().end()) << "no reader for " << folder.path();
        for (const auto& find : std::filesystem::directory_iterator(folder)) {
            SCOPED_TRACE(find.path());
            reader->read(readFile(find.path()).value());
        }
    }
}
