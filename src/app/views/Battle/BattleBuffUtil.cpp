/*
 * Keeps a fighter's list of buffs and turns it into looping effects and rows of icons. A table
 * maps the type of a buff to its look, and effectKey decides which buffs share one effect node in
 * effects_. Adding and removing by list touch the effects at once, while a refresh replaces the
 * list, drops effects that no buff calls for and rebuilds the icons.
 */
#include "src/app/views/Battle/BattleBuffUtil.h"

#include <algorithm>
#include <set>

#include "engine/scene/Sprite.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/views/Battle/BattleGround.h"
#include "src/app/views/Battle/FightCardNodeUtil.h"
#include "src/display/SpineManager.h"
#include "src/display/Sprites.h"

namespace {

constexpr std::size_t iconsInRow = 4;
constexpr float iconPitch = 30;
constexpr float iconSize = 38;
constexpr int firstRoundOfSpeedAura = 4;

// The effect of a type of buff, and where it stands on the fighter.
struct Look {
    std::string_view type;
    std::string_view file;
    float scale;
    float y;
    int order = 100;
    bool stacks = false;  // buffs with effects of their own show them side by side
};

constexpr Look looks[] = {
    {"daze", "yunxuan", 1, 530, 0},          {"shield", "hudun", 1.55f, 120, 0},
    {"up", "tishen", 1.55f, 140, 100, true}, {"down", "xuruo", 1.55f, 140, 100, true},
    {"bleed", "liuxue", 1.55f, 140},         {"invincible", "wudi", 1.55f, 140},
    {"seal", "chenmo", 1.55f, 465},          {"deepen", "yishang", 1.35f, 160},
    {"mark", "fuchouyinji", 2.55f, -195},    {"curtain", "dikangjineng", 2.55f, 100},
    {"stealBuff", "feirou2", 1.55f, 150},    {"antiHeal", "jianzhiliao", 1.55f, 150},
    {"addHeal", "tigaozhiliao", 1.55f, 150}, {"addBloodDamage", "liuxuejiaqiang", 1.55f, 150},
};

const Look* lookOf(const BattleBuff& buff) {
    const std::string_view type = buff.type == "curtain1" ? "curtain" : std::string_view(buff.type);
    const Look* look = std::ranges::find(looks, type, &Look::type);
    return look == std::end(looks) ? nullptr : look;
}

// The text is a file and an animation with a colon between, such as "yunxuan:play" for a daze that
// brings no effect of its own.
std::string effectText(const BattleBuff& buff, const Look& look) {
    return buff.effect.empty() ? std::string(look.file) + ":play" : buff.effect;
}

// Buffs with the same key share one effect.
std::string effectKey(const BattleBuff& buff) {
    // A type without a look gives an empty key, which never enters effects_. For a stacking type
    // the text is part of the key, so two "up" buffs with different effects get two nodes.
    const Look* look = lookOf(buff);
    if (!look) return {};
    return std::string(look->type) + (look->stacks ? effectText(buff, *look) : "");
}

}  // namespace

BattleBuffUtil::BattleBuffUtil(FightCardNodeUtil& orginNode, const BattleGround& ground)
    : orginNode_(orginNode), ground_(ground) {}

std::string BattleBuffUtil::effectFile(const BattleBuff& buff) {
    const Look* look = lookOf(buff);
    if (!look) return {};
    const std::string text = effectText(buff, *look);
    return "res/commonNo/effect/buff/" + text.substr(0, text.find(':'));
}

void BattleBuffUtil::addBuffById(const BattleBuffs& buffs) {
    for (const BattleBuff& buff : buffs) {
        if (!buff.hasRow) continue;
        addBuffEft(buff);
        buffList_.push_back(buff);
    }
}

void BattleBuffUtil::remBuffById(const BattleBuffs& buffs) {
    for (const BattleBuff& buff : buffs) {
        // The effect goes only if the list really held the buff.
        if (std::erase(buffList_, buff) > 0) removeEffect(effectKey(buff));
    }
}

void BattleBuffUtil::addBuffOneId(const BattleBuff& buff) {
    if (!buff.hasRow) return;
    // Comes before the check for a held buff, so that an effect taken away by endDaze returns when
    // the same buff is added again.
    addBuffEft(buff);
    if (std::ranges::count(buffList_, buff) > 0) return;
    buffList_.push_back(buff);
    reflishBuffView();
}

void BattleBuffUtil::reflishBuffView(BattleBuffs buffs) {
    // The argument is a copy, which lets the overload without arguments pass buffList_ itself.
    buffList_ = std::move(buffs);
    std::set<std::string> held;
    for (const BattleBuff& buff : buffList_) {
        addBuffEft(buff);
        held.insert(effectKey(buff));
        if (buff.type == "speUp") addSpeedAura();
    }
    // The node must leave the scene before its entry goes, as the map holds only a plain pointer.
    std::erase_if(effects_, [&held](const auto& effect) {
        if (held.contains(effect.first)) return false;
        effect.second->remove();
        return true;
    });
    addIcons();
}

void BattleBuffUtil::showIcons(bool shown) {
    if (buffNode_) buffNode_->setVisible(shown);
}

void BattleBuffUtil::addBuffEft(const BattleBuff& buff) {
    const Look* look = lookOf(buff);
    if (!look) return;
    // A reference into the map: a new key starts as null and is filled below, while a filled one
    // means that the effect already plays.
    Node*& effect = effects_[effectKey(buff)];
    if (effect) return;
    effect = orginNode_.addChild(SpineManager::createCsvBuffSpine(effectText(buff, *look)), look->order);
    effect->setScale(look->scale);
    effect->setPosition(0, look->y);
}

void BattleBuffUtil::removeEffect(const std::string& key) {
    // An unknown key yields an empty handle, so removing an effect that is not shown does nothing.
    if (auto effect = effects_.extract(key)) effect.mapped()->remove();
}

// A buff without a row has no icon, yet counts when it comes to where a row begins.
void BattleBuffUtil::addIcons() {
    if (buffNode_) buffNode_->remove();
    buffNode_ = orginNode_.add<Node>();
    Vec2 place{-80, 460};
    for (std::size_t i = 0; i < buffList_.size(); ++i) {
        if (!buffList_[i].hasRow) continue;
        // Index 0 starts a row and so lands on (-80, 430), index 3 on (10, 430), and index 4 opens
        // the next row at (-80, 400).
        place = i % iconsInRow == 0 ? Vec2{-80, place.y - iconPitch} : place + Vec2{iconPitch, 0};
        Sprite* icon = addSprite(buffNode_, buffList_[i].icon, place);
        // Shrinks wide icons only: one of 76 gets a scale of 0.5, one of 30 keeps its size.
        icon->setScale(iconSize / std::max(icon->size().width, iconSize));
    }
}

// It stays for the rest of the battle, also when its buff has gone.
void BattleBuffUtil::addSpeedAura() {
    // A speed buff held earlier gets its aura at the first refresh from round 4 on.
    if (speUpNode_ || ground_.runRound < firstRoundOfSpeedAura) return;
    speUpNode_ =
        orginNode_.speUpNodeBuff()->addChild(SpineManager::createAndPlay(BattleAssets::speedAura, "play"));
    speUpNode_->setScale(1.9f);
    speUpNode_->setPosition(20, 250);
}
