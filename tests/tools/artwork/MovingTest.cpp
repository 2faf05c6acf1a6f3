/*
 * Sends each atlas of the built artwork, with the skeleton beside it, through the game's own
 * loader, and accepts no missing animation and no logged line.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "SourceRoot.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/skeleton/SkeletonData.h"

// Every figure and effect that the artwork holds is one that the game can play.
TEST(MovingArtwork, IsReadWithoutAComplaint) {
    CapturedLog complaints;
    const std::string artwork = SIXFOLD_ROOT "/build/artwork";
    files.addLast(artwork);
    int count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(artwork + "/res")) {
        std::filesystem::path path = std::filesystem::relative(entry.path(), artwork);
        if (path.extension() != ".atlas") continue;
        // The atlas name must be copied first, as replace_extension changes `path` itself.
        std::string atlas = path, skeleton = path.replace_extension(".json");
        auto data = loadSkeleton(skeleton, atlas);
        ASSERT_TRUE(data) << skeleton;
        EXPECT_FALSE(data->animations.empty()) << skeleton;
        ++count;
    }
    EXPECT_THAT(complaints.lines(), testing::IsEmpty());
    // Without this, a folder that holds no atlas would pass.
    EXPECT_GT(count, 100);
}
