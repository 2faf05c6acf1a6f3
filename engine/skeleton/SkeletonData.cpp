#include "engine/skeleton/SkeletonData.h"

#include <algorithm>
#include <set>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Value.h"
#include "engine/render/BoundedCache.h"
#include "engine/render/Pictures.h"
#include "engine/skeleton/SkeletonReader.h"

namespace {

using Skeletons = BoundedCache<const SkeletonData>;

// Enough for the figures and effects of a battle.
constexpr std::size_t spareBytes = 48 << 20;

// By the paths of both files; null for those that cannot be read. Lives on past the end of
// main: textures must not go after the graphics context.
Skeletons& skeletons() {
    static auto* known = new Skeletons(spareBytes);
    return *known;
}

template <class List>
int placeOf(const List& list, std::string_view name) {
    auto found =
        std::find_if(list.begin(), list.end(), [name](const auto& each) { return each.name == name; });
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

// The folder of a file that was found, without the tree that it lies in. An update holds only the
// files that changed, so an atlas and its textures may lie in different trees.
std::string folderInTree(const std::string& path) {
    std::size_t start = 0;
    for (const std::string& tree : files.folders()) {
        if (path.starts_with(tree + "/")) start = std::max(start, tree.size() + 1);
    }
    return path.substr(start, path.rfind('/') + 1 - start);
}

// A broken file can have any number of problems; the first few tell enough.
std::string listed(const std::set<std::string>& problems) {
    constexpr std::size_t most = 8;
    std::string text;
    std::size_t count = 0;
    for (const std::string& problem : problems) {
        if (count++ == most) return text + " and " + std::to_string(problems.size() - most) + " more";
        text += (text.empty() ? "" : ", ") + problem;
    }
    return text;
}

// A figure weighs what its pictures do, and about as much as its text besides.
Skeletons::Weighed readFiles(std::string_view name, const std::string& path, const std::string& atlasPath) {
    std::optional<std::string> text = readFile(path);
    std::optional<std::string> atlasText = readFile(atlasPath);
    std::string line = "Skeleton " + std::string(name) + ": ";
    if (!text || !atlasText) {
        logLine(line + (text ? "no atlas" : "no such file"));
        return {};
    }
    std::string folder = folderInTree(atlasPath);
    std::size_t bytes = text->size();
    Atlas atlas = readAtlas(*atlasText, [&](const std::string& page, Alpha alpha) {
        std::string file = files.find(folder + page);
        if (file.empty()) logLine(line + "no texture " + page);
        auto texture = file.empty() ? nullptr : textureAt(file, alpha);
        bytes += bytesOf(texture.get());
        return texture;
    });
    std::string reason = "no skeleton";
    std::set<std::string> problems;
    auto data = readSkeleton(Value::parse(*text, &reason), std::move(atlas), problems);
    if (!data) {
        logLine(line + reason);
        return {};
    }
    if (!problems.empty()) logLine(line + "passed over " + listed(problems));
    return {data, bytes};
}

}  // namespace

const SkeletonData::Animation* SkeletonData::findAnimation(std::string_view name) const {
    int place = placeOf(animations, name);
    return place < 0 ? nullptr : &animations[static_cast<std::size_t>(place)];
}

int SkeletonData::findSlot(std::string_view name) const {
    return placeOf(slots, name);
}

std::shared_ptr<const SkeletonData> loadSkeleton(std::string_view skeletonFile, std::string_view atlasFile) {
    std::string path = files.find(skeletonFile);
    std::string atlasPath = files.find(atlasFile);
    std::string key = (path.empty() ? std::string(skeletonFile) : path) + "\n" + atlasPath;
    return skeletons().get(key, [&] { return readFiles(skeletonFile, path, atlasPath); });
}

void trimSkeletons() {
    skeletons().trim();
}

void dropAllSkeletons() {
    skeletons() = Skeletons(spareBytes);
}
