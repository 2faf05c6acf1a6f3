#pragma once

#include <string_view>

namespace earlier {

// Names an effect that is playing; 0 names none.
using SoundHandle = unsigned;

// What the sound manager plays on. EngineSound is the real one.
class SoundDevice {
public:
    virtual ~SoundDevice() = default;

    virtual void preloadEffect(std::string_view path) = 0;
    virtual void unloadEffect(std::string_view path) = 0;
    virtual SoundHandle playEffect(std::string_view path, bool loop) = 0;
    virtual void stopEffect(SoundHandle effect) = 0;
    virtual void stopAllEffects() = 0;
    virtual void setEffectsVolume(float volume) = 0;

    // Over and over, in the place of what was playing.
    virtual void playMusic(std::string_view path) = 0;
    virtual void stopMusic() = 0;
    virtual bool isMusicPlaying() const = 0;
};

}  // namespace earlier
