// Draws the older game's pictures, armatures and sounds with the live game's painters: reads
// res/earlier, writes build/earlier-artwork.
#include <algorithm>
#include <filesystem>
#include <iostream>
#include <string>
#include <thread>

#include "SourceRoot.h"
#include "tools/artwork/Catalogue.h"
#include "tools/artwork/Effects.h"
#include "tools/artwork/Looks.h"
#include "tools/artwork/Motif.h"
#include "tools/artwork/SheetWriter.h"
#include "tools/artwork/Sound.h"
#include "tools/artwork/Workshop.h"

namespace {

const std::string ROOT = SIXFOLD_ROOT, LIVE = ROOT + "/res/art", OWN = ROOT + "/res/earlier";
const std::string FONTS = "/usr/share/fonts/opentype/noto/";

std::filesystem::path withEnding(std::filesystem::path file, const char* ending) {
    return file.replace_extension(ending);
}

std::string described(const Picture& picture) {
    return picture.path + ' ' + std::to_string(picture.width) + ' ' + std::to_string(picture.height) + ' ' +
           picture.recipe;
}

void addPictures(Workshop& workshop, const std::string& painters) {
    Catalogue catalogue;
    catalogue.read(filesEnding(OWN, {".txt"}));
    Looks looks;
    looks.read(LIVE + "/heroes.look");
    for (Picture picture : catalogue.pictures) {
        picture.recipe = looks.withFigures(picture.recipe);
        workshop.add({picture.path}, painters + described(picture), [picture](const std::string& file) {
            Brush canvas(picture.width, picture.height);
            paint(canvas, picture.recipe);
            canvas.save(file);
        });
    }
    for (Sheet sheet : catalogue.sheets) {
        std::string basis = painters;
        for (Picture& frame : sheet.frames) {
            frame.recipe = looks.withFigures(frame.recipe);
            basis += described(frame);
        }
        workshop.add({sheet.path + ".plist", sheet.path + ".png"}, basis,
                     [sheet](const std::string& file) { writeSheet(sheet, withEnding(file, "")); });
    }
}

// An armature is a skeleton whose file has the ending that the older game asks for.
void addArmatures(Workshop& workshop, const std::string& painters) {
    for (const std::string& list : filesEnding(OWN, {".effects"})) {
        for (const Effect& effect : readEffects(list)) {
            workshop.add({effect.path + ".csb", effect.path + ".atlas", effect.path + ".png"},
                         painters + effect.text(), [effect](const std::string& file) {
                             Skeleton skeleton;
                             effect.build(skeleton);
                             skeleton.write(withEnding(file, ""));
                             std::filesystem::rename(withEnding(file, ".json"), file);
                         });
        }
    }
}

void addSounds(Workshop& workshop, const std::string& painters) {
    for (const std::string& score : filesEnding(OWN, {".score"})) {
        for (const Sound& sound : readSounds(score)) {
            workshop.add({sound.path + ".mp3"}, painters + sound.text(),
                         [sound](const std::string& file) { sound.write(file); });
        }
    }
}

}  // namespace

int main() try {
    setFontFiles(FONTS + "NotoSansCJK-Bold.ttc", FONTS + "NotoSerifCJK-Bold.ttc");
    const std::vector<std::string> drawings = filesEnding(LIVE, {".art"});
    Motifs::load(drawings);
    const std::string painters =
        fingerprintOf(drawings) + fingerprintOf(filesEnding(ROOT + "/tools/artwork", {".cpp", ".h"}));

    Workshop workshop(ROOT + "/build/earlier-artwork");
    addSounds(workshop, painters);
    addPictures(workshop, painters);
    addArmatures(workshop, painters);
    return workshop.run(static_cast<int>(std::clamp(std::thread::hardware_concurrency(), 1u, 4u))) ? 1 : 0;
} catch (const std::exception& error) {
    std::cerr << "artwork of the older game: " << error.what() << '\n';
    return 1;
}
