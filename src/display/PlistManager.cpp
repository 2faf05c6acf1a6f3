#include "src/display/PlistManager.h"

#include "engine/render/Pictures.h"

void PlistManager::addPlist(std::string_view path) {
    loadSheet(path);
}

void PlistManager::initPlist() {
    // Held here, so that they outlast the clearing up between two scenes.
    static std::shared_ptr<Texture> publicFrame, pve;
    publicFrame = loadSheet("res/commonNo/uiPublic/publicFrame");
    pve = loadSheet("res/common/uiPve/UIPve");
}
