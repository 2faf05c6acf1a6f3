#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

// What differs from one installation to the next: addresses, keys, the developer password.
// Settings come from a file of "name = value" lines, in which "#" begins a comment line,
// and from the command line ("--name=value", or "--name" for "true"), which has the last
// word.
//
//     std::vector<std::string> others = settings.readOptions(argc, argv);
//     settings.readFile(settings["settings"].text("settings.txt"));
//     std::string gateway = settings["gateway.qn"].text();
//
// Values may be secret, so no message may hold one.
class Settings {
public:
    // The arguments that are no options are given back.
    std::vector<std::string> readOptions(int count, const char* const* arguments);
    // False when there is no such file.
    bool readFile(const std::string& path);
    void readText(std::string_view text);
    // The numbers of the lines that are no "name = value".
    const std::vector<int>& strayLines() const { return strayLines_; }

    // Absent when nobody has set it. "true" and "false" are booleans.
    Value operator[](std::string_view name) const;
    // What the files have set, whether or not the command line overrules it.
    const Record& inFile() const { return fromFile_; }
    // As if it stood on the command line.
    void set(std::string_view name, Value value) { options_.set(name, std::move(value)); }

private:
    Record options_;
    Record fromFile_;
    std::vector<int> strayLines_;
};

// The settings of the running program.
extern Settings settings;
