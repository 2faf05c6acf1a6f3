/*
 * Runs one battle from reply to result. The constructor reads the report and builds the views
 * under the loading picture; when the preloading is done, startFight sets the playback going, and
 * either its end or the skip button leads to battleEndfun. A reply without a readable report
 * leaves both view pointers null, and onEnter then gives up before anything uses them.
 */
#include "src/app/views/Battle/BattleScene.h"

#include "engine/data/Scheduler.h"
#include "src/app/views/Battle/BattelResultNode.h"
#include "src/app/views/Battle/BattleLoading.h"
#include "src/app/views/Battle/BattleUI.h"
#include "src/app/views/Battle/BattleView.h"
#include "src/common/ChannelGroup.h"
#include "src/data/TownModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/display/PlistManager.h"
#include "src/display/SceneManager.h"

class RoleCreateView;

namespace {

constexpr int uiOrder = 1;
constexpr int loadingOrder = 1000;
constexpr int resultOrder = 3000;

constexpr double secondsBeforeSkip = 2;
constexpr double secondsToReadTip = 1.4;

// Where the report does not tell, the way here does: nobody else comes from the login.
bool isOfNewcomer(const Value& reply) {
    const Value type = reply["data"]["fightType"];
    return type.isZero() ? reply["from"].view() == "LoginScene" : type.integer() == ClintEnum::newBee;
}

}  // namespace

BattleScene::BattleScene(const Value& reply)
    : Scene("BattleScene"), rawData_(BattleReport::read(reply["data"])), isNewcomer_(isOfNewcomer(reply)) {
    // Set for a failed reply too, so that the value of an earlier battle does not stay behind.
    townModeData.mainMoudle = rawData_ ? rawData_->mainMoudle : Value();
    auto* loading = addAt<BattleLoading>(loadingOrder);
    if (!rawData_) return;

    PlistManager::addPlist("res/common/uiBattle/UIBattlePlist");
    ui_ = addAt<BattleUI>(uiOrder, rawData_->maySkip(), [this] { battleEndfun(); });
    battleView_ = add<BattleView>(*rawData_, *ui_, [this] { battleEndfun(); });
    listenForShake(ClintEnum::vebrate1Begin, ClintEnum::vebrate1End, 16, vebrate1BeginAct_);
    listenForShake(ClintEnum::vebrate2Begin, ClintEnum::vebrate2End, 25, vebrate2BeginAct_);
    loading->preload(*rawData_, stock_, [this] { startFight(); });
}

void BattleScene::onEnter() {
    if (!rawData_) return giveUp();
    AudioManager::playBackgroundMusic(AudioManager::MusicConfig::FightScene);
}

void BattleScene::onExit() {
    // BattleUI changes the time scale when it enters, and the scale would otherwise outlast the
    // battle.
    setTimeScale(1);
}

// Skill effects shake the field, but not the buttons over it.
void BattleScene::listenForShake(std::string_view begin, std::string_view end, float way, ActionId& shake) {
    // The id is kept by reference in a member of the scene; it is 0 while no shake runs, so a
    // second begin does not start another on top.
    listen(this, begin, [this, way, &shake] {
        if (!shake)
            shake =
                battleView_->run(repeatForever(sequence(moveBy(0.03f, {way, 0}), moveBy(0.01f, {-way, 0}))));
    });
    listen(this, end, [this, &shake] {
        // Only the shake is stopped, since the playback's pending steps are actions on the same
        // node. The field may be halfway through a move, hence the return to 0, 0.
        battleView_->stop(std::exchange(shake, 0));
        battleView_->setPosition(0, 0);
    });
}

void BattleScene::startFight() {
    battleView_->fightStart();
    // Despite its name, isClose set to true is what lets the skip button work: at once for this
    // channel group, after two seconds for the others.
    ui_->isClose = channelGroup() == "wz";
    after(this, secondsBeforeSkip, [this] { ui_->isClose = true; });
}

void BattleScene::battleEndfun() {
    // Both the skip button and the end of the playback come here, and the second to do so must not
    // open another result.
    if (std::exchange(battleEnd_, true)) return;
    battleView_->stopPlayback();
    if (isNewcomer_) return askForRole();
    addAt<BattelResultNode>(resultOrder, *rawData_, battleView_->allHeroNode());
}

// The tip would go with this scene, so the scene stays for as long as it is shown.
void BattleScene::giveUp() {
    display.showTip(text(Text::dataError));
    after(this, secondsToReadTip,
          [this] { isNewcomer_ ? askForRole() : g_sceneManager.changeScene("MainTownScene"); });
}

void BattleScene::askForRole() {
    addChild(display.makeView<RoleCreateView>(), resultOrder);
}
