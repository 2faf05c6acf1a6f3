/*
 * Reads figures, pictures and sounds ahead of the fight and keeps the figures and textures alive
 * through one set of shared pointers. The public methods walk the report in portions, so that a
 * caller can spread them over several steps, and all end in loadFigure, loadPicture or loadSkill.
 * Their order does not matter, and whatever is met twice is held once.
 */
#include "src/app/views/Battle/BattleStock.h"

#include "engine/render/Pictures.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/text/BitmapFont.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/views/Battle/BattleBuffUtil.h"
#include "src/app/views/Battle/BattleNumbers.h"
#include "src/common/LuaUtil.h"
#include "src/data/battle/BattleReport.h"
#include "src/display/AudioManager.h"
#include "src/display/Sprites.h"

void BattleStock::hold(const std::shared_ptr<Texture>& texture) {
    if (!texture) return;
    // Otherwise the pixels would go to the graphics side in the frame that first shows them.
    texture->handle();
    held_.insert(texture);
}

void BattleStock::loadFigure(const std::string& file) {
    if (file.empty()) return;
    const auto figure = loadSkeleton(file + ".json", file + ".atlas");
    // A figure that is already in the set had its textures held the first time, so its atlas is
    // not walked again.
    if (!figure || !held_.insert(figure).second) return;
    for (const auto& [name, picture] : figure->atlas) hold(picture.texture);
}

void BattleStock::loadPicture(const std::string& file) {
    if (!file.empty()) hold(findGamePicture(file).texture);
}

void BattleStock::loadSkill(const std::optional<BattleSkill>& skill) {
    if (!skill) return;
    // In review mode one common effect stands in for that of each skill, but the sound is still
    // the skill's own.
    loadFigure(LuaUtil::IS_CHECK ? BattleAssets::reviewHit : skill->effectFile);
    if (!skill->soundFile.empty()) AudioManager::preloadEffect(skill->soundFile);
}

void BattleStock::initSkillSpine(const BattleReport& report, int place) {
    // A position may be empty on either side; the other side's fighter is still read.
    for (int comp : {BattlePlace::mine, BattlePlace::enemy}) {
        const BattleCardData* fighter = report.fighterAt({comp, place});
        if (!fighter) continue;
        for (std::int64_t skill : fighter->skills) loadSkill(BattleSkill::find(skill));
        loadPicture(fighter->portrait);
        loadPicture(fighter->banner);
        loadFigure(fighter->rageAura);
    }
}

void BattleStock::initCrisSpine(const BattleReport& report, int place) {
    const BattleCardData* fighter = report.fighterAt({BattlePlace::enemy, place});
    // Mine is a fallback for an empty enemy position. With both present only the enemy's is read
    // here; loadAction reads the skills that an action really uses.
    if (!fighter) fighter = report.fighterAt({BattlePlace::mine, place});
    if (fighter) loadSkill(BattleSkill::find(fighter->cris, fighter->skin));
}

void BattleStock::loadBuff(const BattleBuff& buff) {
    if (!buff.hasRow) return;
    loadPicture(buff.icon);
    loadFigure(BattleBuffUtil::effectFile(buff));
}

// Skins do not tell all: there are copied skills, combos and buffs.
void BattleStock::loadAction(const BattleReport& report, const BattleAction& action) {
    // A skill or combo that the action lacks is an empty optional, which loadSkill passes over.
    loadSkill(action.skill);
    loadSkill(action.combo);
    for (const BattleHit& hit : action.runEnemys) {
        // The target is dereferenced unchecked, so each hit of such a skill must name a fighter of
        // the report.
        if (action.skill && action.skill->drawsTargets)
            loadPicture(report.fighterAt(hit.target)->staticPicture);
        for (const BattleBuff& buff : hit.adf) loadBuff(buff);
    }
    for (const BattleHit& hit : action.runEnemys3) {
        for (const BattleBuff& buff : hit.adf) loadBuff(buff);
    }
    // The list from the end of the attack is taken where there is one, even if it is empty;
    // otherwise the buffs from the start of the turn.
    for (const BattleBuff& buff : action.myBuffList.value_or(action.firstmybuff)) loadBuff(buff);
    for (const auto& [where, buff] : action.endebuffs) loadBuff(buff);
    for (const auto& [where, buff] : action.myHerosBuffs) loadBuff(buff);
    // Copies are whole actions that may hold copies themselves, so this goes down until an action
    // has none.
    for (const BattleAction& copy : action.copySkills) loadAction(report, copy);
}

void BattleStock::loadWhatAllBattlesShare() {
    using namespace BattleAssets;
    for (const char* file : {startEffect, deathEffect, speedAura, healEffect, cleanseEffect, tearEffect,
                             prisonEffect, lanternsEffect, gloryEffect, dazeEffect})
        loadFigure(file);
    for (const char* file : {winBanner, loseBanner, resultBoard}) loadPicture(file);
    loadFigure(comboBanner());
    loadFigure(finisherBanner());
    for (const char* file : {readySound, hitSound, healSound, buffSound, deathSound})
        AudioManager::preloadEffect(file);
    for (HitKind kind :
         {HitKind::Dodged, HitKind::Critical, HitKind::Absorbed, HitKind::Immune, HitKind::Counter})
        loadPicture(BattleNumbers::wordFor(kind));
    // The digits come from these font pictures, and the first blow needs them as much as the words
    // above.
    for (const char* font : {damageFont, healthFont}) {
        for (const std::string& file : BitmapFont::file(font)->pictures()) hold(findPicture(file).texture);
    }
}
