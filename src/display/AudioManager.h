#pragma once

#include <string_view>

// The game's music and sounds, each only while the player's switch for it is on.
//
//     AudioManager::playBackgroundMusic(AudioManager::MusicConfig::CityScene);
//     AudioManager::playEffect("res/sound/ui_click.mp3");
namespace AudioManager {

// The music of each scene.
namespace MusicConfig {
constexpr std::string_view LoginScene = "res/sound/game_login.mp3";
constexpr std::string_view CityScene = "res/sound/game_start.mp3";
constexpr std::string_view CityScene2 = "res/sound/game_start2.mp3";
constexpr std::string_view FightScene = "res/sound/game_fight.mp3";
constexpr std::string_view FightSceneWin = "res/sound/game_win.mp3";
constexpr std::string_view FightSceneLost = "res/sound/game_lose.mp3";
}  // namespace MusicConfig

// Ends the music that plays, also while music is switched off.
void playBackgroundMusic(std::string_view file, bool loop = true);
void playEffect(std::string_view file);
void preloadEffect(std::string_view file);
void stopMusic();
void stopEffect();

}  // namespace AudioManager
