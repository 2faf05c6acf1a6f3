/*
 * Checks which files a Workshop makes, leaves alone or removes when it is run repeatedly over one
 * folder. The fixture turns a map of files and recipes into jobs that write the recipe into the
 * file, so no real drawing is needed. Each call builds a new Workshop, so what one run knows of an
 * earlier one has to come from the folder.
 */
#include "tools/artwork/Workshop.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <map>
#include <mutex>
#include <stdexcept>

#include "tests/support/ScratchFolder.h"

using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

struct WorkshopTest : testing::Test {
    // Runs the jobs, by file and recipe, and gives the files that were made.
    std::vector<std::string> made(const std::map<std::string, std::string>& recipes,
                                  const std::string& failing = {}) {
        std::vector<std::string> files;
        // Guards `files`, since jobs may run on several threads at once.
        std::mutex mutex;
        Workshop workshop(folder.path());
        for (const auto& [file, recipe] : recipes)
            workshop.add({file}, recipe, [&, name = file, text = recipe](const std::string& path) {
                // Thrown before anything is written, so a failing job leaves the file on the disk
                // as it was and is not listed among those made.
                if (name == failing) throw std::runtime_error("it cannot be drawn");
                writeFile(path, text);
                std::lock_guard guard(mutex);
                files.push_back(name);
            });
        failed = workshop.run(3);
        return files;
    }
    bool exists(const std::string& file) { return std::filesystem::exists(folder / file); }

    ScratchFolder folder;
    int failed = 0;
};

}  // namespace

TEST_F(WorkshopTest, MakesOnlyWhatIsMissingOrChanged) {
    std::map<std::string, std::string> recipes{{"a/1.png", "red"}, {"a/2.png", "blue"}, {"b/3.png", "green"}};
    EXPECT_THAT(made(recipes), UnorderedElementsAre("a/1.png", "a/2.png", "b/3.png"));
    EXPECT_THAT(made(recipes), IsEmpty());

    recipes["a/2.png"] = "yellow";
    // The recipe of this one stays the same; the lost file alone must be reason enough.
    std::filesystem::remove(folder / "b/3.png");
    EXPECT_THAT(made(recipes), UnorderedElementsAre("a/2.png", "b/3.png"));

    recipes.erase("a/1.png");
    EXPECT_THAT(made(recipes), IsEmpty());
    EXPECT_FALSE(exists("a/1.png")) << "what nobody makes any more goes";
    EXPECT_TRUE(exists("a/2.png"));
}

TEST_F(WorkshopTest, TriesAgainWhatFailedAndKeepsTheRest) {
    std::map<std::string, std::string> recipes{{"1.png", "red"}, {"2.png", "blue"}};
    EXPECT_THAT(made(recipes, "1.png"), UnorderedElementsAre("2.png"));
    EXPECT_EQ(failed, 1);
    // The failure must not count as done, though the recipe is the same as last time, while 2.png
    // is not made twice.
    EXPECT_THAT(made(recipes), UnorderedElementsAre("1.png"));
    EXPECT_EQ(failed, 0);

    // A picture that held before its recipe was spoilt is not taken for the new one.
    recipes["2.png"] = "pink";
    EXPECT_THAT(made(recipes, "2.png"), IsEmpty());
    EXPECT_THAT(made(recipes), UnorderedElementsAre("2.png"));

    // Nor is what a spoilt recipe left behind taken for the old picture.
    EXPECT_THAT(made({{"1.png", "red"}, {"2.png", "spoilt"}}, "2.png"), IsEmpty());
    // The last picture drawn was pink, and so is this recipe, yet the failed run in between calls
    // for a new one.
    EXPECT_THAT(made(recipes), UnorderedElementsAre("2.png"));
}

TEST_F(WorkshopTest, MakesAnewWhatAnEndedRunHasBegun) {
    const std::map<std::string, std::string> recipes{{"1.png", "red"}, {"2.png", "blue"}};
    made(recipes);
    // EXPECT_EXIT runs this in a child process, but on the same folder. _Exit ends it without
    // destructors, after the file is written and before its job returns.
    auto endWhileDrawing = [this] {
        Workshop workshop(folder.path());
        workshop.add({"1.png"}, "pink", [](const std::string& path) {
            writeFile(path, "pink");
            std::_Exit(3);
        });
        // Already made from "blue", so it needs no job that could draw it.
        workshop.add({"2.png"}, "blue", {});
        workshop.run(1);
    };
    EXPECT_EXIT(endWhileDrawing(), testing::ExitedWithCode(3), "");
    // The file now holds "pink", though the last run that finished made it from "red". Going by
    // that run alone would leave the wrong picture in place.
    EXPECT_THAT(made(recipes), UnorderedElementsAre("1.png"));
}
