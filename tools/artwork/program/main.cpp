// Makes the sample game's package: `sixfold-artwork [--jobs N] [--only TEXT] [--sheet]`.
//
// Works in the source tree: draws the artwork from res/art and res/DBConfig into build/artwork, and
// puts the tables beside it.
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

#include "SourceRoot.h"
#include "tools/artwork/ContactSheet.h"
#include "tools/artwork/Effects.h"
#include "tools/artwork/FontFile.h"
#include "tools/artwork/Gallery.h"
#include "tools/artwork/Jobs.h"

namespace fs = std::filesystem;

namespace {

const std::string ROOT = SIXFOLD_ROOT, ART = ROOT + "/res/art", OUT = ROOT + "/build/artwork";

struct Options {
    int jobs;
    std::string only;
    bool contactSheets = false;
};

// As many jobs as the build around us may have.
int defaultJobs() {
    const char* limit = std::getenv("CMAKE_BUILD_PARALLEL_LEVEL");
    int jobs = limit ? std::atoi(limit) : 0;
    return jobs > 0 ? jobs : static_cast<int>(std::max(1u, std::thread::hardware_concurrency()));
}

bool readOptions(int count, char** arguments, Options& options) {
    for (int i = 1; i < count; ++i) {
        std::string option = arguments[i];
        if (option == "--sheet")
            options.contactSheets = true;
        else if (option == "--jobs" && i + 1 < count)
            options.jobs = std::max(1, std::atoi(arguments[++i]));
        else if (option == "--only" && i + 1 < count)
            options.only = arguments[++i];
        else
            return false;
    }
    return true;
}

// Everything that there is to make, as the descriptions and the tables tell it.
struct Artwork {
    Catalogue catalogue;
    Gallery gallery;
    std::vector<Effect> effects = readEffects(ART + "/moving.effects");
    std::vector<Sound> sounds = readSounds(ART + "/sounds.score");

    Artwork() {
        catalogue.read(filesEnding(ART, {".txt"}));
        Looks looks;
        looks.read(ART + "/heroes.look");
        Rules rules;
        rules.read(ART + "/icons.look");
        gallery.read(ROOT + "/res/DBConfig", looks, rules);
        sounds.insert(sounds.end(), gallery.voices.begin(), gallery.voices.end());
        catalogue.pictures.insert(catalogue.pictures.end(), gallery.pictures.begin(), gallery.pictures.end());
        catalogue.putInFigures(looks);
    }
};

// Copies, so that whoever takes the package as the beginning of a game of his own can change them.
void addTables(Workshop& workshop) {
    for (const std::string part : {"res/DBConfig", "res/config", "res/project.manifest"}) {
        // Earlier builds left links here, through which a copy would write into the source tree.
        if (fs::is_symlink(OUT + "/" + part)) fs::remove(OUT + "/" + part);
        const bool isFolder = fs::is_directory(ROOT + "/" + part);
        for (const std::string& file :
             isFolder ? filesEnding(ROOT + "/" + part, {".json"}) : std::vector{ROOT + "/" + part})
            workshop.add({file.substr(ROOT.size() + 1)}, fingerprintOf({file}),
                         [file](const std::string& copy) {
                             fs::copy_file(file, copy, fs::copy_options::overwrite_existing);
                         });
    }
}

// Each job depends on its own description and on the program. Pictures also depend on the
// drawings in *.art, all of them: painters choose some of these by themselves.
void addJobs(Workshop& workshop, const Artwork& artwork) {
    const std::string source = ROOT + "/tools/artwork/";
    addTables(workshop);
    std::string player = fingerprintOf({source + "Sound.cpp", source + "Recipe.cpp"});
    std::vector<std::string> basis = filesEnding(ART, {".art"});
    for (const std::string& file : filesEnding(source, {".cpp", ".h"}))
        if (file.find("/Sound.") == std::string::npos) basis.push_back(file);
    std::string painter = fingerprintOf(basis);

    // Music takes longest, so it goes first.
    addSounds(workshop, player, artwork.sounds);
    workshop.add({"res/common/font/FZCYF.ttf"}, "simplified Chinese",
                 [](const std::string& file) { extractFace(fontFolder + "NotoSansCJK-Bold.ttc", 2, file); });
    addCatalogue(workshop, painter, artwork.catalogue);
    for (const Gallery::Body& body : artwork.gallery.bodies)
        addSkeleton(workshop, painter + body.look, body.path + ".json",
                    std::bind_front(&Gallery::Body::build, body));
    for (const Effect& effect : artwork.effects)
        addSkeleton(workshop, painter + effect.text(), effect.path + ".json",
                    std::bind_front(&Effect::build, effect));
}

// One sheet for each folder of pictures and each kind of effect.
void writeContactSheets(const Artwork& artwork, const std::string& only) {
    std::map<std::string, std::vector<Picture>> kinds;
    for (const Sheet& sheet : artwork.catalogue.sheets) kinds[sheet.path] = sheet.frames;
    for (const Picture& picture : artwork.catalogue.pictures)
        if (picture.path.find("/tw/") == std::string::npos)
            kinds[picture.path.substr(0, picture.path.rfind('/'))].push_back(picture);
    fs::create_directories(OUT + "/sheets");
    for (auto& [kind, pictures] : kinds) {
        if ((kind + "/").find(only) == std::string::npos) continue;
        std::string name = kind;
        std::replace(name.begin(), name.end(), '/', '_');
        writeContactSheet(OUT + "/sheets/" + name + ".png", pictures);
    }

    std::vector<std::unique_ptr<Skeleton>> skeletons;
    std::map<std::string, std::vector<std::pair<std::string, const Skeleton*>>> strips;
    for (const Effect& effect : artwork.effects) {
        fs::path path(effect.path);
        if (effect.path.find(only) == std::string::npos) continue;
        effect.build(*skeletons.emplace_back(std::make_unique<Skeleton>()));
        // Skills have a folder for each file.
        std::string kind = path.parent_path().filename() == path.filename()
                               ? "skill"
                               : path.parent_path().filename().string();
        strips[kind].push_back({path.filename(), skeletons.back().get()});
    }
    for (const auto& [kind, list] : strips) writeFilmStrips(OUT + "/sheets/moving_" + kind + ".png", list);
}

}  // namespace

int main(int argc, char** argv) try {
    Options options{defaultJobs(), {}};
    if (!readOptions(argc, argv, options)) {
        std::cerr << "usage: sixfold-artwork [--jobs N] [--only TEXT] [--sheet]\n";
        return 2;
    }
    preparePainters(filesEnding(ART, {".art"}));
    Artwork artwork;
    Workshop workshop(OUT);
    addJobs(workshop, artwork);
    int failed = workshop.run(options.jobs, options.only);
    if (options.contactSheets) writeContactSheets(artwork, options.only);
    return failed ? 1 : 0;
} catch (const std::exception& error) {
    std::cerr << "artwork: " << error.what() << '\n';
    return 1;
}
