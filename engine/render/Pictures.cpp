#include "engine/render/Pictures.h"

#include <future>
#include <map>
#include <set>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/render/ImageFile.h"
#include "engine/render/Sheet.h"

namespace {

constexpr std::string_view ending = ".png";

using Names = std::unordered_map<std::string, Picture>;

struct LoadedSheet {
    std::weak_ptr<Texture> texture;
    bool complete = false;
};

// The texture of a picture file, or why there is none.
struct Reading {
    std::shared_ptr<Texture> texture;
    std::string problem;
};

struct Cache {
    std::map<std::string, std::shared_ptr<Texture>> files;  // by full path
    Names names;                       // finding a file takes a look into every folder of the search path
    std::vector<std::string> folders;  // the search path that `names` holds for
    Names frames;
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

Reading readTexture(const std::string& path, Alpha alpha) {
    Reading result{nullptr, "cannot be read"};
    std::optional<std::string> bytes = readFile(path);
    Image image = bytes ? decodeImage(*bytes, &result.problem, alpha) : Image{};
    if (!image.empty()) result.texture = Texture::create(std::move(image));
    return result;
}

// Null when the file cannot be read.
std::shared_ptr<Texture> loadTexture(const std::string& path, Alpha alpha = Alpha::Straight) {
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
        known.names.clear();
        known.folders = files.folders();
    }
    std::string key(name);
    if (auto found = known.names.find(key); found != known.names.end()) return found->second;

    std::string path = findFile(name);
    if (path.empty()) return known.names[std::move(key)] = {};
    std::shared_ptr<Texture> texture = textureAt(path);
    if (!texture) known.missing.emplace(name);
    return known.names[std::move(key)] = whole(std::move(texture));
}

}  // namespace

std::shared_ptr<Texture> textureAt(const std::string& path, Alpha alpha) {
    auto [entry, isNew] = cache().files.try_emplace(path);
    // A broken file stays in the cache as a null pointer, so that it is read only once.
    if (isNew) entry->second = loadTexture(path, alpha);
    return entry->second;
}

Picture findFrame(std::string_view name) {
    const Names& frames = cache().frames;
    auto found = frames.find(withEnding(name));
    return found == frames.end() ? Picture{} : found->second;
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
    std::shared_ptr<Texture> texture = sheet.texture.lock();
    if (texture && sheet.complete) return texture;

    SheetFrames frames = parseSheet(files.read(base + ".plist").value_or(""));
    if (!texture && !frames.empty()) {
        std::string file = files.find(base + ".pvr.ccz");
        if (file.empty()) file = files.find(base + ".png");
        if (!file.empty()) texture = loadTexture(file);
    }
    if (!texture) {
        logLine("Sheet " + base + (frames.empty() ? ": no frames" : ": no texture"));
        return nullptr;
    }
    int outside = 0;
    for (auto& [name, frame] : frames) {
        Size kept = frame.rotated ? Size{frame.visible.height, frame.visible.width}
                                  : Size{frame.visible.width, frame.visible.height};
        if (frame.corner.x + kept.width > texture->width() ||
            frame.corner.y + kept.height > texture->height()) {
            ++outside;
            continue;
        }
        frame.texture = texture;
        known.frames.try_emplace(withEnding(name), std::move(frame));
    }
    if (outside) logLine("Sheet " + base + ": frames outside the texture: " + std::to_string(outside));
    sheet = {texture, true};
    return texture;
}

void dropUnusedPictures() {
    Cache& known = cache();
    known.names.clear();
    known.missing.clear();
    known.expected.clear();
    std::unordered_map<const Texture*, long> held;  // by this cache
    for (const auto& [path, texture] : known.files) ++held[texture.get()];
    for (const auto& [name, frame] : known.frames) ++held[frame.texture.get()];
    auto unused = [&](const std::shared_ptr<Texture>& texture) {
        return texture.use_count() <= held[texture.get()];
    };
    std::erase_if(known.files, [&](const auto& entry) { return unused(entry.second); });
    std::erase_if(known.frames, [&](const auto& entry) { return unused(entry.second.texture); });
}

void dropPicture(std::string_view name) {
    cache().names.clear();
    cache().files.erase(findFile(name));
}

void dropFrame(std::string_view name) {
    Cache& known = cache();
    auto frame = known.frames.extract(withEnding(name));
    if (!frame) return;
    // Loading its sheet again brings the frame back.
    for (auto& [path, sheet] : known.sheets)
        if (sheet.texture.lock() == frame.mapped().texture) sheet.complete = false;
}

void dropAllPictures() {
    cache() = {};
}
