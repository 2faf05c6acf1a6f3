#include "src/data/InitData.h"

#include "src/data/ActiveCatModeData.h"
#include "src/data/ActiveFundModeData.h"
#include "src/data/BloodModeData.h"
#include "src/data/CardModeData.h"
#include "src/data/EnhanceModeData.h"
#include "src/data/EquipModeData.h"
#include "src/data/FamilyObject.h"
#include "src/data/FirstPayModeData.h"
#include "src/data/GameModeData.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/LoginModeData.h"
#include "src/data/ReportModeData.h"
#include "src/data/RoleFateModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/StarWarModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"

void initData() {
    LoginModeData::join();
    RoleInfoModeData::join();
    HeroFrameModeData::join();
    VipModeData::join();
    ItemModeData::join();
    CardModeData::join();
    RoleFateModeData::join();
    EnhanceModeData::join();
    EquipModeData::join();
    BloodModeData::join();
    FamilyObject::join();
    ActiveCatModeData::join();
    ActiveFundModeData::join();
    FirstPayModeData::join();
    ReportModeData::join();
    StarWarModeData::join();
    TownModeData::join();
    GameModeData::join();
}
