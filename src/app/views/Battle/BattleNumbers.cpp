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

// No damage is "0", not "-0".
std::string digits(double value) {
    return value == 0 ? "0" : Value(value).text();
}

void popAndRise(Node& node, Vec2 way) {
    node.run(sequence(scaleTo(0.05f, 1.5f), scaleTo(0.05f, 1), wait(0.1f),
                      spawn(moveBy(0.8f, way), fadeOut(0.8f)), removeSelf()));
}

}  // namespace

std::string BattleNumbers::wordFor(HitKind kind) {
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

void BattleNumbers::addHit(Node& view, Vec2 place, double value, HitKind kind) {
    const bool heals = value > 0;
    auto* number = view.addAt<BMFontLabel>(BattleGround::overAll, (heals ? "+" : "") + digits(value),
                                           heals ? BattleAssets::healthFont : BattleAssets::damageFont);
    // Who attacks the left column stands at the screen's edge, and may be countered there.
    place.x = std::max(place.x, number->size().width / 2);
    number->setPosition(place);
    popAndRise(*number, {10, 100});

    const std::string word = wordFor(kind);
    if (word.empty() || (kind == HitKind::Dodged && value != 0)) return;
    number->setColor(wordedHit);
    Sprite* sign = addSprite(&view, word, {}, BattleGround::overAll);
    // Beside a fighter of the right column it would leave the screen.
    const float x =
        std::min(place.x + number->size().width / 2 + 70, Display::width - sign->size().width / 2);
    sign->setPosition(x, place.y + 10);
    popAndRise(*sign, {0, 100});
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

    total->run(sequence(wait(skill.hurtTimes ? skill.hitSeconds() : 0.75f), show(),
                        spawn(moveBy(0.5f, {0, 20}), sequence(scaleTo(0.25f, 1.2f), scaleTo(0.25f, 1))),
                        moveBy(0.5f, {0, 60}), removeSelf()));
}
