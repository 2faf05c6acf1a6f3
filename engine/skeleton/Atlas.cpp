/*
 * Turns atlas text into named pictures, each with an affine map from places in the picture to
 * places in its texture. The reader keeps at most one page and one region open; lines with a colon
 * fill the region, or the page while it has no region. A region becomes a picture when the next
 * name, a blank line or the end of the text closes it. A page's texture is requested at its first
 * region, so the lines that settle its alpha must stand before that.
 */
#include "engine/skeleton/Atlas.h"

#include <array>
#include <charconv>
#include <optional>
#include <utility>

#include "engine/data/Lines.h"

namespace {

// The affine map that agrees with `map` at the corners of the unit square.
template <class Map>
Transform affine(Map map) {
    // Three probes settle an affine map, so `map` must be affine itself; places away from these
    // corners would otherwise come out wrong.
    Vec2 origin = map(Vec2{0, 0});
    Vec2 x = map(Vec2{1, 0}) - origin;
    Vec2 y = map(Vec2{0, 1}) - origin;
    return {x.x, x.y, y.x, y.y, origin.x, origin.y};
}

using Numbers = std::array<int, 4>;

// Up to four whole numbers between commas; 0 for those that are missing or unreadable.
Numbers readNumbers(std::string_view text) {
    Numbers numbers{};
    for (int& number : numbers) {
        std::string_view word = trimmed(takeUntil(text, ','));
        // A failed conversion leaves the 0 in place, as for an empty word, and digits followed by
        // other text still count: "12px" gives 12.
        std::from_chars(word.data(), word.data() + word.size(), number);
    }
    return numbers;
}

struct Page {
    std::string name;
    Size size;
    Alpha alpha = Alpha::Straight;
    std::shared_ptr<Texture> texture;
    // Set even when no texture came back, so that a page is asked for just once.
    bool loaded = false;
};

// A picture as the file describes it, in pixels. Width and height are those before it was
// turned; `turned` is its rotation in the texture, in degrees against the clock.
struct Region {
    std::string name;
    int x = 0, y = 0, width = 0, height = 0;
    int left = 0, bottom = 0, fullWidth = 0, fullHeight = 0;
    int turned = 0;
};

std::optional<FigurePicture> pictureOf(const Region& region, const Page& page) {
    auto width = static_cast<float>(region.width);
    auto height = static_cast<float>(region.height);
    Size full = {region.fullWidth > 0 ? static_cast<float>(region.fullWidth) : width,
                 region.fullHeight > 0 ? static_cast<float>(region.fullHeight) : height};
    Size texture = page.size;
    // A page that states no size is measured by its texture; without either the region is dropped
    // below.
    if (texture.width <= 0 && page.texture)
        texture = {static_cast<float>(page.texture->width()), static_cast<float>(page.texture->height())};
    if (width <= 0 || height <= 0 || texture.width <= 0 || texture.height <= 0) return std::nullopt;

    Vec2 corner = {static_cast<float>(region.x), static_cast<float>(region.y)};
    Vec2 cutOff = {static_cast<float>(region.left), static_cast<float>(region.bottom)};
    FigurePicture picture;
    picture.texture = page.texture;
    picture.size = full;
    // Parts of the full size: 50 pixels kept after a left margin of 20, out of 100, give x 0.2 and
    // width 0.5.
    picture.visible = {cutOff.x / full.width, cutOff.y / full.height, width / full.width,
                       height / full.height};
    picture.toTexture = affine([&](Vec2 place) {
        // Pixels count down from the region's upper left corner, hence height - own.y. For a 30 by
        // 10 picture the lower left corner lands at (0, 10) unturned, (10, 30) at 90, (30, 0) at
        // 180 and (0, 0) at 270, before the region's corner is added. Other angles are treated as
        // unturned.
        Vec2 own = Vec2{place.x * full.width, place.y * full.height} - cutOff;
        Vec2 pixel = {own.x, height - own.y};
        if (region.turned == 90) pixel = {height - own.y, width - own.x};
        if (region.turned == 180) pixel = {width - own.x, own.y};
        if (region.turned == 270) pixel = {own.y, own.x};
        pixel = pixel + corner;
        return Vec2{pixel.x / texture.width, pixel.y / texture.height};
    });
    return picture;
}

void readPageLine(Page& page, std::string_view key, std::string_view value) {
    if (key == "size") {
        Numbers size = readNumbers(value);
        page.size = {static_cast<float>(size[0]), static_cast<float>(size[1])};
    } else if (key == "pma") {
        page.alpha = value == "true" ? Alpha::Multiplied : Alpha::Straight;
    } else if (key == "format" && page.alpha == Alpha::Straight) {
        // Earlier exports always name their format, and never say what they did to the colours.
        page.alpha = Alpha::Unknown;
    }
}

// Exports of different years spell the same things differently.
void readRegionLine(Region& region, std::string_view key, std::string_view value) {
    Numbers numbers = readNumbers(value);
    if (key == "rotate") {
        region.turned = value == "true" ? 90 : numbers[0];
    } else if (key == "xy") {
        region.x = numbers[0], region.y = numbers[1];
    } else if (key == "size") {
        region.width = numbers[0], region.height = numbers[1];
    } else if (key == "bounds") {
        region.x = numbers[0], region.y = numbers[1], region.width = numbers[2], region.height = numbers[3];
    } else if (key == "offset") {
        region.left = numbers[0], region.bottom = numbers[1];
    } else if (key == "orig") {
        region.fullWidth = numbers[0], region.fullHeight = numbers[1];
    } else if (key == "offsets") {
        region.left = numbers[0], region.bottom = numbers[1], region.fullWidth = numbers[2],
        region.fullHeight = numbers[3];
    }
}

}  // namespace

FigurePicture FigurePicture::from(const Picture& picture) {
    // inTexture works in pixels, so places are scaled up for it; width and height must not be 0,
    // as the parts are divided by them.
    const Rect& held = picture.visible;
    Size size = picture.size;
    return {picture.texture,
            size,
            {held.x / size.width, held.y / size.height, held.width / size.width, held.height / size.height},
            affine([&](Vec2 place) {
                return picture.inTexture({place.x * size.width, place.y * size.height});
            })};
}

Atlas readAtlas(
    std::string_view text,
    const std::function<std::shared_ptr<Texture>(const std::string& name, Alpha alpha)>& loadPage) {
    Atlas atlas;
    std::optional<Page> page;
    std::optional<Region> region;
    auto finishRegion = [&] {
        if (!region) return;
        // Of two pictures with one name the first stays, since try_emplace leaves an existing
        // entry alone.
        if (auto picture = pictureOf(*region, *page))
            atlas.try_emplace(std::move(region->name), std::move(*picture));
        region.reset();
    };

    while (!text.empty()) {
        std::string_view line = trimmed(takeUntil(text, '\n'));
        std::size_t colon = line.find(':');
        if (line.empty()) {
            // The region must be finished first, because it takes its texture and the texture's
            // size from the page.
            finishRegion();
            page.reset();
        } else if (!page) {
            page = Page{std::string(line)};
        } else if (colon == line.npos) {
            finishRegion();
            if (!std::exchange(page->loaded, true)) page->texture = loadPage(page->name, page->alpha);
            region = Region{std::string(line)};
        } else {
            std::string_view key = trimmed(line.substr(0, colon));
            std::string_view value = trimmed(line.substr(colon + 1));
            if (region)
                readRegionLine(*region, key, value);
            else
                readPageLine(*page, key, value);
        }
    }
    finishRegion();
    return atlas;
}
