/*
 * Makes the client's data models known to the registry `models`, so that replies can reach them. A
 * join hands over the model's global object under a name, together with handlers for the replies,
 * blocks and snapshots it wants, as HeroFrameModeData::join shows. Later GameModeData::parstServer
 * passes each reply to the registry, first for the model it is meant for and then for its blocks.
 * The handlers therefore have to be in place before the first reply is taken over.
 */
#include "src/data/InitData.h"

#include "src/data/GameModeData.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/LoginModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/ActiveArenaModeData.h"
#include "src/data/activity/ActiveBBTModeData.h"
#include "src/data/activity/ActiveCatModeData.h"
#include "src/data/activity/ActiveCostModeData.h"
#include "src/data/activity/ActiveCostRankModeData.h"
#include "src/data/activity/ActiveEnergyModeData.h"
#include "src/data/activity/ActiveFundModeData.h"
#include "src/data/activity/ActivePayModeData.h"
#include "src/data/activity/ActivePayOpenServerModeData.h"
#include "src/data/activity/ActiveShopModeData.h"
#include "src/data/activity/BingoModeData.h"
#include "src/data/activity/DailyLoginModeData.h"
#include "src/data/activity/SevenDayLoginModeData.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/data/activity/SignInModeData.h"
#include "src/data/activity/TaskModeData.h"
#include "src/data/activity/WheelModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/EnhanceModeData.h"
#include "src/data/card/ResolveModeData.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/data/family/FamilyGiftModeData.h"
#include "src/data/family/FamilyModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/data/modes/ReportModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/data/modes/WorldBossModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/data/shop/MysteryShopModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/data/social/ChatModeData.h"
#include "src/data/social/FriendModeData.h"
#include "src/data/social/MailModeData.h"

// A new model needs its header above and its join in this list. Without the join its global object
// still exists, but it receives only what other code writes into it directly.
void initData() {
    LoginModeData::join();
    RoleInfoModeData::join();
    // Not all of this model's data comes through its own handlers: the bag's "useItem" reply adds
    // skins and frames to it as well.
    HeroFrameModeData::join();
    VipModeData::join();
    // The bag's handlers reach into the cards, the frames and the role's data. They run when a
    // reply comes, not during the join, so they need those global objects and not their place in
    // this list.
    ItemModeData::join();
    CardModeData::join();
    RoleFateModeData::join();
    EnhanceModeData::join();
    EquipModeData::join();
    BloodModeData::join();
    ResolveModeData::join();
    FamilyGiftModeData::join();
    FamilyModeData::join();
    FamilyStageModeData::join();
    ArenaCrossModeData::join();
    ArenaModeData::join();
    ChallengeTownData::join();
    FBModeData::join();
    MatchBattleModeData::join();
    StrongestKorvanModeData::join();
    WarfareModeData::join();
    WorldBossCorssModeData::join();
    WorldBossModeData::join();
    ChatModeData::join();
    FriendModeData::join();
    MailModeData::join();
    // Registers a single handler, for the snapshot "familyInfo".
    FamilyObject::join();
    ActiveCatModeData::join();
    ActiveFundModeData::join();
    ActiveArenaModeData::join();
    ActiveBBTModeData::join();
    ActiveCostModeData::join();
    ActiveCostRankModeData::join();
    ActiveEnergyModeData::join();
    ActivePayModeData::join();
    ActivePayOpenServerModeData::join();
    ActiveShopModeData::join();
    BingoModeData::join();
    DailyLoginModeData::join();
    SevenDayLoginModeData::join();
    SevenDayModeData::join();
    SignInModeData::join();
    TaskModeData::join();
    WheelModeData::join();
    MysteryShopModeData::join();
    ShopModeData::join();
    FirstPayModeData::join();
    ReportModeData::join();
    StarWarModeData::join();
    TownModeData::join();
    // Joins without handlers, since its own parstServer is what feeds the registry; it reads the
    // clocks and month cards from the reply itself.
    GameModeData::join();
}
