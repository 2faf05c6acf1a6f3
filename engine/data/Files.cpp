/*
 * Finds files by name in a list of folders, reads them whole and writes them so that a failure is
 * noticed. addFirst() and addLast() set the list; places() turns it into the folders that exist
 * and keeps them until the list or folderChanges changes, and find() takes the first place that
 * has the file. Folders made or removed by other means go unnoticed until then. writeFile()
 * replaces a file at one stroke, while GrowingFile writes in place, piece by piece. The shared
 * state has no lock.
 */
#include "engine/data/Files.h"

#include <fcntl.h>
#include <signal.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <set>
#include <utility>

#include "engine/data/Log.h"

Files files;

namespace {

constexpr std::string_view resourceFolder = "res/";
// Between a file's name and the number of the process that is writing it anew.
constexpr char partMark[] = ".part";

// Single slashes, none at the end.
std::string tidy(std::string_view path) {
    // "a//b/" becomes "a/b"; a lone "/" stays.
    std::string result;
    result.reserve(path.size());
    for (char c : path) {
        if (c != '/' || result.empty() || result.back() != '/') result += c;
    }
    if (result.size() > 1 && result.back() == '/') result.pop_back();
    return result;
}

std::string_view withoutResourceFolder(std::string_view name) {
    if (name == "res") return {};
    return name.starts_with(resourceFolder) ? name.substr(resourceFolder.size()) : name;
}

// Counts the changes of this program to the folders on the disk.
unsigned folderChanges = 1;

class OpenFile {
public:
    OpenFile(const std::string& path, int flags) : handle_(::open(path.c_str(), flags | O_CLOEXEC, 0644)) {}
    ~OpenFile() { close(); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    bool isOpen() const { return handle_ >= 0; }
    int handle() const { return handle_; }
    bool close() {
        int handle = std::exchange(handle_, -1);
        return handle < 0 || ::close(handle) == 0;
    }

private:
    int handle_;
};

// Makes the folder that the file is to be in, and gives the system's number of what prevents it.
int makeFolderOf(const std::string& path) {
    std::filesystem::path folder = std::filesystem::path(path).parent_path();
    std::error_code problem;
    // create_directories() gives true only if it made something, so places() is not built anew for
    // folders that were there.
    if (!folder.empty() && std::filesystem::create_directories(folder, problem)) ++folderChanges;
    return problem.value();
}

// What cannot be written is often tried again and again, and told once.
std::set<std::string> unwritable;

void tellUnwritable(const std::string& path, int problem) {
    if (unwritable.insert(path).second) logLine("Cannot write " + path + ": " + std::strerror(problem));
}

// write() may take a part only, and a signal may stop it before it has taken any; both just go
// round again.
bool writeAll(int handle, std::string_view content) {
    while (!content.empty()) {
        ssize_t written = ::write(handle, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    return true;
}

}  // namespace

// Refuses absolute names and steps up: "a/../b" is refused, "a..b" is not. The cast lets UTF-8
// through, whose bytes are negative where char is signed.
bool isFileName(std::string_view name) {
    if (name.empty() || name.front() == '/') return false;
    for (char c : name) {
        if (c == '\\' || c == ':' || static_cast<unsigned char>(c) < ' ') return false;
    }
    for (std::size_t at = name.find(".."); at != name.npos; at = name.find("..", at + 1)) {
        bool begins = at == 0 || name[at - 1] == '/';
        if (begins && (at + 2 == name.size() || name[at + 2] == '/')) return false;
    }
    return true;
}

void Files::addFirst(std::string_view folder) {
    std::string path = tidy(folder);
    // A folder that is in the list already moves to the front; addLast() leaves it where it is.
    std::erase(folders_, path);
    folders_.insert(folders_.begin(), std::move(path));
    // folderChanges starts at 1, so 0 makes places() build its list anew.
    placesAt_ = 0;
}

void Files::addLast(std::string_view folder) {
    std::string path = tidy(folder);
    if (std::find(folders_.begin(), folders_.end(), path) == folders_.end())
        folders_.push_back(std::move(path));
    placesAt_ = 0;
}

// Most names are looked for in twenty folders of several trees, of which few exist: asking
// for each file in each of them would take longer than drawing a frame.
const std::vector<std::string>& Files::places() const {
    if (placesAt_ == folderChanges) return places_;
    placesAt_ = folderChanges;
    places_.clear();
    // A tree may or may not have its resources in a folder of their own.
    auto add = [this](const std::string& tree, std::string_view folder) {
        for (std::string_view top : {std::string_view(), resourceFolder}) {
            std::string place = tidy(tree + "/" + std::string(top) + std::string(folder)) + "/";
            if (folderExists(place)) places_.push_back(std::move(place));
        }
    };
    for (const std::string& folder : folders_) {
        // Absolute folders are trees, the others are looked for below each tree. "/data" and "ui"
        // give /data/, /data/res/, /data/ui/ and /data/res/ui/, in this order, as far as they
        // exist.
        if (folder.starts_with('/')) {
            add(folder, {});
            continue;
        }
        std::string_view below = withoutResourceFolder(folder);
        if (below.empty()) continue;  // every tree is searched from its top anyway
        for (const std::string& tree : folders_) {
            if (tree.starts_with('/')) add(tree, below);
        }
    }
    return places_;
}

std::string Files::find(std::string_view name) const {
    if (!isFileName(name)) return {};
    std::string tidied = tidy(name);
    // The places cover both a tree and its "res" folder, so the name goes without it.
    std::string_view wanted = withoutResourceFolder(tidied);
    std::string path;
    for (const std::string& place : places()) {
        path.assign(place).append(wanted);
        if (fileExists(path)) return path;
    }
    return {};
}

std::optional<std::string> Files::read(std::string_view name) const {
    std::string path = find(name);
    if (path.empty()) return std::nullopt;
    return readFile(path);
}

std::optional<std::string> readFile(const std::string& path) {
    OpenFile file(path, O_RDONLY);
    struct stat state;
    // Asks the open file, not the path, so that size and content are of the same file. A folder
    // can be opened for reading as well, hence S_ISREG.
    if (!file.isOpen() || ::fstat(file.handle(), &state) != 0 || !S_ISREG(state.st_mode)) return std::nullopt;
    std::string content(static_cast<std::size_t>(state.st_size), '\0');
    std::size_t length = 0;
    while (length < content.size()) {
        ssize_t read = ::read(file.handle(), content.data() + length, content.size() - length);
        if (read < 0 && errno == EINTR) continue;
        if (read < 0) return std::nullopt;
        if (read == 0) break;
        length += static_cast<std::size_t>(read);
    }
    // The file may have become shorter since its size was asked.
    content.resize(length);
    return content;
}

bool writeFile(const std::string& path, std::string_view content) {
    const int noFolder = makeFolderOf(path);

    // Written beside the old file and put in its place only when it is safe on the disk.
    std::string fresh = path + partMark + std::to_string(::getpid());
    OpenFile file(fresh, O_WRONLY | O_CREAT | O_TRUNC);
    // The content must be on the disk before the rename, or a power cut could leave the new name
    // with nothing in it.
    bool written = file.isOpen() && writeAll(file.handle(), content) && ::fsync(file.handle()) == 0;
    // Taken at once, as close() may set errno too.
    int problem = noFolder != 0 ? noFolder : errno;
    written = file.close() && written;
    if (written && ::rename(fresh.c_str(), path.c_str()) == 0) {
        const std::string folder = std::filesystem::path(path).parent_path().string();
        // The rename is a change to the folder, and lasts for certain only once that is synced as
        // well.
        OpenFile parent(folder.empty() ? "." : folder, O_RDONLY | O_DIRECTORY);
        if (parent.isOpen()) ::fsync(parent.handle());
        unwritable.erase(path);
        return true;
    }
    if (written) problem = errno;
    ::unlink(fresh.c_str());
    tellUnwritable(path, problem);
    return false;
}

void removeLeftovers(const std::string& path) {
    std::string start = path + partMark;
    std::error_code problem;
    for (const auto& entry :
         std::filesystem::directory_iterator(std::filesystem::path(start).parent_path(), problem)) {
        std::string name = entry.path().string();
        if (!name.starts_with(start)) continue;
        int process = std::atoi(name.c_str() + start.size());
        // Signal 0 only asks whether the process exists. The file goes only when none has that
        // number; a process of another user gives EPERM and keeps its file. atoi() gives 0 where
        // no number follows, which kill() would take for the own process group.
        if (process > 0 && ::kill(process, 0) != 0 && errno == ESRCH) ::unlink(name.c_str());
    }
}

GrowingFile::GrowingFile(std::string path) : path_(std::move(path)) {
    const int noFolder = makeFolderOf(path_);
    handle_ = ::open(path_.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (handle_ < 0) problem_ = noFolder != 0 ? noFolder : errno;
}

GrowingFile::~GrowingFile() {
    if (handle_ >= 0) ::close(handle_);
}

void GrowingFile::add(std::string_view content) {
    constexpr std::size_t mostUnsafe = 1 << 20;
    // problem_ keeps the first failure; after it nothing more is written, and finish() reports it.
    // 0 means none, so a failure without errno becomes EIO.
    if (problem_ == 0 && !writeAll(handle_, content)) problem_ = errno ? errno : EIO;
    unsafe_ += content.size();
    if (problem_ != 0 || unsafe_ < mostUnsafe) return;
    // Syncing along the way spreads the wait for the disk: three pieces of 400000 bytes make
    // 1200000, which is over 1048576, so the third one syncs.
    if (::fdatasync(handle_) != 0) problem_ = errno;
    unsafe_ = 0;
}

// Only this tells whether the file is whole; if it is not, it is removed. The handle stays open
// until the destructor.
bool GrowingFile::finish() {
    if (problem_ == 0 && ::fsync(handle_) != 0) problem_ = errno;
    if (problem_ == 0) return true;
    ::unlink(path_.c_str());
    tellUnwritable(path_, problem_);
    return false;
}

bool fileExists(const std::string& path) {
    struct stat state;
    return ::stat(path.c_str(), &state) == 0 && S_ISREG(state.st_mode);
}

bool folderExists(const std::string& path) {
    struct stat state;
    return ::stat(path.c_str(), &state) == 0 && S_ISDIR(state.st_mode);
}

bool removeFolder(const std::string& path) {
    std::error_code problem;
    std::filesystem::remove_all(path, problem);
    // Counted even after a failure, since part of the folders may be gone.
    ++folderChanges;
    if (problem) logLine("Cannot remove " + path + ": " + problem.message());
    return !problem;
}
