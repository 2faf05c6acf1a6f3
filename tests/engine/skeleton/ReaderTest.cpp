/*
 * Checks the reading of atlas and skeleton texts and the poses that come out of them. Figure
 * parses a piece of JSON against a small fixed atlas, collects the complaints in problems, and
 * lets at() pose the first animation at a given time and tell where a bone puts a point. Several
 * tests run through a table of cases, pairing a spelling or a setting with the place expected for
 * it, and pass the text along so that a failure names its case. Bones and slots are addressed by
 * their index in the JSON.
 */
#include <gtest/gtest.h>

#include "engine/skeleton/SkeletonPose.h"
#include "engine/skeleton/SkeletonReader.h"

namespace {

// Gives a new blank texture of 200 by 100 whatever name is asked for; the pixel sums in the atlas
// test count on this size.
std::shared_ptr<Texture> page(const std::string&, Alpha) {
    return Texture::create({200, 100, std::vector<std::uint8_t>(200 * 100 * 4)});
}

const char* const pictures = "\npage.png\nsize: 200,100\nbody\n  rotate: false\n  xy: 0, 0\n  size: 40, 20\n";

struct Figure {
    explicit Figure(const std::string& json)
        : data(readSkeleton(Value::parse(json), readAtlas(pictures, page), problems)) {
        EXPECT_TRUE(data) << json;
    }
    // Where a bone of the first animation puts a point of its own.
    Vec2 at(float time, int bone = 0, Vec2 own = {1, 0}) {
        // A null animation leaves the set-up pose, with the constraints applied, for skeletons
        // that are given without animations.
        pose.take(*data, data->animations.empty() ? nullptr : &data->animations[0], time);
        return pose.bone(bone).apply(own);
    }

    // Has to stay declared before data: members are initialised in this order, and the reader
    // writes into problems while data is being made.
    std::set<std::string> problems;
    std::shared_ptr<SkeletonData> data;
    SkeletonPose pose;
};

void expectNear(Vec2 got, Vec2 expected, const std::string& what) {
    EXPECT_NEAR(got.x, expected.x, 0.05) << what;
    EXPECT_NEAR(got.y, expected.y, 0.05) << what;
}

}  // namespace

TEST(Atlas, FindsPicturesInTheTexture) {
    // The same picture, 40 by 20 with a margin of 2 at the left and 3 at the bottom, in the
    // spellings of two editors, and lying on its side in every way.
    struct Case {
        // Unturned, the visible part covers 10 to 50 across and 50 to 70 downwards, so its lower
        // left is 10, 70. Turned by 90 it covers 10 to 30 and 50 to 90, although its size is still
        // written as 40, 20, and its lower left is then at 30, 90.
        const char* lines;
        Vec2 lowerLeft;  // of the visible part, in pixels of the texture
        Vec2 upperLeft;
    };
    for (const Case& c :
         {Case{"rotate: false\n xy: 10, 50\n size: 40, 20\n orig: 50, 30\n offset: 2, 3\n index: -1",
               {10, 70},
               {10, 50}},
          Case{"bounds:10,50,40,20\noffsets:2,3,50,30", {10, 70}, {10, 50}},
          Case{"rotate: true\n xy: 10, 50\n size: 40, 20\n orig: 50, 30\n offset: 2, 3", {30, 90}, {10, 90}},
          Case{"bounds:10,50,40,20\noffsets:2,3,50,30\nrotate:90", {30, 90}, {10, 90}},
          Case{"bounds:10,50,40,20\noffsets:2,3,50,30\nrotate:180", {50, 50}, {50, 70}},
          Case{"bounds:10,50,40,20\noffsets:2,3,50,30\nrotate:270", {10, 50}, {30, 50}}}) {
        // Both kinds of line ends, a blank line at the start and another picture before hand must
        // not disturb the reading.
        Atlas atlas = readAtlas(
            "\r\npage.png\r\nsize: 200,100\r\nfilter: Linear,Linear\r\nother\nbounds:0,0,1,1\nhand\n" +
                std::string(c.lines),
            page);
        ASSERT_EQ(atlas.size(), 2u) << c.lines;
        const FigurePicture& hand = atlas.at("hand");
        EXPECT_EQ(hand.size, (Size{50, 30})) << c.lines;
        auto pixel = [&](float x, float y) {
            // The transform takes a fraction of the whole picture, margins included, and gives a
            // fraction of the texture, which the page's 200 by 100 turns into pixels.
            Vec2 place = hand.toTexture.apply({x / 50, y / 30});
            return Vec2{place.x * 200, place.y * 100};
        };
        expectNear(pixel(2, 3), c.lowerLeft, c.lines);
        // 23 is the lower margin of 3 plus the visible height of 20.
        expectNear(pixel(2, 23), c.upperLeft, c.lines);
        EXPECT_NEAR(hand.visible.x * 50, 2, 0.01);
        EXPECT_NEAR(hand.visible.height * 30, 20, 0.01);
    }
}

