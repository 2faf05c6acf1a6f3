/*
 * Brings the installed files in line with a manifest from the server. start asks for the manifest,
 * takeManifest checks it and queues its files, compare sorts these into present, already
 * downloaded and missing, fetch and takeFile get the missing ones, and install puts them in place.
 * Downloads wait in a folder of their own until the last has arrived, and the new manifest is
 * written after the files that it lists. The listener hears of progress and of how the attempt
 * ended.
 */
#include "launcher/HotUpdate.h"

#include <filesystem>

#include "engine/data/Clock.h"
#include "engine/data/Digest.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "src/common/TimeLiteA3.h"

namespace {

constexpr char manifestName[] = "res/project.manifest";
// Beside the installed files: the version of the package that they were laid over.
constexpr char laidOverName[] = "laid-over";
constexpr int fetchedAtOnce = 4;
constexpr double compareSeconds = 0.02;  // of a frame
constexpr std::size_t largestFile = 64 << 20;

// Moves a file, making the folders that it needs.
bool move(const std::string& from, const std::string& to) {
    std::error_code problem;
    std::filesystem::create_directories(std::filesystem::path(to).parent_path(), problem);
    // Overwrites the first call's error, which loses nothing: without the folder the rename fails
    // as well.
    std::filesystem::rename(from, to, problem);
    if (problem) logLine("The update's file " + to + " cannot take its place: " + problem.message());
    return !problem;
}

// The version in the package's own manifest, whether or not an update hides it.
std::string packageVersion(const std::string& installed) {
    for (const std::filesystem::path tree : files.folders()) {
        std::error_code problem;
        // The update's own tree is passed over, since its manifest would give the update's version
        // in place of the package's.
        if (tree.is_relative() || std::filesystem::equivalent(tree, installed, problem)) continue;
        if (auto manifest = readFile(tree / manifestName)) return Value::parse(*manifest)["version"].text();
    }
    return {};
}

}  // namespace

HotUpdate::HotUpdate(std::string folder, std::string address, std::function<void(Event, double)> listener)
    : folder_(std::move(folder)), address_(std::move(address)), listener_(std::move(listener)) {
    http_.setReplyLimit(largestFile);
    // A large file over a slow line takes its time.
    http_.setTimeLimits(10, 600);
}

HotUpdate::~HotUpdate() {
    // The delayed call holds this object and must not run after its end.
    later_.kill();
}

// Takes an installed update apart but keeps its files as downloads, so that the next attempt need
// fetch only what does not match its manifest.
void HotUpdate::dismantle(const std::string& folder) {
    std::filesystem::path from = installed(folder);
    std::error_code problem;
    // The manifest goes first: without it nothing passes for a whole update.
    std::filesystem::remove(from / manifestName, problem);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(from, problem)) {
        if (!entry.is_regular_file(problem)) continue;
        std::string path = entry.path().lexically_relative(from).string();
        std::string kept = folder + "/downloads/" + path;
        // A download that is already there wins; the installed copy then goes with the tree.
        if (!fileExists(kept)) move(entry.path().string(), kept);
    }
    removeFolder(from.string());
}

void HotUpdate::dropIfOutdated(const std::string& folder) {
    std::string tree = installed(folder);
    // A tree without the laid-over file goes too, since an empty optional equals no text.
    if (!folderExists(tree) || readFile(tree + "/" + laidOverName) == packageVersion(tree)) return;
    logLine("The package has changed; its update is removed.");
    removeFolder(tree);
}

void HotUpdate::start() {
    if (!files.exists(manifestName)) {
        tell(Event::NoLocalManifest);
        return;
    }
    http_.get(address_ + "/project.manifest", [this](const HttpReply& reply) { takeManifest(reply); });
}

void HotUpdate::takeManifest(const HttpReply& reply) {
    if (!reply.ok()) {
        logLine("The update's manifest cannot be had: " +
                (reply.status.empty() ? reply.problem : reply.status));
        tell(Event::ManifestNotLoaded);
        return;
    }
    Value manifest = Value::parse(reply.body);
    if (!manifest["files"].isMap() || manifest["version"].text().empty()) {
        tell(Event::ManifestNotRead);
        return;
    }
    for (const auto& [path, about] : manifest["files"].members()) {
        std::int64_t size = about["size"].integer(-1);
        // The path decides where a file is written, so it has to stay below res/. The manifest may
        // not list itself, because install writes it separately. A missing size reads as -1 and is
        // refused here; one bad entry ends the whole attempt before a file is fetched.
        if (!isFileName(path) || !path.starts_with("res/") || path == manifestName || size < 0) {
            logLine("The update's manifest names a file that cannot be: " + path);
            tell(Event::ManifestNotRead);
            return;
        }
        unknown_.push_back({path, static_cast<std::size_t>(size), about["sha256"].text()});
    }
    manifest_ = reply.body;
    all_ = unknown_.size();
    compare();
}

