/*
 * Fills one tier's page from its table row: the skin and the rewards go to the base page, then the
 * voice line, the closing, the claim request and the followed claim state are attached here.
 */
#include "src/app/views/Vip/FirstPayWZPageNode.h"

#include "src/app/widgets/ClaimControl.h"
#include "src/common/RewardSlot.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

FirstPayWZPageNode::FirstPayWZPageNode(View* view, const Value& payConfig)
    : FirstPayPage(view, "firstPay_titleTiers.png", payConfig["skinID"].integer(),
                   RewardSlot::whilePresent(payConfig)) {
    if (std::string voice = voiceOf(payConfig["skinID"].integer()); !voice.empty()) {
        // A change of tab builds a new page, so the voice of the previous tier may still be
        // playing.
        AudioManager::stopEffect();
        AudioManager::playEffect(voice);
    }
    closeButton()->setButtonEndEvent([view] {
        AudioManager::stopEffect();
        display.closeView(view);
    });
    control()->button()->setButtonEndEvent([this] { request(this, "awdContinuityFirstPay"); });
    follow(
        this, [id = payConfig["id"].integer()] { return firstPayModeData.tierState(id); },
        [this](RewardState state) { control()->showState(state); });
}