TEST(Atlas, SeveralPages) {
    std::string asked;
    Atlas atlas = readAtlas(
        "a.png\nsize:8,8\npma:true\nx\nbounds:0,0,8,8\n\nb.png\nsize: 8,8\ny\nxy: 0,0\nsize: 8,8\nempty\n"
        "\nc.png\nformat: RGBA8888\nempty\n",
        [&](const std::string& name, Alpha alpha) {
            // A page with pma:true is asked for as Multiplied. b.png has neither pma nor format
            // and gets a value that is neither of the two named here; c.png has a format but no
            // pma and is Unknown.
            asked += name + (alpha == Alpha::Multiplied ? "* " : alpha == Alpha::Unknown ? "? " : " ");
            return page(name, alpha);
        });
    EXPECT_EQ(asked, "a.png* b.png c.png? ");
    // The two entries named empty have no area and are left out, which leaves x and y.
    EXPECT_EQ(atlas.size(), 2u);
    EXPECT_NE(atlas.at("x").texture, atlas.at("y").texture);
}

TEST(Skeleton, BonesInheritWhatTheyAreTold) {
    // The parent is turned by 90 degrees, twice as long and mirrored.
    struct Case {
        const char* inherits;
        // The parent's axes are 2 * (0, 1) = (0, 2) and, mirrored, -1 * (-1, 0) = (1, 0); the
        // first case takes them over unchanged. The last three cases use flags that must give the
        // same as onlyTranslation, noRotationOrReflection and noScale.
        Vec2 x, y;  // the child's axes
    };
    for (const Case& c : {Case{"", {0, 2}, {1, 0}}, Case{R"("transform":"onlyTranslation")", {1, 0}, {0, 1}},
                          Case{R"("transform":"noRotationOrReflection")", {1, 0}, {0, 2}},
                          Case{R"("transform":"noScale")", {0, 1}, {1, 0}},
                          Case{R"("inherit":"noScaleOrReflection")", {0, 1}, {-1, 0}},
                          Case{R"("inheritRotation":false,"inheritScale":false)", {1, 0}, {0, 1}},
                          Case{R"("inheritRotation":false)", {1, 0}, {0, 2}},
                          Case{R"("inheritScale":false)", {0, 1}, {1, 0}}}) {
        std::string child = std::string(R"({"name":"child","parent":"root","x":10,"y":1)") +
                            (*c.inherits ? "," : "") + c.inherits + "}";
        Figure figure(R"({"bones":[{"name":"root","x":5,"rotation":90,"scaleX":2,"scaleY":-1},)" + child +
                      "]}");
        Vec2 place = figure.at(0, 1, {0, 0});
        // The place is the same under all these rules: 5 + 1 * 1 across and 10 * 2 upwards.
        expectNear(place, {6, 20}, child);
        expectNear(figure.at(0, 1, {1, 0}) - place, c.x, child);
        expectNear(figure.at(0, 1, {0, 1}) - place, c.y, child);
    }
}

