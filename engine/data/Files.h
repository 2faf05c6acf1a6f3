#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Finds the game's own files by the names that screens, tables and replies use. Folders
// are searched in order, so what lies in front hides what lies behind: an update is put
// in front of the package that the client was installed with.
//
// An absolute folder on the search path is a whole tree of resources. A relative one is
// looked for in every tree, so a picture of "res/common/uiMain" is also found where an
// update has laid its successor. "res/common/x.png", "common/x.png" and doubled slashes
// name the same file.
//
//     files.addFirst(files.writableFolder() + "/res");
//     files.addLast("res/common/uiMain");
//     std::optional<std::string> table = files.read("res/DBConfig/item.json");
//
// Names may come from outside and never lead out of the search path: see isFileName.
class Files {
public:
    // Puts a folder before or behind all others. One that is on the path already moves to
    // the front, or stays where it is.
    void addFirst(std::string_view folder);
    void addLast(std::string_view folder);
    const std::vector<std::string>& folders() const { return folders_; }

    // The path of the first file of that name; empty when there is none.
    std::string find(std::string_view name) const;
    bool exists(std::string_view name) const { return !find(name).empty(); }
    // The whole file; nothing when it is missing or cannot be read.
    std::optional<std::string> read(std::string_view name) const;

    // Where downloads and other files that the client can fetch again are kept. It may be
    // removed with all its content at any start, so nothing else belongs there.
    const std::string& writableFolder() const { return writable_; }
    void setWritableFolder(std::string folder) { writable_ = std::move(folder); }

private:
    // The folders that exist, each in every tree, in the order in which they are searched.
    const std::vector<std::string>& places() const;

    std::vector<std::string> folders_;
    mutable std::vector<std::string> places_;
    mutable unsigned placesAt_ = 0;  // the state of the disk that they hold for
    std::string writable_;
};

// The files of the running program.
extern Files files;

// True for names that stay below the folder they are looked for in: relative, without a
// step "..", backslash, colon or control characters.
bool isFileName(std::string_view name);

// The following take paths of the program's own making, never names from outside. The search
// path learns of folders that they make or remove; of others it learns when it changes.

std::optional<std::string> readFile(const std::string& path);
// Replaces the file as a whole: whatever happens meanwhile, a crash or a full disk, the
// path holds either the old content or all of the new. Makes missing folders. Failure
// gives false and a log line.
bool writeFile(const std::string& path, std::string_view content);
// Removes what writeFile has left beside that path in programs that were killed meanwhile.
void removeLeftovers(const std::string& path);

// A file that is written bit by bit, so that a large one neither fills the memory nor holds a frame
// up. Until it is finished the path holds a part of it.
class GrowingFile {
public:
    // Makes missing folders.
    explicit GrowingFile(std::string path);
    ~GrowingFile();
    GrowingFile(const GrowingFile&) = delete;
    GrowingFile& operator=(const GrowingFile&) = delete;

    void add(std::string_view content);
    // True when all of it is safe on the disk; else there is a log line, and no file.
    bool finish();

private:
    std::string path_;
    int handle_;
    int problem_ = 0;
    std::size_t unsafe_ = 0;  // bytes since it was last made sure that they are on the disk
};

bool fileExists(const std::string& path);
bool folderExists(const std::string& path);
// Removes a folder with its content. True when it is gone, also when it never was.
bool removeFolder(const std::string& path);
