#include "engine/audio/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <memory>
#include <set>
#include <vector>

#include "engine/audio/Effects.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"

namespace {

constexpr int mostEffects = 64;
constexpr double longestEffect = 60;
// Decoded effects are kept for the next time: the click of a button must not wait for the
// disk. Those that were not heard for longest go first.
constexpr std::size_t cacheBytes = 32 << 20;

struct Effect {
    std::string file;
    std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> sound;
};

class Player {
public:
    Player() {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
            logLine(std::string("No sound: ") + SDL_GetError());
            return;
        }
        open_ = Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0;
        if (!open_) logLine(std::string("No sound: ") + Mix_GetError());
    }

    ~Player() {
        music_.reset();
        effects_.clear();
        if (open_) Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    void playMusic(std::string_view file, bool loop) {
        stopMusic();
        std::string path = find(file);
        if (path.empty()) return;
        // By its content, as effects are; by its name only where that does not tell.
        music_.reset(open(path));
        if (!music_) music_.reset(Mix_LoadMUS(path.c_str()));
        constexpr int forEver = -1;
        if (music_ && Mix_PlayMusic(music_.get(), loop ? forEver : 1) == 0)
            musicFile_ = file;
        else
            complain(file, Mix_GetError());
    }

    void stopMusic() {
        music_.reset();
        musicFile_.clear();
    }

    EffectId playEffect(std::string_view file, bool loop) {
        Mix_Chunk* sound = effect(file);
        if (!sound) return 0;
        int channels = Mix_AllocateChannels(-1);
        if (Mix_Playing(-1) == channels && channels < mostEffects) {
            Mix_AllocateChannels(std::min(channels * 2, mostEffects));
            Mix_Volume(-1, volume_);
        }
        int channel = Mix_PlayChannel(-1, sound, loop ? -1 : 0);
        if (channel < 0) return 0;
        return onChannel_[static_cast<std::size_t>(channel)] = ++lastEffect_;
    }

    void haltEffect(EffectId id) {
        auto channel = std::find(onChannel_.begin(), onChannel_.end(), id);
        if (id != 0 && channel != onChannel_.end())
            Mix_HaltChannel(static_cast<int>(channel - onChannel_.begin()));
    }

    void preloadEffect(std::string_view file) { effect(file); }

    void unloadEffect(std::string_view file) {
        std::erase_if(effects_, [file](const Effect& each) { return each.file == file; });
    }

    void setEffectsVolume(float volume) {
        volume_ = static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
        if (open_) Mix_Volume(-1, volume_);
    }

    void stopEffects() {
        if (open_) Mix_HaltChannel(-1);
    }

    std::string playingMusic() const { return music_ && Mix_PlayingMusic() ? musicFile_ : std::string(); }
    std::size_t playingEffects() const { return open_ ? static_cast<std::size_t>(Mix_Playing(-1)) : 0; }

private:
    // The path of the file; empty, with a log line, when there is none.
    std::string find(std::string_view file) {
        if (!open_) return {};
        std::string path = files.find(file);
        if (path.empty()) complain(file, "no such file");
        return path;
    }

    static Mix_Music* open(const std::string& path) {
        return Mix_LoadMUS_RW(SDL_RWFromFile(path.c_str(), "rb"), 1);
    }

    void complain(std::string_view file, const char* problem) {
        if (broken_.emplace(file).second) logLine("Sound " + std::string(file) + ": " + problem);
    }

    Mix_Chunk* effect(std::string_view file) {
        auto known = std::find_if(effects_.begin(), effects_.end(),
                                  [file](const Effect& each) { return each.file == file; });
        if (known != effects_.end()) {
            std::rotate(known, known + 1, effects_.end());
            return effects_.back().sound.get();
        }
        if (broken_.contains(file)) return nullptr;
        std::string path = find(file);
        if (path.empty()) return nullptr;
        if (!isShort(path)) {
            complain(file, "longer than a minute, or of unknown length");
            return nullptr;
        }
        Mix_Chunk* sound = Mix_LoadWAV(path.c_str());
        if (!sound) {
            complain(file, Mix_GetError());
            return nullptr;
        }
        makeRoom(sound->alen);
        effects_.push_back({std::string(file), {sound, Mix_FreeChunk}});
        return sound;
    }

    // An effect is unpacked as a whole, and 70 KB of silence can be hours. A file that does not tell its
    // length can be as long.
    static bool isShort(const std::string& path) {
        const std::unique_ptr<Mix_Music, decltype(&Mix_FreeMusic)> sound(open(path), Mix_FreeMusic);
        const double seconds = sound ? Mix_MusicDuration(sound.get()) : 1;
        return seconds > 0 && seconds <= longestEffect;
    }

    void makeRoom(std::size_t bytes) {
        std::size_t used = bytes;
        for (const Effect& each : effects_) used += each.sound->alen;
        // Freeing a sound would cut it off while it is heard.
        std::erase_if(effects_, [&used](const Effect& each) {
            if (used <= cacheBytes || isHeard(each.sound.get())) return false;
            used -= each.sound->alen;
            return true;
        });
    }

    static bool isHeard(const Mix_Chunk* sound) {
        for (int channel = 0; channel < Mix_AllocateChannels(-1); ++channel) {
            if (Mix_Playing(channel) && Mix_GetChunk(channel) == sound) return true;
        }
        return false;
    }

    bool open_ = false;
    std::unique_ptr<Mix_Music, decltype(&Mix_FreeMusic)> music_{nullptr, Mix_FreeMusic};
    std::string musicFile_;
    std::vector<Effect> effects_;  // the one heard last at the end
    std::set<std::string, std::less<>> broken_;
    std::array<EffectId, mostEffects> onChannel_{};  // what each channel played last
    EffectId lastEffect_ = 0;
    int volume_ = MIX_MAX_VOLUME;
};

// The device is opened by the first sound.
Player& player() {
    static Player instance;
    return instance;
}

}  // namespace

void playMusic(std::string_view file, bool loop) {
    player().playMusic(file, loop);
}

void stopMusic() {
    player().stopMusic();
}

void playEffect(std::string_view file) {
    player().playEffect(file, false);
}

EffectId startEffect(std::string_view file, bool loop) {
    return player().playEffect(file, loop);
}

void haltEffect(EffectId effect) {
    player().haltEffect(effect);
}

void preloadEffect(std::string_view file) {
    player().preloadEffect(file);
}

void unloadEffect(std::string_view file) {
    player().unloadEffect(file);
}

void setEffectsVolume(float volume) {
    player().setEffectsVolume(volume);
}

void stopEffects() {
    player().stopEffects();
}

std::string playingMusic() {
    return player().playingMusic();
}

std::size_t playingEffects() {
    return player().playingEffects();
}
