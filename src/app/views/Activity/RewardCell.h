#pragma once

#include <string_view>

#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/widgets/ClaimControl.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/RewardState.h"

struct RewardCellStyle {
    RewardRowStyle icons{.pitch = 75, .scale = 0.6f};
    float left = 22;  // of caption and icons
    float captionWidth = 300;
    float fontSize = 20;
    Size row = activityRow;
};

// The row that tasks and activities offer a reward in: a caption over the reward's icons, and at the
// right the progress over the place where it is claimed.
//
//     auto* row = cell->add<RewardCell>(rowInfo(task), RewardSlot::inPlace(task, 4));
//     row->addProgress(progressText(done, needed));
//     row->addControl(state, [this] { claim(); })->notYetGo(go);
class RewardCell : public Node {
public:
    RewardCell(std::string_view caption, const AwardList& rewards, const RewardCellStyle& style = {});

    void addProgress(std::string_view text, float y = progressY);
    ClaimControl* addControl(RewardState state, Handler<> claim);

    // The middle of the column at the right.
    float columnX() const { return columnX_; }
    static constexpr float progressY = 36;
    static constexpr float controlY = -18;

private:
    float columnX_;
};
