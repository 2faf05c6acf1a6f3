/*
 * Passes music and sounds on to the engine, asking the player's switches before playing or
 * preloading but not before stopping.
 */
#include "src/display/AudioManager.h"

#include "engine/audio/Audio.h"
#include "engine/audio/Effects.h"
#include "src/common/LuaUtil.h"

void AudioManager::playBackgroundMusic(std::string_view file, bool loop) {
    if (LuaUtil::getMusicOnOff())
        playMusic(file, loop);
    else
        ::stopMusic();
}

void AudioManager::playEffect(std::string_view file) {
    if (LuaUtil::getEffectOnOff()) ::playEffect(file);
}

void AudioManager::preloadEffect(std::string_view file) {
    if (LuaUtil::getEffectOnOff()) ::preloadEffect(file);
}

// The leading :: reaches the engine's function; without it this one would call itself endlessly.
void AudioManager::stopMusic() {
    ::stopMusic();
}

void AudioManager::stopEffect() {
    stopEffects();
}
