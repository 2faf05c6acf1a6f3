/*
 * Reads a folder into memory once and answers from there, so the manifest and the contents handed
 * out agree even if the folder changes later.
 */
#include "server/UpdateFiles.h"

#include <filesystem>
#include <stdexcept>

#include "engine/data/Digest.h"
#include "engine/data/Files.h"
#include "engine/data/Value.h"

namespace server {

UpdateFiles::UpdateFiles(const std::string& folder) {
    // An empty name means no update and leaves the list empty, while a named folder that does not
    // exist is an error.
    if (folder.empty()) return;
    if (!folderExists(folder)) throw std::runtime_error("there is no folder " + folder);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        files_[std::filesystem::relative(entry.path(), folder).generic_string()] =
            readFile(entry.path()).value_or("");
    }
}

std::string UpdateFiles::manifest(std::string_view version) const {
    Record list;
    for (const auto& [path, content] : files_) {
        list.set(path, Record{{"size", content.size()}, {"sha256", sha256(content)}});
    }
    return Value(Record{{"version", version}, {"files", list}}).toJson();
}

const std::string* UpdateFiles::find(std::string_view path) const {
    const auto file = files_.find(path);
    // The pointer leads into files_ and is valid as long as this object.
    return file == files_.end() ? nullptr : &file->second;
}

}  // namespace server
