/*
 * Opens the help of three features under seven SDK names and checks that the right row of rules
 * appears. The name selects a group, and the group selects one of three rows per feature. The
 * other two rows are looked for as well, so a window that showed several sets of rules would fail.
 */
#include <array>

#include "src/common/LuaUtil.h"
#include "src/common/TableText.h"
#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"

namespace {

struct HelpByChannel : VeteranTest {
    // Whether the top view shows all of that row of "help".
    static bool showsRules(int row) {
        // The stars in the text separate paragraphs that are shown one by one. Empty pieces, as
        // between two stars, have nothing to find and count as shown.
        const std::vector<std::string> paragraphs = CsvStrSplit(rowInfo(tableRow("help", row)), "*");
        return std::ranges::all_of(
            paragraphs, [](const std::string& words) { return words.empty() || Target(words).find(); });
    }
};

}  // namespace

TEST_F(HelpByChannel, eachBuildExplainsItsOwnRules) {
    struct Rules {
        const char* feature;
        const char* button;
        std::array<int, 3> rows;  // of the usual, the wz and the ky builds
    };
    const Rules features[] = {
        {ClintEnum::moudleMysteryShop, "btn_info", {104, 139, 140}},
        {ClintEnum::moudleActiveLuckyCat, "btn_info", {114, 136, 138}},
        {ClintEnum::moudleActiveCostAcross, "btn_commonMinimumGuarantee", {123, 135, 137}}};
    // The number is the index into rows. Note that wzroSDK belongs to the ky group despite how its
    // name begins.
    const std::pair<const char*, int> builds[] = {
        {"my", 0}, {"qnsdk", 0}, {"wzSDK", 1}, {"wzSdkIOS", 1}, {"wzKYSDK", 2}, {"kyIOS", 2}, {"wzroSDK", 2}};
    for (const auto& [sdk, group] : builds) {
        SDK = sdk;
        for (const Rules& rules : features) {
            openFeature(rules.feature);
            press(rules.button);
            for (int row : rules.rows)
                EXPECT_EQ(showsRules(row), row == rules.rows[group]) << "row " << row << " on " << sdk;
            display.closeAll();
        }
    }
}
