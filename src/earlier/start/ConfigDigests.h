#pragma once

#include <map>
#include <string>

namespace earlier {

// The MD5 digests that the configuration files had when the client was built, by the names
// that they are asked for with: "config/equip.json".
struct ConfigDigests {
    std::map<std::string, std::string, std::less<>> files;
    // True once a file was read that has another digest or none here.
    bool isModify = false;
};

extern ConfigDigests confgMd5;

}  // namespace earlier
