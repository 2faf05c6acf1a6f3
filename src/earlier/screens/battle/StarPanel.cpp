/*
 * Lands the stars of a stage one after the other, shakes the scene after each, and shows the rule
 * for their number at the end. setData builds the whole course as one sequence, while landStar
 * starts an effect and returns, so the waits in the sequence are what keeps landing and shaking in
 * step.
 */
#include "src/earlier/screens/battle/StarPanel.h"

#include <cmath>

#include "src/earlier/screens/battle/BattleKinds.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/widgets/SceneEffects.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr int mostStars = 3;
constexpr float shakeSeconds = 0.1f;

struct Rule {
    std::string_view elite;
    std::string_view other;
};

// By the number of stars.
constexpr Rule rules[] = {
    {"战斗失败", "战斗失败"},
    {"一星(20回合内取胜)", "一星(两精灵以上死亡)"},
    {"二星(6回合取胜)", "二星(一个精灵死亡)"},
    {"三星(4回合内取胜)", "三星(无精灵死亡)"},
};

std::string_view ruleFor(std::int64_t stars) {
    // Guards the index into rules, which has entries for 0 to 3. setData passes -1 for a missing
    // number, which gives an empty text.
    if (stars < 0 || stars > mostStars) return {};
    return battleKind() == BattleElite ? rules[stars].elite : rules[stars].other;
}

// The scene runs this itself, so that it comes to rest even if the panel goes meanwhile.
void shakeScene() {
    constexpr float strength = 10;
    Scene* scene = runningScene();
    scene->run(over(shakeSeconds, [scene](float progress) {
        // At progress 1 the reach is 0, which puts the scene back at its origin.
        const float reach = progress < 1 ? strength : 0;
        scene->setPosition(reach * std::sin(progress * 17), reach * std::cos(progress * 23));
    }));
}

}  // namespace

void StarPanel::init() {
    rule_ = lazy::outlinedLabel(node, "lblStarDesc");
    rule_->setVisible(false);
    for (int star = 1; star <= mostStars; ++star) getUI(numbered("star", star))->setVisible(false);
}

void StarPanel::setData(const BattleResultData& result) {
    rule_->setText(ruleFor(result.star.value_or(-1)));
    std::vector<ActionPtr> steps;
    // A missing number lands one star, 0 lands none, and more than three stop at three. A star
    // takes 0.25 + 0.1 seconds, so after three the rule shows at 1.05.
    for (int star = 1; star <= mostStars && star <= result.star.value_or(1); ++star) {
        steps.push_back(sequence(call([this, star] { landStar(star); }), wait(0.25f), call(shakeScene),
                                 wait(shakeSeconds)));
    }
    steps.push_back(call([this] { rule_->setVisible(true); }));
    run(sequence(std::move(steps)));
}

void StarPanel::landStar(int number) {
    Node* holder = getUI(numbered("imgStar", number));
    Node* star = getUI(numbered("star", number));
    playSceneEffect(holder, "eft_ui_44", {.position = centreOf(*holder) + Vec2{0, -3}, .speed = 2}, [star] {
        g_audioManager->playEffectByConfig("WAR_STAR_SOUND");
        star->setVisible(true);
    });
}

}  // namespace earlier
