#include <gtest/gtest.h>
#include <malloc.h>

#include "Gallery.h"
#include "src/display/Display.h"

class HelpView;

namespace {

struct GrowthTest : testing::Test, GalleryHarness {
    // Opens and closes everything that a player sees all day.
    template <class V>
    void visit(const ViewData& data = {}) {
        display.pushView<V>(data);
        step();
        display.closeView();
        step();
    }
    static std::size_t bytesInUse() { return mallinfo2().uordblks; }
};

}  // namespace

TEST_F(GrowthTest, aThousandVisitsLeaveNothingBehind) {
    auto visitAll = [this] {
        visit<WidgetPage>();
        visit<IconPage>();
        visit<FigurePage>();
        visit<HelpView>(101);
        display.showMiniLoading(true);
        display.showMiniLoading(false);
    };
    for (int i = 0; i < 10; ++i) visitAll();
    std::size_t before = bytesInUse();
    for (int i = 0; i < 1000; ++i) visitAll();
    // Lists that keep their room may still have grown a little.
    EXPECT_LT(bytesInUse(), before + 20000);
}
