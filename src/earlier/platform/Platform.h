#pragma once

#include <memory>

#include "engine/render/Pictures.h"
#include "src/earlier/platform/SkeletonArmature.h"

namespace earlier {

// For as long as it lives, armatures can be made and the sheet of icons is loaded. It needs the
// window, and the older game's artwork on the search path.
class Platform {
public:
    Platform() { Armature::make = SkeletonArmature::read; }
    ~Platform() { Armature::make = nullptr; }
    Platform(const Platform&) = delete;
    Platform& operator=(const Platform&) = delete;

private:
    std::shared_ptr<Texture> icons_ = loadSheet("ui/icons");
};

}  // namespace earlier
