/*
 * Renames a file to the first free name beside it.
 */
#include "engine/data/KeepAside.h"

#include <cstdio>

#include "engine/data/Files.h"

bool keepAside(const std::string& path) {
    std::string aside = path + ".unreadable";
    // Taken names lead on to "x.unreadable2", then "x.unreadable3".
    for (int n = 2; fileExists(aside); ++n) aside = path + ".unreadable" + std::to_string(n);
    return std::rename(path.c_str(), aside.c_str()) == 0;
}
