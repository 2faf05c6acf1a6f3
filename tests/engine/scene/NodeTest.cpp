#include <gtest/gtest.h>

#include "engine/render/Canvas.h"
#include "tests/harness/Harness.h"

struct Box : Node {
    void draw(Canvas& c) override { c.picture(nullptr, {0, 0, 100, 50}, {0, 0, 1, 1}, {255, 0, 0, 255}); }
};

TEST(Node, drawsWhereItStands) {
    Harness game;
    runningScene()->add<Box>()->setPosition(20, 30);
    Image image = game.app().screenshot();
    ASSERT_EQ(image.width, 640);
    auto red = [&](int x, int y) { return image.pixels[static_cast<size_t>(((1135 - y) * 640 + x) * 4)]; };
    EXPECT_EQ(red(20, 30), 255);
    EXPECT_EQ(red(19, 30), 0);
    EXPECT_EQ(red(119, 79), 255);
    EXPECT_EQ(red(119, 80), 0);
    game.screenshot("node");
}
