/*
 * Checks the options from both ends: what is said about a mistaken argument, and whether the names
 * that the code looks up are accepted as settings. The second test searches the source text below
 * SIXFOLD_ROOT, so it needs the source tree at run time.
 */
#include "launcher/Options.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>

#include "SourceRoot.h"

TEST(Options, AMistakeIsNamed) {
    const std::pair<const char*, const char*> cases[] = {
        {"--home=/x", ""},
        {"--update", ""},
        {"--update=false", ""},
        {"--hoem=/x", "there is no option --hoem"},
        {"home=/x", "home is no option; options look like --name=value"},
        {"--home", "--home needs a value: --home=DIR"},
        {"--home=", "--home needs a value: --home=DIR"},
        {"--", "there is no option --"},
    };
    for (const auto& [argument, complaint] : cases)
        EXPECT_EQ(complaintAbout(argument), complaint) << argument;
}

// Else a setting that the code has learnt to read would be refused on the command line.
TEST(Options, KnowEverySettingThatTheClientReads) {
    // Captures the literal name between the quotes, so settings["home"] yields home. A name put
    // together at run time escapes it.
    const std::regex read(R"-(settings\["([\w.]+)"\])-");
    int found = 0;
    for (const char* folder : {"/src", "/launcher"}) {
        for (const auto& entry :
             std::filesystem::recursive_directory_iterator(std::string(SIXFOLD_ROOT) + folder)) {
            if (entry.path().extension() != ".cpp") continue;
            std::ostringstream text;
            text << std::ifstream(entry.path()).rdbuf();
            // The match iterators point into this string, so it has to outlive the loop.
            const std::string source = text.str();
            for (std::sregex_iterator name(source.begin(), source.end(), read), end; name != end;
                 ++name, ++found)
                EXPECT_TRUE(isSetting((*name)[1].str())) << (*name)[1] << " in " << entry.path();
        }
    }
    // Without a single match the loop would check nothing and still pass.
    EXPECT_GT(found, 10);
}
