/*
 * Lists the rows of framePlayer in the shared grid, owned ones in front, and marks the one in
 * medal. Order is settled when the page is built, but ownership is asked again at each tap: an
 * owned frame sends changeFrame, another gives a tip.
 */
#include "src/app/views/Role/XiangKuangNode.h"

#include <algorithm>

#include "src/common/SortedRows.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/RoleText.h"

namespace {

std::vector<std::int64_t> ownedFirst() {
    std::vector<std::int64_t> frames;
    for (const Value& row : rowsById("framePlayer")) frames.push_back(row["id"].integer());
    // Both groups keep the order of rowsById: of frames 1, 2, 3, 4 with 2 and 4 owned, the result
    // is 2, 4, 1, 3.
    std::stable_partition(frames.begin(), frames.end(),
                          [](std::int64_t frame) { return heroFrameModeData.isFrameIn(frame); });
    return frames;
}

void showFrame(Node* choice, std::int64_t frame) {
    std::string picture = tableRow("framePlayer", frame)["className"].text();
    addSprite(choice, "commonNo/icon/headFrame/" + picture);
    if (!heroFrameModeData.isFrameIn(frame)) LuaUtil::addLockSp(choice, {});
}

}  // namespace

XiangKuangNode::XiangKuangNode()
    : HeadChoices(ownedFirst(), roleInfoModeData.medal, showFrame, [](std::int64_t frame) {
          if (heroFrameModeData.isFrameIn(frame))
              request(nullptr, "changeFrame", {{"photoFrameId", frame}});
          else
              display.showTip(text(Text::frameNotOwned));
      }) {}
