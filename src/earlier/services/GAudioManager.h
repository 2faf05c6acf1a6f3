#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "src/earlier/outside/SoundDevice.h"
#include "src/earlier/services/Context.h"

namespace earlier {

// The older game's sound: the music of scenes, views and battles, the effects that each keeps
// ready, the clicks of the widgets, and the player's two switches, which lie in g_localShare.
//
//     g_audioManager->playEffectByConfig("WAR_WIN_SOUND");
class GAudioManager {
public:
    // What widgets post on customEvents().
    static constexpr char CLICK_SOUND_EVENT[] = "SOUND.CLICKED_EVENT";
    static constexpr char SLIDE_SOUND_EVENT[] = "SOUND.SLIDE_EVENT";

    enum class Effects { Both, OfScene, OfView };

    explicit GAudioManager(SoundDevice& device);
    ~GAudioManager();
    GAudioManager(const GAudioManager&) = delete;
    GAudioManager& operator=(const GAudioManager&) = delete;

    // Changes to the effects and music of the running scene. The key names a battle's landscape.
    void preloadMusic(std::string battleMusicKey = {});
    void loginPreload();
    void cityPreload();
    void battlePreload();
    void preloadSceneSound(std::string_view path);
    void preloadViewSound(std::string_view path);
    void releaseEffects(Effects which = Effects::Both);
    void releaseSoundByRes(std::string_view path, SoundHandle handle = 0);

    // Without a path, the music of the scene.
    void playBackgroundMusic(std::string_view path = {});
    // The handle is 0 when nothing plays.
    SoundHandle playEffect(std::string_view path, bool loop = false);
    SoundHandle playEffectByConfig(std::string_view key, bool loop = false);
    void stopSound(SoundHandle handle);
    void stopMusic() { device_.stopMusic(); }
    // Silences effects and music.
    void stop(bool release = false);

    void dispatchClickSoundEvent(Node* sender = nullptr);
    void palyButtonEffect(const Context::Event& click);
    void playSlideEffect() { playEffectByConfig("SLIDE_SOUND"); }
    void playDragOnEffect() { playEffectByConfig("BTN_SOUND"); }
    void playDragEndEffect() { playEffectByConfig("CHANGE_ACC_SOUND"); }
    // Quiet during a summon show, and with `checkView` in the views that have sounds of their own.
    SoundHandle playRollNumSound(bool loop, bool checkView);
    // Cuts off its own last playing.
    void playFlyMsgSound();

    // By the names of ViewInfo.
    void preloadViewEffect(std::string_view view);
    void playViewOpenEffect(std::string_view view = {});
    void playViewCloseEffect(std::string_view view = {});

    // The player's switches.
    void optionBackGroundMusic(bool on);
    void optionEffect(bool on);
    // Silence for a while, and its end; the switches stay as they are.
    void turnDownVolume();
    void turnUpVolume();

private:
    using Preload = void (GAudioManager::*)();
    // Null for a scene without sounds of its own.
    static Preload preloadOfRunningScene();
    void preloadScene(std::string_view music, std::initializer_list<std::string_view> effectKeys);
    void preloadInto(std::vector<std::string>& list, std::string_view path);

    SoundDevice& device_;
    std::string backGroundMusic_;
    std::string battleMusicKey_;  // of the running battle, or the last one
    std::vector<std::string> sceneSounds_;
    std::vector<std::string> viewSounds_;
    SoundHandle messageSound_ = 0;
    std::string clickListener_;
    std::string slideListener_;
};

inline GAudioManager* g_audioManager = nullptr;

}  // namespace earlier
