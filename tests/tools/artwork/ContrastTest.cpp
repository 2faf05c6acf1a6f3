#include <gmock/gmock.h>

#include <cmath>
#include <cstdint>
#include <filesystem>
#include <map>

#include "SourceRoot.h"
#include "src/enum/LabelColor.h"
#include "tools/artwork/Brush.h"
#include "tools/artwork/Catalogue.h"

namespace {

// The share of white's light that a colour gives off, as the eye weighs it.
double luminance(int red, int green, int blue) {
    auto light = [](int value) {
        const double share = value / 255.0;
        return share <= 0.04045 ? share / 12.92 : std::pow((share + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * light(red) + 0.7152 * light(green) + 0.0722 * light(blue);
}

// Down the middle of a picture that lies on a grey scene, without its frame.
double brightestInside(const Picture& picture) {
    Brush board(picture.width, picture.height), scene(picture.width, picture.height);
    paint(board, picture.recipe);
    scene.box(0, 0, picture.width, picture.height).fill(Colour::named("#808080"));
    scene.picture(board, 0, 0);
    cairo_surface_flush(scene.surface());
    const unsigned char* pixels = cairo_image_surface_get_data(scene.surface());
    const int stride = cairo_image_surface_get_stride(scene.surface());
    const int frame = std::min(18, picture.height / 3);
    double brightest = 0;
    for (int y = frame; y < picture.height - frame; ++y) {
        const std::uint32_t pixel =
            reinterpret_cast<const std::uint32_t*>(pixels + y * stride)[picture.width / 2];
        brightest = std::max(brightest, luminance(pixel >> 16 & 255, pixel >> 8 & 255, pixel & 255));
    }
    return brightest;
}

}  // namespace

// Red is the darkest of the colours that names and prices take; on black it would reach 4.6.
TEST(Boards, AreDarkEnoughForRedText) {
    Catalogue catalogue;
    catalogue.read({SIXFOLD_ROOT "/res/art/interface.txt", SIXFOLD_ROOT "/res/art/frames.txt"});
    std::multimap<std::string, Picture> pictures;
    auto list = [&](const std::vector<Picture>& more) {
        for (const Picture& each : more) pictures.emplace(std::filesystem::path(each.path).stem(), each);
    };
    list(catalogue.pictures);
    for (const Sheet& sheet : catalogue.sheets) list(sheet.frames);

    const double red = luminance(COLOR_QUALITY_F.r, COLOR_QUALITY_F.g, COLOR_QUALITY_F.b);
    for (const char* name : {"public_twoFrame", "public_oneFrameWide", "public_boardSkill", "public_bag",
                             "public_bagUnder", "public_coinUnder", "public_gongXiHuoDeUnder"}) {
        const auto [first, last] = pictures.equal_range(name);
        EXPECT_TRUE(first != last) << name;
        for (auto board = first; board != last; ++board)
            EXPECT_GT((red + 0.05) / (brightestInside(board->second) + 0.05), 3.6) << name;
    }
}
