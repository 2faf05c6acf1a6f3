/*
 * Fits the shared ResolvePanel to heroes: it says whether a hero is still owned, what the slot
 * shows and costs, and which command decomposes it. Players of a high enough VIP level also get a
 * button for all white heroes. That path fetches the count, shows the yield, asks a second time
 * and only then sends the command.
 */
#include "src/app/views/Resolve/ResolveCardNode.h"

#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/RoundButton.h"
#include "src/data/VipModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/ResolveModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ResolveText.h"

namespace {

constexpr int whiteAptitude = 15;
constexpr float questionSize = 22;

}  // namespace

ResolveCardNode::ResolveCardNode()
    : ResolvePanel(ResolveKinds::hero, Text::heroes, Text::heroes, ResolveModeData::resolveCardEvent) {
    // Below the required level the constructor ends here, so nothing may be added after this line
    // that every player needs.
    if (vipModeData.vipLv < systemNumber(SystemRow::salvageAllVip)) return;
    addButton(this, roundButton("btn_yijianfenjie.png"), {}, slotPlace + Vec2{175, 0}, [this] {
        request(this, "getOneKeyNum2", {}, [this] { offerAllWhite(); });
    })->setScale(0.9f);
}

bool ResolveCardNode::owns(std::int64_t uid) const {
    return cardModeData.roleCardList.contains(uid);
}

ResolvePanel::Offer ResolveCardNode::offerFor(std::int64_t uid) const {
    // An id of 0 stands for an empty slot and gives an empty offer.
    if (uid == 0) return {};
    auto icon = std::make_unique<CardIcon>();
    icon->setCardRoleId(uid);
    return {std::move(icon), resolveModeData.getCardResolveMaterial(),
            ResolveModeData::getCardResolveCost(uid)};
}

void ResolveCardNode::decompose() {
    send(ResolveModeData::forgetHero);
}

void ResolveCardNode::offerAllWhite() {
    std::int64_t heroes = resolveModeData.canResolveWhite15;
    // Without a known yield for this aptitude the sum is 0. With 12 heroes at 5 coins each it
    // would be 60.
    std::int64_t coins = heroes * ResolveModeData::getWhiteCardResolveEach(whiteAptitude).value_or(0);
    std::string figures = captionOf(text(Text::heroesOfAptitude, whiteAptitude)) + std::to_string(heroes) +
                          "\n" + captionOf(Text::summonCoinsGained) + std::to_string(coins);

    auto askAgain = [this] {
        ask(
            this, text(Text::askSalvageAll, whiteAptitude),
            [this] { request(this, "onekeyResolveWhiteCard"); }, {}, questionSize);
    };
    ask(this, figures, askAgain, text(Text::salvageAllOfAptitude, whiteAptitude), questionSize);
}
