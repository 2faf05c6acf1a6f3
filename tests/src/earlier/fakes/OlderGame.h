#pragma once

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "src/earlier/managers/ExpeditionManager.h"
#include "src/earlier/managers/TransformManager.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/Http.h"
#include "src/earlier/services/Local.h"
#include "src/earlier/tables/ViewInfo.h"
#include "tests/src/earlier/fakes/FakeBags.h"
#include "tests/src/earlier/fakes/FakePlayer.h"
#include "tests/src/earlier/fakes/FakeServices.h"
#include "tests/support/ScratchFolder.h"
#include "tests/support/ZoneWithSummerTime.h"

namespace earlier {

// The older game for a test: a fake behind every global that the layer calls, and the layer's own
// services on top of them, with the tables of res/config. It needs no window; a test that does
// derives from Harness after it, so that its screens leave while the globals are still there.
//
//     struct MallTest : testing::Test, OlderGame {};
struct OlderGame {
    static constexpr char gameKey[] = "00112233445566778899AABBCCDDEEFF";

    // The search path, the settings and a time zone with summer time, all put back at the end.
    class Surroundings {
    public:
        explicit Surroundings(const ScratchFolder& folder);
        ~Surroundings();

    private:
        Files files_ = files;
        Settings settings_ = settings;
        ZoneWithSummerTime zone_;
    };

    // Lets the timers run for that long, in frames of a sixtieth of a second.
    static void pass(double seconds);
    // A time by the clock on the wall, "2026-03-05 13:00:00".
    static std::int64_t localTime(const char* text);

    CapturedLog console;
    ScratchFolder folder;  // first on the search path; holds the local store
    Surroundings surroundings{folder};

    Installed<FakeSelf, g_selfModel> self;
    Installed<FakePets, g_petManager> pets;
    Installed<FakeItems, g_itemManager> items;
    Installed<FakeEquips, g_equipManager> equips;
    Installed<FakeHolies, g_holyManager> holies;
    Installed<FakeAwakeItems, g_awakeItemManager> awakeItems;
    Installed<FakeMechas, g_mechaManager> mechas;
    Installed<FakeBattlePets, g_battlePetManager> battlePets;
    Installed<FakeSystems, g_systemModelManager> systems;
    Installed<FakeGuild, g_guildManager> guild;
    Installed<FakeSacred, g_sacredManager> sacred;
    Installed<FakeLevels, g_levelManager> levels;
    Installed<FakeBattle, g_battleManager> battle;
    Installed<FakeTips, g_tipManager> tips;
    Installed<FakeSdk, g_sdkManager> sdk;
    Installed<FakeServer, g_svrManager> server;
    Installed<FakeScenes, g_sceneManager> scenes;
    FakeSound sound;

    // Each may use those above it.
    Installed<Context, g_gameContext> context;
    Installed<ViewInfo, g_viewInfo> views;
    Installed<Local, g_localShare> local{folder.path()};
    Installed<GAudioManager, g_audioManager> audio{sound};
    Installed<Http, http> client;
    Installed<ClientDB, g_clientDB> db;
    Installed<UIHelper, g_uiHelper> ui;
    Installed<ExpeditionManager, g_expeditionManager> expedition;
    Installed<TransformManager, g_transformManager> transform;
};

}  // namespace earlier
