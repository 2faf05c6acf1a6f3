/*
 * Passes each call of the sound manager straight on to the engine's free functions for effects and
 * music, and keeps no state of its own.
 */
#pragma once

#include "engine/audio/Audio.h"
#include "engine/audio/Effects.h"
#include "src/earlier/outside/SoundDevice.h"

namespace earlier {

// The engine's sound, as the sound manager asks for it.
class EngineSound : public SoundDevice {
public:
    // The leading :: picks the engine's function; without it the name would find this method.
    void preloadEffect(std::string_view path) override { ::preloadEffect(path); }
    void unloadEffect(std::string_view path) override { ::unloadEffect(path); }
    SoundHandle playEffect(std::string_view path, bool loop) override { return startEffect(path, loop); }
    void stopEffect(SoundHandle effect) override { haltEffect(effect); }
    void stopAllEffects() override { stopEffects(); }
    void setEffectsVolume(float volume) override { ::setEffectsVolume(volume); }

    void playMusic(std::string_view path) override { ::playMusic(path); }
    void stopMusic() override { ::stopMusic(); }
    // An empty name from the engine means that no music plays.
    bool isMusicPlaying() const override { return !playingMusic().empty(); }
};

}  // namespace earlier
