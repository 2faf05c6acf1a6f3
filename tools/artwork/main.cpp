// Draws the game's artwork: `sixfold-artwork [--jobs N] [--only TEXT] [--sheet]`.
//
// Works in the source tree: reads res/art and res/DBConfig, writes build/artwork.
// --only redraws what has TEXT in its path; --sheet also writes contact sheets, one for
// each folder, into build/artwork/sheets.
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <map>
#include <memory>
#include <string>
#include <thread>

#include "BitmapFont.h"
#include "Catalogue.h"
#include "Effects.h"
#include "Figure.h"
#include "FontFile.h"
#include "Gallery.h"
#include "Motif.h"
#include "SheetWriter.h"
#include "Sound.h"
#include "Workshop.h"

namespace {

const std::string FONTS = "/usr/share/fonts/opentype/noto/";

// The build's own limit comes first. A text that is no number reads as 0 and falls back to the
// processor count, which may itself be given as 0 when unknown, hence the 1.
int defaultJobs() {
    const char* limit = std::getenv("CMAKE_BUILD_PARALLEL_LEVEL");
    int jobs = limit ? std::atoi(limit) : 0;
    return jobs > 0 ? jobs : static_cast<int>(std::max(1u, std::thread::hardware_concurrency()));
}

// Each animation of a skeleton at six moments of its life.
void writeFilmStrip(const std::string& file, const std::vector<std::pair<std::string, Skeleton*>>& skeletons,
                    double zoom) {
    constexpr int MOMENTS = 6, CELL = 200, LABEL = 14;
    std::vector<std::pair<std::string, std::pair<Skeleton*, std::string>>> strips;
    for (const auto& [name, skeleton] : skeletons)
        for (const std::string& animation : skeleton->animationNames())
            strips.push_back({name + ':' + animation, {skeleton, animation}});
    // Two strips share a row, and an odd one out gets a row to itself: 5 strips need 3 rows.
    int rows = (static_cast<int>(strips.size()) + 1) / 2;
    Brush sheet(2 * MOMENTS * CELL + 20, rows * (CELL + LABEL));
    sheet.box(0, 0, sheet.width(), sheet.height()).fill(Colour::named("#2c3154"));
    for (std::size_t i = 0; i < strips.size(); ++i) {
        auto& [title, strip] = strips[i];
        // Even strips go left, odd ones right, behind a gap of 20. Strip 3 begins at 1220 across
        // and, in the second row, 214 down.
        double left = i % 2 ? MOMENTS * CELL + 20.0 : 0, top = static_cast<double>(i / 2) * (CELL + LABEL);
        double length = strip.first->length(strip.second);
        for (int moment = 0; moment < MOMENTS; ++moment) {
            sheet.box(left + moment * CELL + 1, top, CELL - 2, CELL).within([&] {
                sheet.placed(left + (moment + 0.5) * CELL, top + CELL / 2.0, zoom, zoom, 0, [&] {
                    // Each moment is the middle of one sixth of the animation: for a length of 1.2
                    // these are 0.1, 0.3 and so on to 1.1, so the very first and last instants are
                    // not shown.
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

// All pictures of one kind side by side, each with its name, on a ground that shows
// what is see-through.
void writeContactSheet(const std::string& file, const std::vector<Picture>& pictures) {
    constexpr int WIDTH = 1600, GAP = 10, LABEL = 14;
    double tallest = 0;
    for (const Picture& picture : pictures) tallest = std::max<double>(tallest, picture.height);
    // Many pictures get a low limit whatever their size; with 30 or fewer, one that is taller than
    // 500 raises the limit to 420 for the whole sheet.
    double limit = pictures.size() > 30 ? 230 : tallest > 500 ? 420 : 240;
    auto scaleOf = [&](const Picture& picture) {
        // Pictures are made smaller but never larger. At a limit of 420, one of 800 by 1000 gets
        // the scale 0.42 and becomes 336 by 420. The last term keeps a very wide one within the
        // sheet's margins.
        return std::min({1.0, limit / picture.height, (WIDTH - 2.0 * GAP) / picture.width});
    };
    // Lays the pictures out in rows and gives the height they need. It runs twice, first with a
    // visitor that does nothing, to learn the sheet's size, then to draw; sharing the code keeps
    // both layouts the same.
    auto walk = [&](auto visit) {
        double x = GAP, y = GAP, row = 0;
        for (const Picture& picture : pictures) {
            // A narrow picture still takes 70 across, so that its name has room.
            double scale = scaleOf(picture), w = std::max(picture.width * scale, 70.0),
                   h = picture.height * scale;
            // A new row begins below the tallest picture of the last one, with its label and a gap
            // between them.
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
        // A picture that fails is reported and does not cost the rest of the sheet; whatever was
        // painted before the failure is still placed.
        try {
            paint(one, picture.recipe);
        } catch (const std::exception& error) {
            std::cerr << picture.path << ": " << error.what() << '\n';
        }
        sheet.picture(one, x, y, scale);
        std::string name = picture.path.substr(picture.path.rfind('/') + 1);
        // Cuts an ending of four characters, such as ".png", so a name must have at least that
        // many.
        name.resize(name.size() - 4);
        Brush::Lettering small;
        small.size = 10, small.outline = 0, small.widest = std::max(70.0, picture.width * scale);
        // The name goes to the middle of the picture's place; 35 is half of the least width of 70
        // that the layout gives.
        sheet.letters(name, x + std::max(35.0, picture.width * scale / 2), y + picture.height * scale + 8,
                      small);
    });
    std::filesystem::create_directories(std::filesystem::path(file).parent_path());
    sheet.save(file);
}

}  // namespace

int main(int argc, char** argv) try {
    std::string root = SIXFOLD_ROOT, only;
    int jobs = defaultJobs();
    bool contactSheets = false;
    for (int i = 1; i < argc; ++i) {
        std::string option = argv[i];
        if (option == "--sheet") {
            contactSheets = true;
        } else if ((option == "--jobs" || option == "--only") && i + 1 < argc) {
            // Stepping on here keeps the loop from reading the value as an option. An option that
            // is last and lacks its value ends in the usage text instead.
            std::string value = argv[++i];
            // Zero, a negative number or a word would leave no thread to work, so the least is 1.
            option == "--jobs" ? void(jobs = std::max(1, std::atoi(value.c_str()))) : void(only = value);
        } else {
            std::cerr << "usage: sixfold-artwork [--jobs N] [--only TEXT] [--sheet]\n";
            return 2;
        }
    }

    std::string art = root + "/res/art", out = root + "/build/artwork";
    setFontFiles(FONTS + "NotoSansCJK-Bold.ttc", FONTS + "NotoSerifCJK-Bold.ttc");
    Motifs::load(art);
    Catalogue catalogue;
    std::vector<std::string> lists;
    for (const auto& entry : std::filesystem::directory_iterator(art))
        if (entry.path().extension() == ".txt") lists.push_back(entry.path());
    // The folder is listed in no fixed order, so the lists are sorted to be read in the same order
    // on each run.
    std::sort(lists.begin(), lists.end());
    catalogue.read(lists);

    Looks looks;
    looks.read(art + "/heroes.look");
    Rules rules;
    rules.read(art + "/icons.look");
    Gallery gallery;
    gallery.read(root + "/res/DBConfig", looks, rules);
    // From here on the gallery's pictures are treated like those from the lists, so this must come
    // before the figures are put in and the jobs added.
    catalogue.pictures.insert(catalogue.pictures.end(), gallery.pictures.begin(), gallery.pictures.end());

    // The recipes are rewritten before any job is added, because the job's key is made from the
    // final text: a changed look then changes the key of the pictures that use it.
    for (Picture& picture : catalogue.pictures) picture.recipe = looks.withFigures(picture.recipe);
    for (Sheet& sheet : catalogue.sheets)
        for (Picture& frame : sheet.frames) frame.recipe = looks.withFigures(frame.recipe);

    Workshop workshop(out, fingerprintFolder(root + "/tools/artwork", {".cpp", ".h"}));
    workshop.add({"res/common/font/FZCYF.ttf"}, "font",
                 [](const std::string& file) { extractFace(FONTS + "NotoSansCJK-Bold.ttc", 2, file); });
    // Music takes longest, so it goes first.
    std::vector<Sound> sounds = readSounds(art + "/sounds.score");
    sounds.insert(sounds.end(), gallery.voices.begin(), gallery.voices.end());
    // The job keeps a reference to the sound and uses it only in run(), so the vector must not
    // grow or go away before that. The same holds for the sheets, pictures, bodies and effects
    // below.
    for (const Sound& sound : sounds)
        workshop.add({sound.path + ".mp3"}, sound.text(),
                     [&sound](const std::string& file) { sound.write(file); });
    // Figures choose their parts themselves, so they depend on the whole file of parts.
    std::string parts = std::to_string(fingerprintFolder(art, {".art"}));
    // The text that a picture's key is made from: its path, size and recipe, and the drawings it
    // relies on. A recipe with "hero " in it takes in the fingerprint of all parts, others only
    // what Motifs finds mentioned.
    auto recipeText = [&parts](const Picture& picture) {
        return picture.path + ' ' + std::to_string(picture.width) + 'x' + std::to_string(picture.height) +
               ' ' + picture.recipe +
               (picture.recipe.find("hero ") != std::string::npos ? parts
                                                                  : Motifs::mentionedIn(picture.recipe));
    };
    for (const Sheet& sheet : catalogue.sheets) {
        std::string recipe;
        for (const Picture& frame : sheet.frames) recipe += recipeText(frame) + '\n';
        // The first file named is the one that the function gets, here the .plist. Cutting its six
        // last characters leaves the common beginning of both names.
        workshop.add({sheet.path + ".plist", sheet.path + ".png"}, recipe, [&sheet](const std::string& file) {
            writeSheet(sheet, file.substr(0, file.size() - 6));
        });
    }
    for (const Picture& picture : catalogue.pictures)
        workshop.add({picture.path}, recipeText(picture), [&picture](const std::string& file) {
            Brush brush(picture.width, picture.height);
            paint(brush, picture.recipe);
            brush.save(file);
        });
    for (const Gallery::Body& body : gallery.bodies)
        workshop.add({body.path + ".json", body.path + ".atlas", body.path + ".png"}, body.look + parts,
                     [&body](const std::string& file) {
                         Skeleton skeleton;
                         Figure(Step(body.look)).build(skeleton);
                         // Screens of their own call it "play".
                         if (body.path.find("cardActive") != std::string::npos)
                             skeleton.animation("play") = skeleton.animation("stand");
                         // Takes off ".json", five characters, to leave the path that the three
                         // files share.
                         skeleton.write(file.substr(0, file.size() - 5));
                     });
    std::vector<Effect> effects = readEffects(art + "/moving.effects");
    for (const Effect& effect : effects)
        workshop.add({effect.path + ".json", effect.path + ".atlas", effect.path + ".png"},
                     effect.text() + Motifs::mentionedIn(effect.text()), [&effect](const std::string& file) {
                         Skeleton skeleton;
                         effect.build(skeleton);
                         skeleton.write(file.substr(0, file.size() - 5));
                     });
    // The words are captured by a reference of their own name; they belong to the catalogue, which
    // outlives the run.
    for (const auto& [path, words] : catalogue.fonts)
        workshop.add({path + ".fnt", path + ".png"}, words, [&text = words](const std::string& file) {
            writeBitmapFont(text, file.substr(0, file.size() - 4));
        });
    // Failed jobs are only counted here, so the contact sheets are still written and the failure
    // shows in the exit code.
    int failed = workshop.run(jobs, only);

    if (contactSheets) {
        std::map<std::string, std::vector<Picture>> kinds;
        for (const Sheet& sheet : catalogue.sheets) kinds[sheet.path] = sheet.frames;
        for (const Picture& picture : catalogue.pictures)
            if (picture.path.find("/tw/") == std::string::npos)
                kinds[picture.path.substr(0, picture.path.rfind('/'))].push_back(picture);
        for (auto& [kind, pictures] : kinds) {
            std::string name = kind;
            // The added slash lets a TEXT that ends in one match a whole folder name: "icon/"
            // finds "res/icon" but not "res/icons".
            if (!only.empty() && (name + "/").find(only) == std::string::npos) continue;
            // Turns the path into a single file name, so that the sheets lie side by side:
            // "res/icon" becomes "res_icon.png".
            std::replace(name.begin(), name.end(), '/', '_');
            writeContactSheet(out + "/sheets/" + name + ".png", pictures);
        }
    }
    if (contactSheets && only.empty()) {
        std::map<std::string, std::vector<std::pair<std::string, Skeleton*>>> kinds;
        // Owns the skeletons while the map holds plain pointers to them. Since each is allocated
        // by itself, the pointers stay good when this vector grows.
        std::vector<std::unique_ptr<Skeleton>> kept;
        for (const Effect& effect : effects) {
            effect.build(*kept.emplace_back(std::make_unique<Skeleton>()));
            std::size_t slash = effect.path.rfind('/');
            // "/effect/" has 8 characters, so this is where the folder behind it begins:
            // "res/effect/skill/a" gives the kind "skill". The path must contain that part.
            std::size_t kind = effect.path.find("/effect/") + 8;
            kinds[effect.path.substr(kind, effect.path.find('/', kind) - kind)].push_back(
                {effect.path.substr(slash + 1), kept.back().get()});
        }
        for (const auto& [kind, skeletons] : kinds)
            writeFilmStrip(out + "/sheets/moving_" + kind + ".png", skeletons, 0.34);
    }
    return failed ? 1 : 0;
} catch (const std::exception& error) {
    std::cerr << "artwork: " << error.what() << '\n';
    return 1;
}
