#include "src/app/views/Role/XiangKuangNode.h"

#include <algorithm>

#include "engine/scene/Sprite.h"
#include "src/common/JsonManager.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"

namespace {

std::vector<std::int64_t> ownedFirst() {
    std::vector<std::int64_t> frames;
    for (const Value& row : JsonManager::getJson("framePlayer")) frames.push_back(row["id"].integer());
    std::sort(frames.begin(), frames.end());
    std::stable_partition(frames.begin(), frames.end(),
                          [](std::int64_t frame) { return heroFrameModeData.isFrameIn(frame); });
    return frames;
}

void showFrame(Node* choice, std::int64_t frame) {
    std::string picture = JsonManager::getJsonById("framePlayer", frame)["className"].text();
    addSprite(choice, "commonNo/icon/headFrame/" + picture);
    if (!heroFrameModeData.isFrameIn(frame)) LuaUtil::addLockSp(choice, {});
}

}  // namespace

XiangKuangNode::XiangKuangNode()
    : HeadChoices(ownedFirst(), roleInfoModeData.medal, showFrame, [](std::int64_t frame) {
          if (heroFrameModeData.isFrameIn(frame))
              send("changeFrame", {{"photoFrameId", frame}},
                   {HeroFrameModeData::changeHead, HeroFrameModeData::changeMainHead});
          else
              display.showTip(JsonManager::getText(40263));
      }) {}
