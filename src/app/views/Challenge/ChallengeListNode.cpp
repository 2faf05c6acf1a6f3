#include "src/app/views/Challenge/ChallengeListNode.h"

#include "src/app/widgets/Badges.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/modes/WorldBossModeData.h"
#include "src/display/FeatureGate.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/ViewsManager.h"
#include "src/enum/Unlock.h"

namespace {

// The entries fill the list, so nearly every drag begins on one: they give up sooner than icons do.
constexpr int mostMovesOfATap = 5;

// The world boss's screen also holds the summon of seals.
struct WorldBossRed : RedDotNode {
    WorldBossRed()
        : RedDotNode([] { return worldBossModeData.showsBadge() || bloodModeData.showsBadge(); }) {}
};

template <class Badge>
Node* addBadge(Node* entry) {
    return entry->add<Badge>();
}

struct Entry {
    Value feature = {};
    const char* unlock = nullptr;  // without one the entry stays locked
    Node* (*badge)(Node*) = nullptr;
    const char* guideKey = nullptr;
};

Entry entryOf(int id) {
    using namespace ClintEnum;
    static const std::map<int, Entry> entries{
        {10001, {moudleArena, Unlock::arena, addBadge<ArenaRed>, "arenaBtn"}},
        {10002, {moudlecChallengeTown, Unlock::tower, addBadge<ChallengeTownRed>, "towerBtn"}},
        {10003, {moudleWorldBoss, Unlock::worldBoss, addBadge<WorldBossRed>}},
        {10004, {moudleWarFare, Unlock::warfare, addBadge<WarfareRed>}},
        {10005, {moudleStarWar, Unlock::starWar}},
        {10006, {moudleWorldBossCross, Unlock::crossWorldBoss, addBadge<WorldCrossRed>}},
        {10007, {moudleArenaCross, Unlock::crossArena, addBadge<ArenaCrossRed>}},
        {10008, {korvan, nullptr, addBadge<StrongestKorvanRed>}},
        {10009, {matchBattle}},
        {10010, {jinbiaosai}},
        {10011, {powerMatch}},
    };
    auto found = entries.find(id);
    return found == entries.end() ? Entry() : found->second;
}

}  // namespace

ChallengeListNode::ChallengeListNode(int challangeId) {
    Value row = tableRow("challenge", challangeId);
    Entry entry = entryOf(challangeId);

    std::string folder = LuaUtil::IS_CHECK ? "res/appcheck/" : "res/common/uiChallenge/";
    UIButton* banner = addButton(this, folder + row["className"].text() + ".png", {}, {}, nullptr);
    banner->setSwallowTouches(false);
    banner->setEnabled(entry.feature.present());
    addSprite(this, "res/common/uiChallenge/challenge_bigFrame");
    addSprite(this, "res/common/uiChallenge/challenge_nameUnder", {0, -105});
    fitWidth(addText(this, rowName(row), 30, {0, -105}, 0.5f), 270);

    lock_ = addFeatureLock(this, entry.unlock, {250, 70});
    if (entry.badge) entry.badge(this)->setPosition(290, 100);

    // A locked entry asks the router too, which tells the level that opens it.
    // People tap what they read, so it reaches down to the end of the name plate.
    auto* area = addAt<TouchPanel>(1, Size{600, 230});
    area->setPosition(0, -15);
    area->setSwallowTouches(false);
    area->onTouch = [feature = entry.feature](TouchPhase phase, const Touch& touch) {
        if (phase == TouchPhase::Release && touch.moves <= mostMovesOfATap)
            ViewsManager::startModule(Record{{"moudle", feature}});
    };
    if (entry.guideKey) GuideRegister::registerBtn(area, entry.guideKey);
}
