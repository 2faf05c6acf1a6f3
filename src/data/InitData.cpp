#include "src/data/InitData.h"

#include "src/data/GameModeData.h"
#include "src/data/LoginModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"

void initData() {
    LoginModeData::join();
    VipModeData::join();
    TownModeData::join();
    GameModeData::join();
}
