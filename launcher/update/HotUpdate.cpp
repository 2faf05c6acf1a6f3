/*
 * Brings a tree of data files in line with a server's manifest, in steps driven by replies and a
 * timer. takeManifest() checks the list and fills unknown_, compare() sorts that queue into files
 * that are here, downloaded or missing, fetch() and takeFile() work off missing_, and install()
 * and place() move the downloads over. The listener hears of progress and then of one outcome.
 * Comparing and placing are cut into slices of about 20 ms, so that frames go on. An object serves
 * one attempt, as its counters and failed_ are not set back.
 */
#include "launcher/update/HotUpdate.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <ranges>

#include "engine/data/Clock.h"
#include "engine/data/Digest.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/net/Url.h"
#include "src/common/TimeLiteA3.h"

namespace {

constexpr char manifestName[] = "res/project.manifest";
// Beside the installed files: the version of the package that they were laid over.
constexpr char laidOverName[] = "laid-over";
constexpr int fetchedAtOnce = 4;
constexpr double workSeconds = 0.02;  // of a frame
constexpr std::size_t largestFile = 64 << 20;
constexpr std::size_t longestRefusal = 64 << 10;

// Moves a file, making the folders that it needs.
bool move(const std::string& from, const std::string& to) {
    std::error_code problem;
    std::filesystem::create_directories(std::filesystem::path(to).parent_path(), problem);
    std::filesystem::rename(from, to, problem);
    if (problem) logLine("The update's file " + to + " cannot take its place: " + problem.message());
    return !problem;
}

// A file that cannot be opened gives the digest of no bytes, so the callers look at its size or
// presence first.
std::string digestOf(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::vector<char> piece(1 << 16);
    Sha256 sum;
    // A short last read sets the fail state, yet gcount() still counts its bytes; the read after
    // it yields 0 and ends the loop.
    while (file.read(piece.data(), static_cast<std::streamsize>(piece.size())), file.gcount() > 0)
        sum.add({piece.data(), static_cast<std::size_t>(file.gcount())});
    return sum.digest();
}

// The version in the package's own manifest, whether or not an update hides it.
std::string packageVersion(const std::string& installed) {
    for (const std::filesystem::path tree : files.folders()) {
        std::error_code problem;
        // Passes over relative folders and the installed tree itself, whose manifest would name
        // the update's version. The first manifest found in the others decides; without one the
        // version is empty.
        if (tree.is_relative() || std::filesystem::equivalent(tree, installed, problem)) continue;
        if (auto manifest = readFile(tree / manifestName)) return Value::parse(*manifest)["version"].text();
    }
    return {};
}

}  // namespace

HotUpdate::HotUpdate(std::string folder, std::string address, std::function<void(Event, double)> listener)
    : folder_(std::move(folder)), address_(std::move(address)), listener_(std::move(listener)) {
    // A large file over a slow line takes its time, and another try would begin it anew.
    constexpr double day = 24 * 60 * 60;
    http_.setTimeLimits(10, day, longestSilence);
}

HotUpdate::~HotUpdate() {
    // A waiting call of compare() or place() holds this object's address and must not run once it
    // is gone.
    later_.kill();
}

// Where a download of the same name exists, it stays and the installed copy goes with the tree.
// Nothing is verified here; compare() goes by the digests in the next update.
void HotUpdate::dismantle(const std::string& folder) {
    std::filesystem::path from = installed(folder);
    std::error_code problem;
    // The manifest goes first: without it nothing passes for a whole update.
    std::filesystem::remove(from / manifestName, problem);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(from, problem)) {
        if (!entry.is_regular_file(problem)) continue;
        std::string path = entry.path().lexically_relative(from).string();
        std::string kept = folder + "/downloads/" + path;
        if (!fileExists(kept)) move(entry.path().string(), kept);
    }
    removeFolder(from.string());
}

// Tests for equality, so an older package drops the update just as a newer one does, and so does a
// missing note of the version. An update laid over "10060" goes when the package says "10066". The
// downloads beside it stay.
void HotUpdate::dropIfOutdated(const std::string& folder) {
    std::string tree = installed(folder);
    if (!folderExists(tree) || readFile(tree + "/" + laidOverName) == packageVersion(tree)) return;
    logLine("The package has changed; its update is removed.");
    removeFolder(tree);
}

