// Draws the older game's pictures, armatures and sounds with the live game's painters: reads
// res/earlier, writes build/earlier-artwork.
#include <algorithm>
#include <iostream>
#include <string>
#include <thread>

#include "SourceRoot.h"
#include "tools/artwork/Effects.h"
#include "tools/artwork/Jobs.h"
#include "tools/artwork/Looks.h"

namespace {

const std::string ROOT = SIXFOLD_ROOT, LIVE = ROOT + "/res/art", OWN = ROOT + "/res/earlier";

Catalogue readCatalogue() {
    Catalogue catalogue;
    catalogue.read(filesEnding(OWN, {".txt"}));
    Looks looks;
    looks.read(LIVE + "/heroes.look");
    catalogue.putInFigures(looks);
    return catalogue;
}

}  // namespace

int main() try {
    const std::vector<std::string> drawings = filesEnding(LIVE, {".art"});
    preparePainters(drawings);
    const std::string painters =
        fingerprintOf(drawings) + fingerprintOf(filesEnding(ROOT + "/tools/artwork", {".cpp", ".h"}));

    Workshop workshop(ROOT + "/build/earlier-artwork");
    for (const std::string& score : filesEnding(OWN, {".score"}))
        addSounds(workshop, painters, readSounds(score));
    addCatalogue(workshop, painters, readCatalogue());
    // An armature is a skeleton whose file has the ending that the older game asks for.
    for (const std::string& list : filesEnding(OWN, {".effects"}))
        for (const Effect& effect : readEffects(list))
            addSkeleton(workshop, painters + effect.text(), effect.path + ".csb",
                        std::bind_front(&Effect::build, effect));
    return workshop.run(static_cast<int>(std::clamp(std::thread::hardware_concurrency(), 1u, 4u))) ? 1 : 0;
} catch (const std::exception& error) {
    std::cerr << "artwork of the older game: " << error.what() << '\n';
    return 1;
}
