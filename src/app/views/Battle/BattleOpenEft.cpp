/*
 * Builds the banner strip once, hidden, and reuses it for each show: the stripes stay in the
 * clipped window for good, while the fighter's picture is added for one show and removes itself.
 */
#include "src/app/views/Battle/BattleOpenEft.h"

#include "engine/scene/Action.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/Sprite.h"
#include "src/display/Sprites.h"

namespace {

constexpr float stripeWidth = 600;
constexpr Vec2 stripeStarts[] = {{0, 40}, {stripeWidth, 40}, {0, -30}, {stripeWidth, -30}};
constexpr float showSeconds = 0.8f;

}  // namespace

BattleOpenEft::BattleOpenEft() {
    addSprite(this, "battle_bannerUnder1.png");
    auto* window = add<ClipNode>();
    window->setMask<Sprite>(findGamePicture("zhezhaoBattle.png", true))->setPosition(15, 3);
    window_ = window;
    for (Node*& stripe : stripes_) stripe = addSprite(window_, "battle_bannerUnder2.png");
    setVisible(false);
}

void BattleOpenEft::runShow(const std::string& picture, bool isMine) {
    runStripes();
    Node* heroCard = addSprite(window_, picture, {200, 0});
    heroCard->run(moveTo(1.5f, {100, 0}));
    // Removal comes before the slide is over, so the picture is still moving when the strip
    // closes, at about x 147.
    heroCard->run(sequence(wait(showSeconds), removeSelf()));

    const float facing = isMine ? -1 : 1;
    setPosition(isMine ? 260 : 350, 638);
    setScale(facing, 0);
    setVisible(true);
    // A show that starts during another must drop the earlier hide, which would close this one too
    // soon.
    stopAllActions();
    run(scaleTo(0.2f, facing, 1));
    run(sequence(wait(showSeconds), hide()));
}

void BattleOpenEft::runStripes() {
    for (std::size_t i = 0; i < stripes_.size(); ++i) {
        const Vec2 start = stripeStarts[i];
        stripes_[i]->stopAllActions();
        stripes_[i]->setPosition(start);
        // While the first picture of a band runs from 0 to -600, the second runs from 600 to 0, so
        // the jump back to the start is not seen.
        stripes_[i]->run(
            repeatForever(sequence(moveTo(2, start - Vec2{stripeWidth, 0}), moveTo(0.01f, start))));
    }
}