TEST(Skeleton, TracksInBothSpellings) {
    struct Case {
        const char* track;
        float time;
        // In the first case x is halfway from 10 to 20 and y halfway from 0 to 4, which moves the
        // point from 1, 0 to 16, 2. A key without a time stands at 0.
        Vec2 expected;  // of the point (1, 0) of the bone
    };
    // The curve [0.5,0,1,0.5] is given in shares of the 2 seconds and of the change in value: 0.5
    // * 2 = 1 second at 10, then 2 seconds at 15, as the longer spellings say outright. At half
    // the time it has covered 0.16 of the way, hence 10 + 1.6 + 1 = 12.6, and for the rotation
    // 0.16 * 90 = 14.4 degrees.
    const Case cases[] = {
        // Straight, jumping, before the first key and after the last.
        {R"("translate":[{"x":10},{"time":2,"x":20,"y":4}])", 1, {16, 2}},
        {R"("translate":[{"x":10,"curve":"stepped"},{"time":2,"x":20}])", 1.9f, {11, 0}},
        {R"("translate":[{"time":1,"x":10},{"time":2,"x":20}])", 0.5f, {1, 0}},
        {R"("translate":[{"time":1,"x":10},{"time":2,"x":20}])", 5, {21, 0}},
        {R"("translatey":[{"value":2},{"time":2,"value":4}])", 1, {1, 3}},
        {R"("scale":[{"x":3},{"time":1}])", 0, {3, 0}},
        {R"("scalex":[{"value":3},{"time":1}])", 0, {3, 0}},
        {R"("shear":[{"x":90}])", 0, {0, 1}},
        // A curve that starts slowly, drawn in a square, written out, and in times and values.
        {R"("translate":[{"x":10,"curve":[0.5,0,1,0.5]},{"time":2,"x":20}])", 1, {12.6f, 0}},
        {R"("translate":[{"x":10,"curve":0.5,"c3":1,"c4":0.5},{"time":2,"x":20}])", 1, {12.6f, 0}},
        {R"("translate":[{"x":10,"curve":[1,10,2,15,1,0,2,0]},{"time":2,"x":20}])", 1, {12.6f, 0}},
        {R"("translatex":[{"value":10,"curve":[1,10,2,15]},{"time":2,"value":20}])", 1, {12.6f, 0}},
        // Earlier exports turn the shorter way.
        {R"("rotate":[{"angle":170},{"time":2,"angle":-170}])", 1, {-1, 0}},
        {R"("rotate":[{"value":170},{"time":2,"value":-170}])", 1, {1, 0}},
        {R"("rotate":[{"angle":0,"curve":[0.5,0,1,0.5]},{"time":2,"angle":90}])", 1, {0.9686f, 0.2487f}},
        {R"("rotate":[{"value":0,"curve":[1,0,2,45]},{"time":2,"value":90}])", 1, {0.9686f, 0.2487f}},
    };
    for (const Case& c : cases) {
        Figure figure(R"({"bones":[{"name":"a"}],"animations":{"move":{"bones":{"a":{)" +
                      std::string(c.track) + "}}}}}");
        expectNear(figure.at(c.time), c.expected, c.track);
        EXPECT_TRUE(figure.problems.empty()) << c.track;
    }
}

