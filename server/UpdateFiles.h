#pragma once

#include <map>
#include <string>
#include <string_view>

namespace server {

// The files of a hot update, below "/update/" of the server. "/update/project.manifest"
// lists them; it is a JSON object:
//
//     {"version": "10066",
//      "files": {"res/DBConfig/item.json": {"size": 48213, "sha256": "9f86d0…"}}}
//
// Each file lies under its own path, "/update/res/DBConfig/item.json". A client compares
// the list with what it has, downloads what differs, checks size and digest, and only then
// takes the new version over. Paths are relative, with "/" and without "..".
class UpdateFiles {
public:
    // Reads the folder once; without one there is nothing to update.
    explicit UpdateFiles(const std::string& folder);

    std::string manifest(std::string_view version) const;
    // The content of a listed file.
    const std::string* find(std::string_view path) const;

private:
    std::map<std::string, std::string, std::less<>> files_;
};

}  // namespace server