void HotUpdate::start() {
    if (!files.exists(manifestName)) {
        logLine(std::string("No update: the game's data has no ") + manifestName);
        tell(Event::NoLocalManifest);
        return;
    }
    if (address_.empty()) {
        logLine("No update: the setting \"updates\" names no server");
        tell(Event::ManifestNotLoaded);
        return;
    }
    http_.get(address_ + "/project.manifest", [this](const HttpReply& reply) { takeManifest(reply); });
}

void HotUpdate::takeManifest(const HttpReply& reply) {
    if (!reply.ok()) {
        logLine("The update's manifest cannot be had: " + reply.outcome());
        tell(Event::ManifestNotLoaded);
        return;
    }
    auto refuse = [this](const std::string& fault) {
        logLine("The update's manifest " + fault);
        tell(Event::ManifestNotRead);
    };
    std::string fault;
    Value manifest = reply.json(&fault);
    if (manifest.isAbsent()) return refuse("is no JSON: " + fault);
    listed_ = manifest["files"];
    if (manifest["version"].text().empty()) return refuse("names no \"version\"");
    if (!listed_.isMap()) return refuse("lists no \"files\"");
    unknown_.clear();
    for (const auto& [path, about] : listed_.members()) {
        std::string sum = about["sha256"].text();
        // Digests are compared as text, so capitals in the manifest must go: "9F86" becomes
        // "9f86".
        std::ranges::transform(sum, sum.begin(),
                               [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
        std::int64_t size = about["size"].integer(-1);
        // The path is later appended to the folders of downloads and installed files, so it has to
        // begin with "res/" and equal its own normal form: "res/a/../b" becomes "res/b" and is
        // refused. The manifest may not list itself, because place() writes it last.
        if (!isFileName(path) || !path.starts_with("res/") || path == manifestName ||
            std::filesystem::path(path).lexically_normal().string() != path)
            return refuse("names a file that cannot be: " + path);
        if (size < 0) return refuse("tells no \"size\" of " + path);
        if (sum.size() != 64) return refuse("tells no \"sha256\" of " + path);
        unknown_.push_back({path, static_cast<std::size_t>(size), std::move(sum)});
        all_ += unknown_.back().size;
    }
    manifest_ = reply.body;
    // What lies there as a file may be a folder now.
    removeUnlisted(folder_ + "/downloads");
    compare();
}

bool HotUpdate::isHere(const File& file) const {
    std::string path = files.find(file.path);
    std::error_code problem;
    // The size comes first, since it is cheap and spares reading a file that differs. On an error
    // file_size() gives the largest number there is, which no listed size equals.
    if (path.empty() || std::filesystem::file_size(path, problem) != file.size) return false;
    return digestOf(path) == file.sha256;
}

// The time is looked at between files, so a large one is read to its end even past the limit. A
// file leaves unknown_ when it is judged, so the next call goes on with the one after it.
void HotUpdate::compare() {
    double until = steadySeconds() + workSeconds;
    while (!unknown_.empty() && steadySeconds() < until) {
        File file = std::move(unknown_.front());
        unknown_.pop_front();
        if (isHere(file)) {
            // Counts as done, so that progress starts from what is here: 400 of 1,000 bytes are 40
            // percent before the first download.
            done_ += file.size;
        } else if (fileExists(download(file)) && digestOf(download(file)) == file.sha256) {
            done_ += file.size;
            fetched_.push_back(std::move(file));
        } else {
            missing_.push_back(std::move(file));
        }
    }
    if (!unknown_.empty())
        later_ = TimeLiteA3::delayCall(0, [this] { compare(); });
    else if (missing_.empty())
        install();
    else
        fetch();
}

// A file while it comes in. Never is more than a piece of it in memory.
struct HotUpdate::Download {
    explicit Download(const std::string& path) : onDisk(path) {}

    GrowingFile onDisk;
    Sha256 sum;
    std::size_t size = 0;

    void add(std::string_view piece) {
        size += piece.size();
        sum.add(piece);
        onDisk.add(piece);
    }
};

void HotUpdate::fetch() {
    // takeFile() calls this again as long as nothing has failed, which keeps up to four files
    // under way until missing_ is empty.
    while (underWay_ < fetchedAtOnce && !missing_.empty()) {
        File file = std::move(missing_.front());
        missing_.pop_front();
        ++underWay_;
        auto coming = std::make_shared<Download>(download(file));
        // A file listed with 48,213 bytes may bring 113,749, which leaves room for a refusal
        // longer than the file itself. The limit never exceeds 64 MiB.
        http_.setReplyLimit(std::min(file.size + longestRefusal, largestFile));
        http_.get(
            address_ + "/" + urlPath(file.path),
            [this, file, coming](const HttpReply& reply) { takeFile(file, *coming, reply); },
            [this, coming](std::string_view piece) {
                coming->add(piece);
                done_ += piece.size();
                // done_ can pass all_ when more arrives than the manifest lists; the share then
                // stays at 1. This also avoids a division by 0 when all_ is 0.
                const double share =
                    done_ < all_ ? static_cast<double>(done_) / static_cast<double>(all_) : 1;
                tell(Event::Progress, 100 * share);
            });
    }
}

void HotUpdate::takeFile(const File& file, Download& coming, const HttpReply& reply) {
    --underWay_;
    bool written = coming.onDisk.finish();
    if (!reply.ok()) {
        logLine("The update's file " + file.path + " cannot be had: " + reply.outcome());
        failed_ = true;
    } else if (coming.size != file.size || coming.sum.digest() != file.sha256) {
        logLine("The update's file " + file.path + " did not arrive as the manifest says.");
        failed_ = true;
    } else if (written) {
        fetched_.push_back(file);
    } else {
        failed_ = true;
    }
    // After a failure, what is under way still comes in: the next attempt need not fetch it.
    if (!failed_) fetch();
    // The last one in speaks for all: if one of four fails, the other three come in first, and
    // then FileFailed is told once.
    if (underWay_ > 0) return;
    if (failed_)
        tell(Event::FileFailed);
    else
        install();
}

void HotUpdate::install() {
    // Chosen now, because place() empties fetched_.
    end_ = fetched_.empty() ? Event::AlreadyUpToDate : Event::Finished;
    std::string tree = installed(folder_);
    removeUnlisted(tree);
    // The note is written before any file moves, so that a tree broken off in place() still tells
    // dropIfOutdated() which package it belongs to.
    if (writeFile(tree + "/" + laidOverName, packageVersion(tree)))
        place();
    else
        tell(Event::FileFailed);
}

void HotUpdate::place() {
    std::string tree = installed(folder_);
    // The front file is popped only after its move, so after a pause the next call goes on with
    // the right one.
    for (double until = steadySeconds() + workSeconds; !fetched_.empty(); fetched_.pop_front()) {
        if (steadySeconds() > until) {
            later_ = TimeLiteA3::delayCall(0, [this] { place(); });
            return;
        }
        const File& file = fetched_.front();
        if (!move(download(file), tree + "/" + file.path)) {
            tell(Event::FileFailed);
            return;
        }
    }
    if (!writeFile(tree + "/" + manifestName, manifest_)) {
        tell(Event::FileFailed);
        return;
    }
    removeFolder(folder_ + "/downloads");
    tell(Event::Progress, 100);
    tell(end_);
}

void HotUpdate::removeUnlisted(const std::string& tree) const {
    std::vector<std::filesystem::path> unlisted;
    std::error_code problem;
    // Paths are gathered first and removed later, so that the walk does not lose the folders it
    // stands in. Without the tree the walk is empty.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tree + "/res", problem)) {
        std::string path = entry.path().lexically_relative(tree).string();
        if (!entry.is_regular_file(problem) || (path != manifestName && !listed_.has(path)))
            unlisted.push_back(entry);
    }
    // Folders stand before what is in them. One that holds something yet cannot be removed.
    for (const auto& path : std::views::reverse(unlisted)) std::filesystem::remove(path, problem);
}
