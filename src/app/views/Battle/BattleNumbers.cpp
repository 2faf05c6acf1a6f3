/*
 * Puts short-lived numbers and word pictures over the battlefield. Each call builds a node of its
 * own at the view's top order and gives it one action sequence that ends in removeSelf. No
 * reference is kept, so calls share no state and may overlap. The sign of a value decides its
 * look: above 0 it is a heal with a plus sign and the heal font, otherwise it takes the damage
 * font.
 */
#include "src/app/views/Battle/BattleNumbers.h"

#include <algorithm>

#include "engine/scene/Action.h"
#include "engine/scene/BMFontLabel.h"
#include "engine/scene/Sprite.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/views/Battle/BattleGround.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"

namespace {

constexpr Color wordedHit{255, 128, 0};
// Over its number.
constexpr float wordHeight = 42;

// No damage is "0", not "-0".
std::string digits(double value) {
    return value == 0 ? "0" : Value(value).text();
}

}  // namespace

std::string BattleNumbers::wordFor(HitKind kind) {
    // BattleStock reads these pictures beforehand from its own list of kinds, so a kind added here
    // has to be added there too.
    switch (kind) {
        case HitKind::Dodged:
            return BattleAssets::worded("lb_tw_avoid_rate.png");
        case HitKind::Critical:
            return BattleAssets::worded("lb_tw_crit_rate.png");
        case HitKind::Absorbed:
            return BattleAssets::worded("lb_tw_absorb.png");
        case HitKind::Immune:
            return BattleAssets::worded("lb_tw_immune.png");
        case HitKind::Counter:
            return BattleAssets::worded("lb_tw_AntiDamage.png");
        default:
            return {};
    }
}

void BattleNumbers::addHit(Node& view, Vec2 place, float room, double value, HitKind kind, bool isWorded) {
    Node* hit = view.addAt<Node>(BattleGround::overAll);
    hit->passOnOpacity(true);
    // Where nothing was lost, the word alone says why.
    const std::string word = kind == HitKind::Dodged && value != 0 ? "" : wordFor(kind);
    float width = 0;
    // A dodge that still cost HP comes here with an empty word and shows as a plain number.
    if (value != 0 || word.empty()) {
        const bool heals = value > 0;
        auto* number = hit->add<BMFontLabel>((heals ? "+" : "") + digits(value),
                                             heals ? BattleAssets::healthFont : BattleAssets::damageFont);
        if (!word.empty()) number->setColor(wordedHit);
        width = number->size().width;
    }
    if (!word.empty() && isWorded) {
        const Sprite* sign = addSprite(hit, word, {0, width > 0 ? wordHeight : 0});
        // At least 1, because the room is divided by this width below.
        if (width == 0) width = std::max(sign->size().width, 1.0f);
    }

    // A number 200 wide in a room of 150 gets size 0.75 and does not swell; one 100 wide in a room
    // of 130 stays at size 1 and swells to 1.3 for a moment.
    const float fit = room / width;
    const float size = std::min(1.0f, fit);
    // Who attacks the left column stands at the screen's edge, and may be countered there.
    hit->setPosition(std::clamp(place.x, width / 2 * size, Display::width - width / 2 * size), place.y);
    hit->setScale(size);
    hit->run(sequence(scaleTo(0.05f, std::min(1.5f, fit)), scaleTo(0.05f, size), wait(0.1f),
                      spawn(moveBy(0.8f, {10, 100}), fadeOut(0.8f)), removeSelf()));
}

void BattleNumbers::addTotal(Node& view, double damage, const BattleSkill& skill) {
    Node* total = view.addAt<Node>(BattleGround::overAll);
    total->setVisible(false);
    total->passOnOpacity(true);
    total->setPosition(0, Display::cy);
    Sprite* sign = addSprite(total, "lb_zongshanghai.png", {0, 11});
    sign->setAnchor(0, 0.5f);
    auto* number = total->add<BMFontLabel>(digits(damage), BattleAssets::damageFont);
    number->setAnchor(0, 0.5f);
    number->setPosition(sign->size().width, 0);

    // Sign and number are anchored at their left edges, so the swell to 1.2 spreads to the right
    // and not off the screen.
    total->run(sequence(wait(skill.hurtTimes ? skill.hitSeconds() : 0.75f), show(),
                        spawn(moveBy(0.5f, {0, 20}), sequence(scaleTo(0.25f, 1.2f), scaleTo(0.25f, 1))),
                        moveBy(0.5f, {0, 60}), removeSelf()));
}
