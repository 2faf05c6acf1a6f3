/*
 * Decides which music and effects belong to a scene, a view or a click, and passes them to the
 * device. A change of scene goes through preloadMusic(), which looks up the loader of the running
 * scene, lets the old effects go, loads the new ones and starts the music. Loaded paths are kept
 * in two lists, one for the scene and one for views, so that either can be unloaded alone. The
 * switches are read from g_localShare at each load and each play, so a changed switch has to be
 * stored before anything is loaded or played.
 */
#include "src/earlier/services/GAudioManager.h"

#include <algorithm>
#include <array>

#include "src/earlier/outside/BattleManager.h"
#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/services/Local.h"
#include "src/earlier/tables/AudioConfig.h"
#include "src/earlier/tables/NamedText.h"

namespace earlier {

namespace {

// What a view has of its own, by keys of AudioConfig.
struct ViewSounds {
    std::string_view view;
    // Slots that a row leaves out are empty; preloadViewEffect() skips them, and an empty first
    // slot marks a view with nothing to load.
    std::array<std::string_view, 5> loadList;
    std::string_view backGroundMusic;
    std::string_view openSound;
};

constexpr ViewSounds viewSounds[] = {
    {"RecycleSystemView", {"EXPLODE_SOUND", "EXPLODE_ITEM_SOUND"}},
    {"GeniusView", {"GRADE_SOUND", "LV_UP_SOUND", "TRAIN_SOUND", "FATE_SOUND", "TOP_UP_SOUND"}},
    {"FuncsView", {"PUIRFY_SOUND", "STRONG_SOUND"}},
    {"LevelView", {"BATTLE_TIP_OPEN_SOUND"}},
    {"ArenaView", {}, "SCENE_ARENA_MUSIC"},
};

// The buttons of the login scene that do not sound like entering the game.
constexpr NamedText loginButtons[] = {
    {"cp_btn_list", "CHANGE_ACC_SOUND"},
    {"cp_btn_old_start", "SELEC_SERV_SOUND"},
    {"btn_left", "SELEC_SERV_SOUND"},
    {"btn_right", "SELEC_SERV_SOUND"},
};

constexpr int shopView = 700;

// A view outside the table gets an empty record, so callers need no check of their own.
ViewSounds soundsOf(std::string_view view) {
    const auto* found = std::ranges::find(viewSounds, view, &ViewSounds::view);
    return found == std::end(viewSounds) ? ViewSounds() : *found;
}

// Anything but a stored false counts as on.
bool isOn(std::string_view option) {
    return g_localShare->get(option) != Value(false);
}

void storeSwitch(std::string_view option, bool on) {
    if (g_localShare->get(option) != Value(on)) g_localShare->update(option, on);
}

std::string_view battleMusic(std::string_view key) {
    // Without a battle the optional is empty and equals none of these kinds, so the landscape
    // decides, with "senlin" standing in for an empty key.
    const std::optional<BattleKind> kind = g_battleManager->getBattleType();
    if (kind == BattleArena || kind == BattleRobHoly || kind == BattleEngergy || kind == BattleScore)
        return AudioConfig::path("SCENE_ARENA_MUSIC");
    return AudioConfig::SCENE_BATTLE_MUSIC(key.empty() ? "senlin" : key);
}

// The function views of pets, equipment and holy items with their sub-views, and the arena.
bool keepsRollsQuiet(int view) {
    // Whole-number division takes in ten views at a time: 215 / 10 is 21, so 210 to 219 are all
    // quiet.
    return view / 10 == 21 || view / 10 == 31 || view / 10 == 41 || view == 1000;
}

bool summonShowRuns() {
    const Node* tips = g_sceneManager->getTipsLayer();
    return tips && std::ranges::any_of(tips->children(), [](const auto& child) {
               return child->name() == "s_newPetShow" || child->name() == "s_drawTen";
           });
}

}  // namespace

// This class is no Node, so its listeners have no owner to end with. They hold this object's
// address, and the destructor has to remove them.
GAudioManager::GAudioManager(SoundDevice& device) : device_(device) {
    clickListener_ = customEvents().addEvt(CLICK_SOUND_EVENT, this, &GAudioManager::palyButtonEffect);
    slideListener_ = customEvents().addEvt(SLIDE_SOUND_EVENT, [this](Context::Event&) { playSlideEffect(); });
    // Here alone the text "false" counts as off too.
    const bool off = !isOn(Local::sound) || g_localShare->get(Local::sound).view() == "false";
    device_.setEffectsVolume(off ? 0 : 1);
}

GAudioManager::~GAudioManager() {
    customEvents().removeEvt(clickListener_);
    customEvents().removeEvt(slideListener_);
}

GAudioManager::Preload GAudioManager::preloadOfRunningScene() {
    const std::string_view scene = g_sceneManager->runningSceneName();
    if (scene == SceneSwitcher::loginScene) return &GAudioManager::loginPreload;
    if (scene == SceneSwitcher::cityScene) return &GAudioManager::cityPreload;
    if (scene == SceneSwitcher::battleScene) return &GAudioManager::battlePreload;
    return nullptr;
}

void GAudioManager::preloadMusic(std::string battleMusicKey) {
    // Stored before the loader runs, since battlePreload() takes no argument and reads the key
    // from here.
    battleMusicKey_ = std::move(battleMusicKey);
    if (device_.isMusicPlaying()) stop();
    // A scene without a loader keeps the effects already loaded and the last scene music, which is
    // then played again.
    if (Preload preload = preloadOfRunningScene()) {
        releaseEffects();
        (this->*preload)();
    }
    playBackgroundMusic();
}

void GAudioManager::loginPreload() {
    preloadScene(AudioConfig::path("SCENE_LOGIN_MUSIC"),
                 {"NOTICE_SOUND", "ENTER_GAME_SOUND", "SELEC_SERV_SOUND", "CHANGE_ACC_SOUND"});
}

void GAudioManager::cityPreload() {
    preloadScene(
        AudioConfig::path("SCENE_CITY_MUSIC"),
        {"BTN_SOUND", "OPEN_SOUND", "CLOSE_SOUND", "NOT_ENOUGH_SOUND", "ROLL_NUM_SOUND", "SLIDE_SOUND"});
}

void GAudioManager::battlePreload() {
    preloadScene(battleMusic(battleMusicKey_),
                 {"WAR_STAR_SOUND", "BTN_SOUND", "WAR_WIN_SOUND", "WAR_FAIL_SOUND", "WAR_REW_SOUND",
                  "ROLL_NUM_SOUND", "TEAM_UP_SOUND"});
}

void GAudioManager::preloadScene(std::string_view music, std::initializer_list<std::string_view> effectKeys) {
    // Only noted here; the callers decide whether it starts. optionEffect() loads a scene's
    // effects again without touching the music that plays.
    backGroundMusic_ = music;
    for (std::string_view key : effectKeys) preloadSceneSound(AudioConfig::path(key));
}

void GAudioManager::preloadSceneSound(std::string_view path) {
    preloadInto(sceneSounds_, path);
}

void GAudioManager::preloadViewSound(std::string_view path) {
    preloadInto(viewSounds_, path);
}

void GAudioManager::preloadInto(std::vector<std::string>& list, std::string_view path) {
    // With the sound off nothing is loaded or listed, so the lists name just what was handed to
    // the device.
    if (!isOn(Local::sound)) return;
    device_.preloadEffect(path);
    list.emplace_back(path);
}

void GAudioManager::releaseEffects(Effects which) {
    auto release = [this](std::vector<std::string>& list) {
        for (const std::string& path : list) device_.unloadEffect(path);
        list.clear();
    };
    // OfScene passes the first test and fails the second, OfView the other way round, and Both
    // passes the two.
    if (which != Effects::OfView) release(sceneSounds_);
    if (which != Effects::OfScene) release(viewSounds_);
}

void GAudioManager::releaseSoundByRes(std::string_view path, SoundHandle handle) {
    if (!path.empty()) device_.unloadEffect(path);
    stopSound(handle);
}

void GAudioManager::playBackgroundMusic(std::string_view path) {
    // The scene may have set no music yet, so the path can still be empty after this.
    if (path.empty()) path = backGroundMusic_;
    if (isOn(Local::backgroundMusic) && !path.empty()) device_.playMusic(path);
}

SoundHandle GAudioManager::playEffect(std::string_view path, bool loop) {
    // The 0 given for silence can go back into stopSound(), which ignores it.
    return isOn(Local::sound) && !path.empty() ? device_.playEffect(path, loop) : 0;
}

SoundHandle GAudioManager::playEffectByConfig(std::string_view key, bool loop) {
    return playEffect(AudioConfig::path(key), loop);
}

void GAudioManager::stopSound(SoundHandle handle) {
    if (handle != 0) device_.stopEffect(handle);
}

void GAudioManager::stop(bool release) {
    // Effects are stopped before their files are unloaded.
    device_.stopAllEffects();
    if (release) releaseEffects();
    device_.stopMusic();
}

void GAudioManager::dispatchClickSoundEvent(Node* sender) {
    customEvents().dispatchEvt({CLICK_SOUND_EVENT, {}, sender});
}

void GAudioManager::palyButtonEffect(const Context::Event& click) {
    std::string_view key = "BTN_SOUND";
    if (g_sceneManager->runningSceneName() == SceneSwitcher::loginScene) {
        // A click without a sender gets an empty key here and so ends up with the sound of
        // entering the game.
        key = click.sender ? textOf(loginButtons, click.sender->name()) : std::string_view();
        if (key.empty()) key = "ENTER_GAME_SOUND";
    }
    playEffectByConfig(key);
}

SoundHandle GAudioManager::playRollNumSound(bool loop, bool checkView) {
    // Without a current view the number is 0, which is none of the quiet views.
    const int view = g_sceneManager->getCurrentViewID().value_or(0);
    if (checkView && keepsRollsQuiet(view)) return 0;
    if (view == shopView && summonShowRuns()) return 0;
    return playEffectByConfig("ROLL_NUM_SOUND", loop);
}

void GAudioManager::playFlyMsgSound() {
    // Before the first message the handle is 0, and nothing is stopped.
    stopSound(messageSound_);
    messageSound_ = playEffectByConfig("NOT_ENOUGH_SOUND");
}

void GAudioManager::preloadViewEffect(std::string_view view) {
    for (std::string_view key : soundsOf(view).loadList) {
        if (!key.empty()) preloadViewSound(AudioConfig::path(key));
    }
}

void GAudioManager::playViewOpenEffect(std::string_view view) {
    const ViewSounds own = soundsOf(view);
    // Music switched off stays off: the device is stopped either way, and playBackgroundMusic()
    // checks the switch before it starts the view's own piece.
    if (!own.backGroundMusic.empty()) {
        device_.stopMusic();
        playBackgroundMusic(AudioConfig::path(own.backGroundMusic));
    }
    playEffectByConfig(own.openSound.empty() ? "OPEN_SOUND" : own.openSound);
}

void GAudioManager::playViewCloseEffect(std::string_view view) {
    if (view.empty()) playEffectByConfig("CLOSE_SOUND");
    const ViewSounds own = soundsOf(view);
    if (!own.loadList.front().empty()) releaseEffects();
    // The music of a view never overwrites backGroundMusic_, so a call without a path brings back
    // that of the scene.
    if (!own.backGroundMusic.empty()) {
        device_.stopMusic();
        playBackgroundMusic();
    }
}

void GAudioManager::optionBackGroundMusic(bool on) {
    // Stored first, because playBackgroundMusic() reads the switch and would stay silent on the
    // old value.
    storeSwitch(Local::backgroundMusic, on);
    if (on)
        playBackgroundMusic();
    else
        device_.stopMusic();
}

void GAudioManager::optionEffect(bool on) {
    // Stored first here too: preloadInto() would load nothing while the old value still said off.
    storeSwitch(Local::sound, on);
    if (!on) {
        device_.stopAllEffects();
        releaseEffects();
        // All effects have just been stopped, so the old handle must not be used to stop one
        // again.
        messageSound_ = 0;
    } else if (Preload preload = preloadOfRunningScene()) {
        (this->*preload)();
    }
    device_.setEffectsVolume(on ? 1 : 0);
}

void GAudioManager::turnDownVolume() {
    // The effects stay loaded, since stop() releases nothing by default; turnUpVolume() can do
    // with the volume alone when the music is switched off.
    device_.setEffectsVolume(0);
    stop();
}

void GAudioManager::turnUpVolume() {
    // Starts the music afresh and reloads the scene's effects, with the key of the last battle, so
    // a battle gets its landscape back.
    if (isOn(Local::backgroundMusic)) preloadMusic(battleMusicKey_);
    if (isOn(Local::sound)) device_.setEffectsVolume(1);
}

}  // namespace earlier
