#include "engine/render/Pictures.h"

#include <malloc.h>

#include <future>
#include <map>
#include <set>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/render/BoundedCache.h"
#include "engine/render/ImageFile.h"
#include "engine/render/Sheet.h"

namespace {

constexpr std::string_view ending = ".png";

// Enough for the town, a battle and the screens between the two.
constexpr std::size_t spareBytes = 48 << 20;

struct LoadedSheet {
    std::shared_ptr<Texture> texture;
    bool complete = false;

    // The sheet holds its texture, and so does the cache of files.
    bool isShown() const { return texture.use_count() > 2; }
};

struct Frame {
    Picture place;  // without the texture
    LoadedSheet* sheet;
};

// The texture of a picture file, or why there is none.
struct Reading {
    std::shared_ptr<Texture> texture;
    std::string problem;
};

struct Cache {
    BoundedCache<Texture> files{spareBytes};  // by full path
    // By name, since finding a file takes a look into every folder of the search path.
    std::unordered_map<std::string, std::string> paths;
    std::vector<std::string> folders;  // the search path that `paths` holds for
    std::unordered_map<std::string, Frame> frames;
    std::map<std::string, LoadedSheet, std::less<>> sheets;
    std::set<std::string, std::less<>> missing;
    std::map<std::string, std::future<Reading>> expected;  // by full path
};

// Lives on past the end of main: textures must not go after the graphics context.
Cache& cache() {
    static Cache* instance = new Cache;
    return *instance;
}

std::string withEnding(std::string_view name) {
    std::string result(name);
    if (!name.ends_with(ending)) result += ending;
    return result;
}

// The texture of a sheet has a list beside it, which may tell.
Alpha alphaByList(const std::string& path) {
    std::string_view base = path;
    for (std::string_view each : {".pvr.ccz", ".png"})
        if (base.ends_with(each)) base.remove_suffix(each.size());
    std::optional<std::string> list = readFile(std::string(base) + ".plist");
    return list ? sheetAlpha(*list) : Alpha::Straight;
}

Reading readTexture(const std::string& path, Alpha alpha) {
    Reading result{nullptr, "cannot be read"};
    if (alpha == Alpha::Straight) alpha = alphaByList(path);
    std::optional<std::string> bytes = readFile(path);
    Image image = bytes ? decodeImage(*bytes, &result.problem, alpha) : Image{};
    if (!image.empty()) result.texture = Texture::create(std::move(image));
    return result;
}

// Null when the file cannot be read.
std::shared_ptr<Texture> loadTexture(const std::string& path, Alpha alpha) {
    auto expected = cache().expected.extract(path);
    Reading result =
        expected && alpha == Alpha::Straight ? expected.mapped().get() : readTexture(path, alpha);
    if (!result.texture) logLine("Picture " + path + ": " + result.problem);
    return result.texture;
}

// The path of a picture file, by its name with the usual ending or as it stands.
std::string findFile(std::string_view name) {
    std::string path = files.find(withEnding(name));
    return path.empty() ? files.find(name) : path;
}

Picture whole(std::shared_ptr<Texture> texture) {
    if (!texture) return {};
    Size size{float(texture->width()), float(texture->height())};
    return {std::move(texture), size, {0, 0, size.width, size.height}, {}, false};
}

Picture findPictureFile(std::string_view name) {
    Cache& known = cache();
    if (known.folders != files.folders()) {
        known.paths.clear();
        known.folders = files.folders();
    }
    auto [entry, isNew] = known.paths.try_emplace(std::string(name));
    std::string& path = entry->second;
    if (isNew) path = findFile(name);
    if (path.empty()) return {};
    std::shared_ptr<Texture> texture = textureAt(path);
    // The log has told already what is wrong with the file.
    if (!texture) known.missing.emplace(name);
    return whole(std::move(texture));
}

std::shared_ptr<Texture> sheetTexture(const std::string& base) {
    std::string path = files.find(base + ".pvr.ccz");
    if (path.empty()) path = files.find(base + ".png");
    return path.empty() ? nullptr : textureAt(path);
}

bool liesWithin(const Picture& frame, const Texture& texture) {
    Size kept{frame.visible.width, frame.visible.height};
    if (frame.rotated) std::swap(kept.width, kept.height);
    return frame.corner.x + kept.width <= texture.width() && frame.corner.y + kept.height <= texture.height();
}

}  // namespace

