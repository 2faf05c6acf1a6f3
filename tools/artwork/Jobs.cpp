/*
 * Turns sounds, fonts, sheets, pictures and skeletons into jobs for a Workshop. Each job names the
 * files it makes, gives a text describing their content, and carries a function that makes them.
 * These functions capture copies, so the lists passed in may be gone when the jobs run.
 * preparePainters sets fonts and motifs shared by all painting, so it belongs before the jobs run.
 */
#include "tools/artwork/Jobs.h"

#include <utility>

#include "tools/artwork/BitmapFont.h"
#include "tools/artwork/Motif.h"
#include "tools/artwork/SheetWriter.h"

namespace {

std::string withoutEnding(const std::string& file) {
    // Cuts at the last dot, "ui/a.b.png" giving "ui/a.b"; without a dot rfind gives npos and the
    // whole text stays.
    return file.substr(0, file.rfind('.'));
}

// Size and recipe are both in the text, so a change to either changes the job's description.
std::string described(const Picture& picture) {
    return picture.path + ' ' + std::to_string(picture.width) + 'x' + std::to_string(picture.height) + ' ' +
           picture.recipe + '\n';
}

}  // namespace

void preparePainters(const std::vector<std::string>& drawings) {
    setFontFiles(fontFolder + "NotoSansCJK-Bold.ttc", fontFolder + "NotoSerifCJK-Bold.ttc");
    Motifs::load(drawings);
}

void addSounds(Workshop& workshop, const std::string& basis, const std::vector<Sound>& sounds) {
    for (const Sound& sound : sounds)
        workshop.add({sound.path + ".mp3"}, basis + sound.text(),
                     [sound](const std::string& file) { sound.write(file); });
}

void addCatalogue(Workshop& workshop, const std::string& basis, const Catalogue& catalogue) {
    for (const auto& [path, words] : catalogue.fonts)
        workshop.add({path + ".fnt", path + ".png"}, basis + words,
                     [text = words](const std::string& file) { writeBitmapFont(text, withoutEnding(file)); });
    for (const Sheet& sheet : catalogue.sheets) {
        std::string description = basis;
        for (const Picture& frame : sheet.frames) description += described(frame);
        workshop.add({sheet.path + ".plist", sheet.path + ".png"}, description,
                     [sheet](const std::string& file) { writeSheet(sheet, withoutEnding(file)); });
    }
    for (const Picture& picture : catalogue.pictures)
        workshop.add({picture.path}, basis + described(picture), [picture](const std::string& file) {
            Brush brush(picture.width, picture.height);
            paint(brush, picture.recipe);
            brush.save(file);
        });
}

// Takes no `basis`: whatever else shapes the skeleton must already be in `description`.
void addSkeleton(Workshop& workshop, const std::string& description, const std::string& file,
                 std::function<void(Skeleton&)> build) {
    const std::string name = withoutEnding(file);
    workshop.add({file, name + ".atlas", name + ".png"}, description,
                 [build = std::move(build)](const std::string& path) {
                     Skeleton skeleton;
                     build(skeleton);
                     skeleton.write(path);
                 });
}
