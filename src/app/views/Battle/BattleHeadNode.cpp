/*
 * Shows a row with portrait and falling bar for each target, then hides itself. Each update throws
 * the old rows away and times the new ones by the skill's hits.
 */
#include "src/app/views/Battle/BattleHeadNode.h"

#include "engine/scene/Action.h"
#include "engine/scene/Sprite.h"
#include "src/data/battle/BattleCardData.h"
#include "src/data/battle/BattleSkill.h"
#include "src/display/Sprites.h"
#include "src/display/UIProgressBar.h"

namespace {

constexpr float rowPitch = 35;
constexpr float portraitScale = 0.35f;

}  // namespace

BattleHeadNode::BattleHeadNode(bool isMine) : isMine_(isMine) {
    setPosition(isMine ? 30 : 610, 900);
    setVisible(false);
}

void BattleHeadNode::updateShow(const std::vector<Target>& targets, const BattleSkill& skill) {
    const float seconds = skill.hurtTimes > 0 ? skill.hitSeconds() : 0.3f;
    removeAllChildren();
    for (std::size_t row = 0; row < targets.size() && row < BattlePlace::positions; ++row)
        addRow(targets[row], -rowPitch * static_cast<float>(row), seconds);
    setVisible(true);
    // Ends the hiding still pending from an earlier update, which would otherwise cut this one
    // short.
    stopAllActions();
    run(sequence(wait(0.75f + seconds), hide()));
}

void BattleHeadNode::addRow(const Target& target, float y, float seconds) {
    // The enemy's bars are mirrored, so that both sides grow from the portrait towards the middle.
    const float inwards = isMine_ ? 1 : -1;
    const auto addBar = [&](std::string_view picture, float share) {
        auto* bar = add<UIProgressBar>(share, "", picture);
        bar->setScale(inwards, 1);
        bar->setPosition(90 * inwards, y);
        return bar;
    };
    addBar("battle_hpUnderType1.png", 1);
    // The red bar lies under the one added next and takes 0.3 seconds longer, so lost HP shows as
    // a red strip for a moment.
    addBar("battle_hpRedType1.png", target.before)->changeProgress(target.after, seconds + 0.3f);
    addBar("battle_hpType1.png", target.before)->changeProgress(target.after, seconds);
    addSprite(this, isMine_ ? "zr_frame3.png" : "zr_frame6.png", {0, y}, 1)->setScale(portraitScale);
    addSprite(this, target.portrait, {0, y}, 1)->setScale(portraitScale);
}
