/*
 * Shows one hero of a team and turns touches on the figure into calls for its owner. show()
 * refills the figure, the title, the skills and the badges; addBadge() and addMark() then extend
 * the same column, so they have to come after it. follow() drags the figure with the finger and
 * decides at the end whether it was a tap, a swipe or neither. The stage does not change the
 * position itself: the owner answers a call with a new show().
 */
#include "src/app/views/Formation/HeroStage.h"

#include <algorithm>
#include <cmath>

#include "src/app/widgets/SkillRow.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"

namespace {

constexpr Vec2 feet{Display::cx, 512};
constexpr float figureScale = 0.8f;
// Touches have to begin between x 150 and 500 and between y 400 and 900.
constexpr Rect swipeArea{150, 400, 350, 500};
constexpr float longestTap = 5;
// A movement from 5 up to 80 is neither a tap nor a swipe, and just lets the hero spring back.
constexpr float shortestSwipe = 80;
constexpr float followShare = 0.75f;

// Both badges come in nine grades.
std::string gradedPicture(std::string_view name, int steps) {
    // Pictures are numbered from 1: no steps give picture 1, three give 4, and eight or more give
    // 9.
    return "uiZhenrong/" + std::string(name) + std::to_string(std::clamp(steps, 0, 8) + 1) + ".png";
}

}  // namespace

HeroStage::HeroStage() {
    holder_ = add<Node>();

    // A swipe begins on the hero and may end anywhere.
    auto* area = add<TouchPanel>(Size{3 * Display::width, 3 * Display::height});
    area->setAnchor(0.5f, 0.5f);
    area->setPosition(Display::cx, Display::cy);
    area->accepts = [](const Touch& touch) { return swipeArea.contains(touch.position); };
    // The skill icons lie partly within the swipe area, so the touch has to reach them too.
    area->setSwallowTouches(false);
    area->onTouch = [this](TouchPhase phase, const Touch& touch) { follow(phase, touch); };

    addSprite9(this, "public_coinUnder.png", {340, 44}, {Display::cx, 976});
    title_ = addText(this, "", 26, {Display::cx, 977}, 0.5f);
    addSprite9(this, "public_coinUnder.png", {340, 90}, {Display::cx, 421});
    skills_ = add<SkillRow>(SkillRowStyle{.pitch = 60, .scale = 0.5f, .centred = true, .levels = true});
    skills_->setPosition(Display::cx, 434);
    badges_ = add<Node>();
}

void HeroStage::show(const TeamSheet& team, int position, int uniqueLevel) {
    const DOCardObject* hero = team.hero(position);
    updateCurCard(hero);
    setSkill(hero, uniqueLevel);
    updateRightIcon(team, hero);
}

void HeroStage::updateCurCard(const DOCardObject* hero) {
    showFigure(hero ? hero->skin : 0);
    if (!hero) return title_->setText("");
    showHeroTitle(title_, hero->cardId, hero->evoLv, hero->lv);
    fitWidth(title_, 320);
}

void HeroStage::setSkill(const DOCardObject* hero, int uniqueLevel) {
    if (!hero) return skills_->show({});
    skills_->show({hero->skin, hero->skillLevels(), hero->evoLv, hero->cris, uniqueLevel});
}

void HeroStage::updateRightIcon(const TeamSheet& team, const DOCardObject* hero) {
    badges_->removeAllChildren();
    // The count goes back with the badges, or the next hero's column would begin further down.
    badgeCount_ = 0;
    if (!hero) return;
    int fates = team.getFateNum(hero->cardId);
    addBadge(gradedPicture("zr_fate", fates), LuaUtil::IS_CHECK ? "" : std::to_string(fates), onFates);
    int mastery = team.mastery.getAllLevel(hero->roleCardId);
    // Five levels make one step by whole division: mastery 12 gives step 2 and picture 3, and from
    // 40 on it stays at picture 9. The number beside it is the full level.
    addBadge(gradedPicture("zr_enhance", mastery / 5), std::to_string(mastery), onMastery);
}

void HeroStage::showFigure(std::int64_t skin) {
    // The place is reset even when the same skin stays and the figure is not rebuilt.
    holder_->setPosition(feet);
    // A hero who stays goes on breathing.
    if (std::exchange(skin_, skin) == skin) return;
    holder_->removeAllChildren();
    if (skin != 0) SpineManager::addHero(holder_, skin, {}, figureScale);
}

void HeroStage::addBadge(std::string_view picture, std::string_view number, Handler<> action, float scale) {
    Vec2 place = nextBadgePlace();
    // Of another player's hero some only show their number.
    UIButton* badge = addButton(badges_, picture, {}, place, action);
    badge->setEnabled(bool(action));
    badge->setScale(scale);
    addText(badges_, number, 20, place + Vec2{24, -20}, 0.5f);
}

void HeroStage::addMark(std::unique_ptr<Node> mark, float scale) {
    addPlaced(badges_, std::move(mark), nextBadgePlace(), scale);
}

Vec2 HeroStage::nextBadgePlace() {
    // The count rises after it is used, so the places are y = 915, 847, 779 and so on down.
    return {476, static_cast<float>(915 - 68 * badgeCount_++)};
}

void HeroStage::follow(TouchPhase phase, const Touch& touch) {
    float way = touch.position.x - touch.start.x;
    if (phase == TouchPhase::Down) return;
    // The hero lags behind the finger: 100 to the right moves him 75. The distance is measured
    // from the start of the touch, so it does not add up from move to move.
    if (phase == TouchPhase::Move) return holder_->setPosition(feet + Vec2{way * followShare, 0});

    holder_->setPosition(feet);
    // A cancelled touch puts the hero back, as the line above does for every end, but calls
    // nobody.
    if (phase == TouchPhase::Cancel) return;
    // Pulling to the right brings in the position before, to the left the one after: a way of -90
    // calls onSwipe(1).
    if (std::fabs(way) >= shortestSwipe)
        onSwipe(way > 0 ? -1 : 1);
    else if (std::fabs(way) < longestTap)
        onTap();
}