bool HotUpdate::isHere(const File& file) const {
    // Looks through the whole search order, so a fitting file in the package need not be fetched.
    std::string path = files.find(file.path);
    std::error_code problem;
    // The size is compared first because that spares reading the file. On an error file_size gives
    // the largest number there is, which no size from the manifest equals.
    if (path.empty() || std::filesystem::file_size(path, problem) != file.size) return false;
    return sha256(readFile(path).value_or("")) == file.sha256;
}

void HotUpdate::compare() {
    // Hashing is spread over frames in slices of 0.02 seconds. The clock is read between files, so
    // a large one may overrun its slice.
    double until = steadySeconds() + compareSeconds;
    while (!unknown_.empty() && steadySeconds() < until) {
        File file = std::move(unknown_.front());
        unknown_.pop_front();
        if (isHere(file)) {
            ++done_;
        } else if (fileExists(download(file)) &&
                   sha256(readFile(download(file)).value_or("")) == file.sha256) {
            ++done_;
            // Left by an earlier attempt: it counts as done, but install still has to move it.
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

void HotUpdate::fetch() {
    // Called again after each good arrival, which keeps up to four requests going until missing_
    // is empty.
    while (underWay_ < fetchedAtOnce && !missing_.empty()) {
        File file = std::move(missing_.front());
        missing_.pop_front();
        ++underWay_;
        http_.get(address_ + "/" + file.path,
                  [this, file](const HttpReply& reply) { takeFile(file, reply); });
    }
}

void HotUpdate::takeFile(const File& file, const HttpReply& reply) {
    --underWay_;
    // A file enters the downloads only when length and hash are right; a failed write counts as a
    // failed fetch.
    if (reply.ok() && reply.body.size() == file.size && sha256(reply.body) == file.sha256 &&
        writeFile(download(file), reply.body)) {
        fetched_.push_back(file);
        ++done_;
        // Files found by compare are in done_ already: with 5 of 8 present, the first arrival
        // gives 75.
        tell(Event::Progress, 100.0 * static_cast<double>(done_) / static_cast<double>(all_));
    } else {
        logLine("The update's file " + file.path + " did not arrive as the manifest says.");
        failed_ = true;
    }
    // After a failure, what is under way still comes in: the next attempt need not fetch it.
    if (!failed_) fetch();
    // The last reply alone goes on from here, so the attempt ends once, however many files failed.
    if (underWay_ > 0) return;
    if (failed_)
        tell(Event::FileFailed);
    else
        install();
}

void HotUpdate::install() {
    bool anything = !fetched_.empty();
    std::string tree = installed(folder_);
    // dropIfOutdated compares this text with the package's version at a later start.
    bool placed = writeFile(tree + "/" + laidOverName, packageVersion(tree));
    // After the first failure placed stays false, and the remaining files are not moved.
    for (const File& file : fetched_) placed = placed && move(download(file), tree + "/" + file.path);
    if (placed) removeUnlisted();
    if (!placed || !writeFile(tree + "/" + manifestName, manifest_)) {
        tell(Event::FileFailed);
        return;
    }
    removeFolder(folder_ + "/downloads");
    // The launcher scene enters the game only if the last progress it heard was 100, so this has
    // to precede the final event.
    tell(Event::Progress, 100);
    tell(anything ? Event::Finished : Event::AlreadyUpToDate);
}

void HotUpdate::removeUnlisted() const {
    Value listed = Value::parse(manifest_)["files"];
    std::filesystem::path tree = installed(folder_);
    // Collected first and removed afterwards, because it is unspecified whether a running
    // directory iterator notices removals.
    std::vector<std::filesystem::path> unlisted;
    std::error_code problem;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tree / "res", problem)) {
        std::string path = entry.path().lexically_relative(tree).string();
        // The manifest is never listed, so it needs an exception of its own. The laid-over file
        // lies outside res and is not met here.
        if (entry.is_regular_file(problem) && path != manifestName && !listed.has(path))
            unlisted.push_back(entry);
    }
    for (const auto& file : unlisted) std::filesystem::remove(file, problem);
}