TEST(Skeleton, LimbsReachForTheirTargets) {
    // A thigh of 30 and a shin of 40, with a foot on it; the hip stands at 100, 0.
    struct Case {
        const char* thigh;
        const char* target;
        const char* rule;
        // With the target 50 away, the lengths 30 and 40 put the knee (900 + 2500 - 1600) / 100 =
        // 18 along the way and 24 beside it, on the side that bendPositive chooses.
        Vec2 knee;
        // Stretching makes 140 / 70 = 2 times the length of both bones. With a softness of 20 and
        // a target at the full reach of 70, the foot gets to 65. A mix of a third turns the thigh
        // by 30 of the 90 degrees.
        Vec2 foot;
    };
    const Case cases[] = {
        {"", R"("x":150)", R"("bones":["thigh","shin"])", {118, -24}, {150, 0}},
        {"", R"("x":150)", R"("bones":["thigh","shin"],"bendPositive":false)", {118, 24}, {150, 0}},
        {R"(,"scaleY":-1)", R"("x":150)", R"("bones":["thigh","shin"])", {118, -24}, {150, 0}},
        {R"(,"scaleX":2,"scaleY":2)", R"("x":200)", R"("bones":["thigh","shin"])", {136, -48}, {200, 0}},
        {R"(,"scaleY":2)", R"("x":100,"y":10)", R"("bones":["thigh","shin"])", {100, -30}, {100, 10}},
        // Too far: straight, longer where it may be, and a soft limb is late.
        {"", R"("x":100,"y":140)", R"("bones":["thigh","shin"])", {100, 30}, {100, 70}},
        {"", R"("x":100,"y":140)", R"("bones":["thigh","shin"],"stretch":true)", {100, 60}, {100, 140}},
        {"", R"("x":170)", R"("bones":["thigh","shin"],"softness":20)", {127.12f, -12.84f}, {165, 0}},
        {"", R"("x":100,"y":5)", R"("bones":["thigh"])", {100, 30}, {100, 70}},
        {"", R"("x":100,"y":15)", R"("bones":["thigh"],"compress":true)", {100, 15}, {100, 35}},
        {"", R"("x":100,"y":5)", R"("bones":["thigh"],"mix":0.33333)", {125.98f, 15}, {160.62f, 35}},
    };
    for (const Case& c : cases) {
        std::string json = R"({"bones":[{"name":"hip","x":100},{"name":"thigh","parent":"hip","length":30)" +
                           std::string(c.thigh) + R"(},{"name":"shin","parent":"thigh","x":30,"length":40},
            {"name":"foot","parent":"shin","x":40},{"name":"goal",)" +
                           c.target + R"(}],"ik":[{"name":"leg","target":"goal",)" + c.rule + "}]}";
        Figure figure(json);
        // The hip is bone 0, so 2 is the shin, whose origin is the knee, and 3 is the foot.
        expectNear(figure.at(0, 2, {}), c.knee, json);
        expectNear(figure.at(0, 3, {}), c.foot, json);
        EXPECT_TRUE(figure.problems.empty()) << json;
    }
}

TEST(Skeleton, BonesFollowTheirTargets) {
    // The leader stands at 50, 0, turned upwards and twice as large. The follower hangs at 10, 0
    // on a parent that is turned by a half.
    struct Case {
        const char* rule;
        // In the second case the leader turns and doubles the offset of 5 into 10 upwards, and 90
        // - 90 degrees leaves the follower level at twice its size: 52, 10. With local the
        // leader's own values are used within the turned parent, hence the minus signs. With
        // relative they are added: 10 + 50 across and 180 + 90 degrees.
        Vec2 tip;
    };
    const Case cases[] = {
        {R"("order":0)", {50, 2}},
        {R"("x":5,"rotation":-90)", {52, 10}},
        {R"("rotateMix":0,"translateMix":0.5,"scaleMix":0)", {29, 0}},
        {R"("mixRotate":1,"mixX":0,"mixScaleX":0.5)", {10, 1.5f}},
        {R"("local":true)", {-50, -2}},
        {R"("relative":true)", {60, -2}},
    };
    for (const Case& c : cases) {
        Figure figure(
            R"({"bones":[{"name":"parent","rotation":180},{"name":"follower","parent":"parent","x":-10},
            {"name":"tip","parent":"follower","x":1},{"name":"leader","x":50,"rotation":90,"scaleX":2,"scaleY":2}],
            "transform":[{"name":"t","bones":["follower"],"target":"leader",)" +
            std::string(c.rule) + "}]}");
        expectNear(figure.at(0, 2, {}), c.tip, c.rule);
    }
}

