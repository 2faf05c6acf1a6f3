#include "src/app/views/Battle/BattleLoading.h"

#include "engine/data/Random.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Action.h"
#include "engine/scene/BMFontLabel.h"
#include "engine/skeleton/SkeletonData.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/views/Battle/BattleBuffUtil.h"
#include "src/app/views/Battle/BattleNumbers.h"
#include "src/app/views/Battle/BattleOpenEft.h"
#include "src/data/battle/BattleReport.h"
#include "src/display/AudioManager.h"
#include "src/display/Display.h"
#include "src/display/SpineManager.h"
#include "src/display/Sprites.h"

// What is read here stays in the engine's caches until the next change of scene.
namespace {

constexpr float stepSeconds = 0.1f;

// Otherwise the pixels would go to the graphics side in the frame that first shows them.
void upload(const std::shared_ptr<Texture>& texture) {
    if (texture) texture->handle();
}

void loadFigure(const std::string& file) {
    if (file.empty()) return;
    if (const auto figure = loadSkeleton(file + ".json", file + ".atlas")) {
        for (const auto& [name, picture] : figure->atlas) upload(picture.texture);
    }
}

void loadPicture(const std::string& file) {
    if (!file.empty()) upload(findGamePicture(file).texture);
}

void loadSkill(const std::optional<BattleSkill>& skill) {
    if (!skill) return;
    loadFigure(LuaUtil::IS_CHECK ? BattleAssets::reviewHit : skill->effectFile);
    if (!skill->soundFile.empty()) AudioManager::preloadEffect(skill->soundFile);
}

void initSkillSpine(const BattleReport& report, int place) {
    for (int comp : {BattlePlace::mine, BattlePlace::enemy}) {
        const BattleCardData* fighter = report.fighterAt({comp, place});
        if (!fighter) continue;
        for (std::int64_t skill : fighter->skills) loadSkill(BattleSkill::find(skill));
        loadPicture(fighter->portrait);
        loadPicture(fighter->banner);
        loadFigure(fighter->rageAura);
    }
}

void initCrisSpine(const BattleReport& report, int place) {
    const BattleCardData* fighter = report.fighterAt({BattlePlace::enemy, place});
    if (!fighter) fighter = report.fighterAt({BattlePlace::mine, place});
    if (fighter) loadSkill(BattleSkill::find(fighter->cris, fighter->skin));
}

void loadBuff(const BattleBuff& buff) {
    if (!buff.hasRow) return;
    loadPicture(buff.icon);
    loadFigure(BattleBuffUtil::effectFile(buff));
}

// Skins do not tell all: there are copied skills, combos and buffs.
void loadAction(const BattleReport& report, const BattleAction& action) {
    loadSkill(action.skill);
    loadSkill(action.combo);
    for (const BattleHit& hit : action.runEnemys) {
        if (action.skill && action.skill->drawsTargets)
            loadPicture(report.fighterAt(hit.target)->staticPicture);
        for (const BattleBuff& buff : hit.adf) loadBuff(buff);
    }
    for (const BattleBuff& buff : action.myBuffList.value_or(action.firstmybuff)) loadBuff(buff);
    for (const auto& [where, buff] : action.endebuffs) loadBuff(buff);
    for (const auto& [where, buff] : action.myHerosBuffs) loadBuff(buff);
    for (const BattleAction& copy : action.copySkills) loadAction(report, copy);
}

void loadWhatAllBattlesShare() {
    using namespace BattleAssets;
    for (const char* file :
         {startEffect, deathEffect, speedAura, healEffect, cleanseEffect, tearEffect, prisonEffect})
        loadFigure(file);
    loadPicture(winBanner);
    loadPicture(loseBanner);
    loadFigure(comboBanner());
    loadFigure(finisherBanner());
    for (const char* file : {readySound, hitSound, healSound, buffSound, deathSound})
        AudioManager::preloadEffect(file);
    for (HitKind kind :
         {HitKind::Dodged, HitKind::Critical, HitKind::Absorbed, HitKind::Immune, HitKind::Counter})
        loadPicture(BattleNumbers::wordFor(kind));
    // A font reads its picture for the first label that it writes.
    for (const char* font : {damageFont, healthFont}) BMFontLabel("0", font);
}

}  // namespace

BattleLoading::BattleLoading()
    : bgImgName_("res/commonNo/loading/loading" + std::to_string(chance.integer(1, 5)) + ".png") {
    addSprite(this, bgImgName_, {Display::cx, Display::cy});
}

void BattleLoading::preload(const BattleReport& report, Handler<> done) {
    rehearse();
    std::vector<ActionPtr> steps;
    const auto addStep = [&steps](std::function<void()> what, float pause) {
        steps.push_back(sequence(call(std::move(what)), wait(pause)));
    };
    steps.push_back(wait(0.01f));
    for (int place = 1; place <= BattlePlace::positions; ++place)
        addStep([&report, place] { initSkillSpine(report, place); }, stepSeconds);
    addStep(loadWhatAllBattlesShare, stepSeconds);
    for (int place = 1; place <= BattlePlace::positions; ++place)
        addStep([&report, place] { initCrisSpine(report, place); }, stepSeconds);
    addStep(
        [&report] {
            for (const BattleAction& action : report.runList) loadAction(report, action);
        },
        1);
    steps.push_back(call([this, done] {
        remove();
        dropPicture(bgImgName_);
        done();
    }));
    run(sequence(std::move(steps)));
}

// A graphics driver prepares each way of drawing when it first meets it, which can take the time of
// several frames. So it meets masks, light and tints here, behind the picture.
void BattleLoading::rehearse() {
    Node* unseen = addAt<Node>(-1);
    const Vec2 middle{Display::cx, Display::cy};
    unseen->add<BattleOpenEft>()->runShow(bgImgName_, true);
    unseen->addChild(SpineManager::createPlayOnece(BattleAssets::startEffect, "begin"))->setPosition(middle);
    BattleNumbers::addHit(*unseen, middle, -1, HitKind::Critical);
}
