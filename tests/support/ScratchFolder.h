#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>
#include <string_view>

#include "engine/data/Files.h"

// A folder of its own for a test, removed with its content at the end.
class ScratchFolder {
public:
    ScratchFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "sixfold-XXXXXX").string();
        if (::mkdtemp(name.data())) path_ = name;
    }
    ~ScratchFolder() {
        if (!path_.empty()) std::filesystem::remove_all(path_);
    }
    ScratchFolder(const ScratchFolder&) = delete;
    ScratchFolder& operator=(const ScratchFolder&) = delete;

    const std::string& path() const { return path_; }
    std::string operator/(std::string_view name) const { return path_ + "/" + std::string(name); }
    // Writes a file below the folder and gives its path.
    std::string write(std::string_view name, std::string_view content) const {
        std::string path = *this / name;
        writeFile(path, content);
        return path;
    }

private:
    std::string path_;
};