TEST(Skeleton, ConstraintsHaveAnOrderAndKeys) {
    // The arm points at the goal only after that has followed the leader.
    Figure figure(R"({"bones":[{"name":"arm"},{"name":"goal","x":10},{"name":"leader","y":10}],
        "ik":[{"name":"a","order":1,"bones":["arm"],"target":"goal"}],
        "transform":[{"name":"a","bones":["goal"],"target":"leader"}],
        "animations":{"x":{"ik":{"a":[{"time":1},{"time":2,"mix":0},{"time":3}]},
            "transform":{"a":[{"time":3},{"time":4,"mixX":0}]}}}})");
    // The latest key of the two tracks sets the length. Both constraints are called a, and their
    // keys are told apart by the kind.
    EXPECT_EQ(figure.data->animations.front().seconds, 4);
    expectNear(figure.at(0), {0, 1}, "before the keys");
    // The mix has fallen to 0.5, so the arm turns by 45 of the 90 degrees.
    expectNear(figure.at(1.5f), {0.707f, 0.707f}, "half let go");
    expectNear(figure.at(2), {1, 0}, "let go");
    // Where mixY is not given, mixX counts for both directions, so halfway the goal is at 5, 5.
    expectNear(figure.at(3.5f), {0.707f, 0.707f}, "the goal on its way back");
}

TEST(Skeleton, ASequenceShowsItsFirstPicture) {
    std::set<std::string> problems;
    auto data = readSkeleton(Value::parse(R"({"bones":[{"name":"a"}],"slots":[{"name":"s","bone":"a"}],
        "skins":{"default":{"s":{"wing":{"sequence":{"count":9,"digits":2}}}}}})"),
                             readAtlas("page.png\nwing01\nbounds:0,0,4,4\n", page), problems);
    // The atlas holds just wing01: the numbering starts at 1, padded to two digits, and the other
    // eight pictures are not missed.
    EXPECT_TRUE(problems.empty());
    EXPECT_EQ(data->skins.front().attachments.size(), 1u);
}

TEST(Skeleton, SlotsChangeTheirOrder) {
    Figure figure(R"({"bones":[{"name":"r"}],"slots":[{"name":"a","bone":"r"},{"name":"b","bone":"r"},
        {"name":"c","bone":"r"},{"name":"d","bone":"r"}],"animations":{"x":{"drawOrder":[
        {"time":1,"offsets":[{"slot":"a","offset":2},{"slot":"d","offset":-3}]},{"time":2}]}}})");
    figure.at(0);
    EXPECT_EQ(figure.pose.order(), (std::vector<int>{0, 1, 2, 3}));
    figure.at(1);
    // a goes from place 0 to 2 and d from 3 to 0; b and c, which the key does not name, fill the
    // free places 1 and 3 in their old order.
    EXPECT_EQ(figure.pose.order(), (std::vector<int>{3, 1, 0, 2}));
    figure.at(2);
    // A key without offsets brings back the order of the set-up.
    EXPECT_EQ(figure.pose.order(), (std::vector<int>{0, 1, 2, 3}));
}

