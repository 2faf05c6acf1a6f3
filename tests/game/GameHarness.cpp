#include "tests/game/GameHarness.h"

#include "SourceRoot.h"
#include "engine/data/Files.h"
#include "engine/data/Store.h"
#include "src/common/JsonManager.h"
#include "src/common/Launcher.h"
#include "src/common/LuaUtil.h"
#include "src/data/InitData.h"
#include "src/data/ModelRegistry.h"
#include "src/display/Display.h"
#include "src/display/DisplayHooks.h"
#include "src/display/PlistManager.h"

GameHarness::GameHarness(const std::string& language) {
    files.addLast(SIXFOLD_ROOT);
    files.addLast(SIXFOLD_ROOT "/build/artwork");
    launcher.isCheck = 0;
    store.set("lang", language);
    initData();
    models.reset();
    connectDisplay();
    LuaUtil::init();
    PlistManager::initPlist();
    display.forgetViews();
}

GameHarness::~GameHarness() {
    display.forgetViews();
}

void GameHarness::addRow(std::string_view table, const Record& row) {
    std::vector<Value> rows;
    for (const Value& known : JsonManager::getJson(table, true)) rows.push_back(known);
    rows.push_back(row);
    JsonManager::setTable(table, Table(Value::list(rows)));
}
