/*
 * Lays out pictures or moments of animations on one large Brush, puts a name under each and saves
 * the result. Film strips stand in a fixed grid, two animations to a row. Pictures flow from left
 * to right instead, in rows as high as the tallest picture in them, so their layout has to be
 * worked out before the sheet can be made.
 */
#include "tools/artwork/ContactSheet.h"

#include <algorithm>
#include <exception>
#include <iostream>

void writeFilmStrips(const std::string& file,
                     const std::vector<std::pair<std::string, const Skeleton*>>& skeletons) {
    constexpr int MOMENTS = 6, CELL = 200, LABEL = 14;
    constexpr double ZOOM = 0.34;
    std::vector<std::pair<std::string, std::pair<const Skeleton*, std::string>>> strips;
    for (const auto& [name, skeleton] : skeletons)
        for (const std::string& animation : skeleton->animationNames())
            strips.push_back({name + ':' + animation, {skeleton, animation}});
    // Rounded up, so that an odd last strip still gets a row: five strips need three.
    int rows = (static_cast<int>(strips.size()) + 1) / 2;
    Brush sheet(2 * MOMENTS * CELL + 20, rows * (CELL + LABEL));
    sheet.box(0, 0, sheet.width(), sheet.height()).fill(Colour::named("#2c3154"));
    for (std::size_t i = 0; i < strips.size(); ++i) {
        auto& [title, strip] = strips[i];
        double left = i % 2 ? MOMENTS * CELL + 20.0 : 0, top = static_cast<double>(i / 2) * (CELL + LABEL);
        double length = strip.first->length(strip.second);
        for (int moment = 0; moment < MOMENTS; ++moment) {
            // The clip keeps a figure that is larger than its cell out of the neighbouring ones.
            sheet.box(left + moment * CELL + 1, top, CELL - 2, CELL).within([&] {
                sheet.placed(left + (moment + 0.5) * CELL, top + CELL / 2.0, ZOOM, ZOOM, 0, [&] {
                    // Each moment is the middle of one of six equal parts: a length of 1.2 is
                    // shown at 0.1, 0.3 and so on up to 1.1, never at its very start or end.
                    strip.first->draw(sheet, strip.second, length * (moment + 0.5) / MOMENTS);
                });
            });
        }
        Brush::Lettering small;
        small.size = 11, small.outline = 0;
        sheet.letters(title, left + MOMENTS * CELL / 2.0, top + CELL + 7, small);
    }
    sheet.save(file);
}

void writeContactSheet(const std::string& file, const std::vector<Picture>& pictures) {
    constexpr int WIDTH = 1600, GAP = 10, LABEL = 14;
    double tallest = 0;
    for (const Picture& picture : pictures) tallest = std::max<double>(tallest, picture.height);
    double limit = pictures.size() > 30 ? 230 : tallest > 500 ? 420 : 240;
    // Pictures are only ever made smaller. With a limit of 240, one of 400x480 is halved to
    // 200x240.
    auto scaleOf = [&](const Picture& picture) {
        return std::min({1.0, limit / picture.height, (WIDTH - 2.0 * GAP) / picture.width});
    };
    // Runs twice, first to learn the height and then to draw, so both passes agree on every place.
    // A cell is at least 70 wide, to leave room for the name under a narrow picture.
    auto walk = [&](auto visit) {
        double x = GAP, y = GAP, row = 0;
        for (const Picture& picture : pictures) {
            double scale = scaleOf(picture), w = std::max(picture.width * scale, 70.0),
                   h = picture.height * scale;
            if (x + w + GAP > WIDTH) x = GAP, y += row + LABEL + GAP, row = 0;
            visit(picture, x, y, scale);
            x += w + GAP;
            row = std::max(row, h);
        }
        return y + row + LABEL + GAP;
    };
    double height = walk([](const Picture&, double, double, double) {});
    Brush sheet(WIDTH, static_cast<int>(height));
    sheet.box(0, 0, WIDTH, height).fill(Colour::named("#4d5275"));
    walk([&](const Picture& picture, double x, double y, double scale) {
        Brush one(picture.width, picture.height);
        // A recipe that fails is reported, and whatever it had painted by then still goes on the
        // sheet, followed by the other pictures.
        try {
            paint(one, picture.recipe);
        } catch (const std::exception& error) {
            std::cerr << picture.path << ": " << error.what() << '\n';
        }
        sheet.picture(one, x, y, scale);
        std::string name = picture.path.substr(picture.path.rfind('/') + 1);
        // Takes off the ".png" that Catalogue::read puts behind each path; any other path would
        // lose its last four characters.
        name.resize(name.size() - 4);
        Brush::Lettering small;
        small.size = 10, small.outline = 0, small.widest = std::max(70.0, picture.width * scale);
        sheet.letters(name, x + std::max(35.0, picture.width * scale / 2), y + picture.height * scale + 8,
                      small);
    });
    sheet.save(file);
}