std::shared_ptr<Texture> textureAt(const std::string& path, Alpha alpha) {
    return cache().files.get(path, [&] {
        std::shared_ptr<Texture> texture = loadTexture(path, alpha);
        return BoundedCache<Texture>::Weighed{texture, bytesOf(texture.get())};
    });
}

std::size_t bytesOf(const Texture* texture) {
    return texture ? std::size_t{4} * texture->width() * texture->height() : 0;
}

Picture findFrame(std::string_view name) {
    const auto& frames = cache().frames;
    auto found = frames.find(withEnding(name));
    if (found == frames.end()) return {};
    Picture picture = found->second.place;
    picture.texture = found->second.sheet->texture;
    return picture;
}

Picture findPicture(std::string_view name, bool preferSheet) {
    Picture picture = preferSheet ? findFrame(name) : findPictureFile(name);
    if (!picture) picture = preferSheet ? findPictureFile(name) : findFrame(name);
    if (!picture && cache().missing.emplace(name).second) logLine("No picture " + std::string(name));
    return picture;
}

void expectPictures(std::initializer_list<std::string_view> names) {
    Cache& known = cache();
    for (std::string_view name : names) {
        std::string path = findFile(name);
        if (path.empty() || known.files.contains(path) || known.expected.contains(path)) continue;
        known.expected[path] = std::async(std::launch::async, readTexture, path, Alpha::Straight);
    }
}

std::shared_ptr<Texture> loadSheet(std::string_view path) {
    Cache& known = cache();
    std::string base(path);
    LoadedSheet& sheet = known.sheets[base];
    if (sheet.complete) return sheet.texture;

    SheetFrames frames = parseSheet(files.read(base + ".plist").value_or(""));
    if (!sheet.texture && !frames.empty()) sheet.texture = sheetTexture(base);
    if (!sheet.texture) {
        logLine("Sheet " + base + (frames.empty() ? ": no frames" : ": no texture"));
        return nullptr;
    }
    int outside = 0;
    for (const auto& [name, frame] : frames) {
        if (liesWithin(frame, *sheet.texture))
            known.frames.try_emplace(withEnding(name), Frame{frame, &sheet});
        else
            ++outside;
    }
    if (outside) logLine("Sheet " + base + ": frames outside the texture: " + std::to_string(outside));
    sheet.complete = true;
    return sheet.texture;
}

void trimPictures() {
    if (!cache().files.trim()) return;
#ifdef __GLIBC__
    // Pictures come in all sizes, so the holes that they leave in the heap are seldom filled again.
    malloc_trim(0);
#endif
}

void dropUnusedSheets() {
    Cache& known = cache();
    std::erase_if(known.frames, [](const auto& entry) { return !entry.second.sheet->isShown(); });
    std::erase_if(known.sheets, [](const auto& entry) { return !entry.second.isShown(); });
}

void dropUnusedPictures() {
    Cache& known = cache();
    known.paths.clear();
    known.missing.clear();
    known.expected.clear();
    dropUnusedSheets();
    known.files.dropUnused();
}

void dropPicture(std::string_view name) {
    cache().files.drop(findFile(name));
}

void dropFrame(std::string_view name) {
    // Loading its sheet again brings the frame back.
    if (auto frame = cache().frames.extract(withEnding(name))) frame.mapped().sheet->complete = false;
}

void dropAllPictures() {
    cache() = {};
}