TEST(Skeleton, MeshesBendWithTheirBonesAndChangeShape) {
    // A triangle whose last corner hangs half on each of two bones, and a copy of it.
    const char* skin = R"({"s":{"m":{"type":"mesh","path":"body","uvs":[0,0,1,0,1,1],"triangles":[0,1,2],
        "vertices":[1,0,0,0,1, 1,0,10,0,1, 2,0,10,10,0.5,1,10,10,0.5]},
        "copy":{"type":"linkedmesh","path":"body","parent":"m"}}})";
    // The offset counts single numbers, two for each bone that a corner hangs on, so 2 skips the
    // first corner. Then 4, 0 go to the second corner and 0, 8 to the part of the third that hangs
    // on bone a.
    const char* shape = R"([{},{"time":1,"offset":2,"vertices":[4,0,0,8],"curve":[0,0,1,1]},{"time":2}])";
    for (const std::string& parts :
         {R"("skins":{"default":)" + std::string(skin) +
              R"(},"animations":{"x":{"deform":{"default":{"s":{"m":)" + shape + "}}}}}",
          R"("skins":[{"name":"default","attachments":)" + std::string(skin) +
              R"(}],"animations":{"x":{"attachments":{"default":{"s":{"m":{"deform":)" + shape + "}}}}}}"}) {
        Figure figure(
            R"({"bones":[{"name":"a"},{"name":"b","x":20}],"slots":[{"name":"s","bone":"a","attachment":"m"}],)" +
            parts + "}");
        const SkeletonData::Skin& worn = figure.data->skins.front();
        ASSERT_EQ(worn.attachments.size(), 2u) << parts;
        for (const auto& [key, attachment] : worn.attachments) {
            figure.at(0);
            // Half of 10, 10 from bone a and half of 30, 10 from bone b, which stands at 20.
            expectNear(figure.pose.corners(attachment, 0, 0)[2], {20, 10}, parts);
            figure.at(0.5f);
            expectNear(figure.pose.corners(attachment, 0, 0)[1], {12, 0}, parts);
            // Half the time gives 4 of the 8, and the weight of 0.5 leaves 2 of them: 10 + 2. The
            // same is expected of copy, although the keys name only m.
            expectNear(figure.pose.corners(attachment, 0, 0)[2], {20, 12}, parts);
        }
    }
}

TEST(Skeleton, WhatIsUnknownIsPassedOver) {
    Figure figure(R"({"bones":[{"name":"a"},{"name":"b","parent":"nobody"}],"ik":[{"name":"leg"}],
        "path":[{"name":"rail"}],
        "slots":[{"name":"s","bone":"a","attachment":"body"},{"name":"t","bone":"gone"}],
        "skins":{"default":{"s":{"body":{},"mask":{"type":"clipping"},"box":{"type":"boundingbox"},"lost":{},
            "torn":{"type":"mesh","path":"body","uvs":[0,0,1,0],"triangles":[0,1,2],"vertices":[0,0,1,0]}}}},
        "animations":{"x":{"bones":{"a":{"flipX":[{}],"rotate":[{"time":1},{"time":0.5},{"time":2}]},"z":{}},
            "slots":{"s":{"twoColor":[{}]}},"ik":{"leg":[{}]}}}})");
    // The bounding box is not in this list, as it is passed over without a complaint. The
    // constraint leg appears twice: being broken it is not kept, so its keys find nothing to move.
    EXPECT_EQ(
        figure.problems,
        (std::set<std::string>{"a broken mesh torn", "attachments of the kind clipping",
                               "a broken constraint leg", "constraints of the kind path", "keys in disorder",
                               "movements of an unknown bone z", "movements of the kind flipX",
                               "movements of an unknown constraint leg", "movements of the kind twoColor",
                               "no bone of slot t", "no parent of bone b", "no picture lost"}));
    EXPECT_EQ(figure.data->skins.front().attachments.size(), 1u);
    // The rotate keys at 1, 0.5 and 2 are out of order, and the length still comes from the one at
    // 2.
    EXPECT_EQ(figure.data->animations.front().seconds, 2);

    std::set<std::string> problems;
    // None of these is an object with a list of bones, and the reader has to answer with null.
    for (const char* json : {"", "[]", "{}", "{\"bones\":{}}", "7"})
        EXPECT_FALSE(readSkeleton(Value::parse(json), {}, problems)) << json;
}

TEST(Skeleton, TracksThatAreNoListsHaveNoKeys) {
    Figure figure(R"({"bones":[{"name":"a"}],"slots":[{"name":"s","bone":"a"}],
        "animations":{"x":{"bones":{"a":{"rotate":1}},"slots":{"s":{"attachment":"body","color":true}}}}})");
    // A number, a text and a truth value in the place of lists yield no keys, so nothing gives the
    // animation a length.
    EXPECT_EQ(figure.data->animations.front().seconds, 0);
    expectNear(figure.at(1), {1, 0}, "the set-up pose");
}
