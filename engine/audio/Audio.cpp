/*
 * Plays MP3 music and effects through SDL_mixer. The free functions at the end pass on to one
 * Player, which the first call of any of them makes. It hands the mixer only frames that
 * framesOf() has taken out of a file: music is decoded from them while it plays, effects are
 * unpacked whole into a cache and then given to a channel. Without a device open_ stays false, no
 * file is read and everything is silent. The Player has no lock, so the calls belong on one
 * thread.
 */
#include "engine/audio/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <memory>
#include <optional>
#include <set>
#include <vector>

#include "engine/audio/Effects.h"
#include "engine/audio/Mp3Frames.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"

namespace {

// Also the size of onChannel_, which is indexed by channel, so there must never be more channels
// than this.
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
        // Sounds have to be freed while the mixer is still open; left to the members' own
        // destructors, that would come after Mix_CloseAudio().
        music_.reset();
        effects_.clear();
        if (open_) Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    void playMusic(std::string_view file, bool loop) {
        // The old music reads from musicFrames_, so it must be gone before the bytes are replaced.
        stopMusic();
        musicFrames_ = read(file).bytes;
        if (musicFrames_.empty()) return;
        music_.reset(Mix_LoadMUSType_RW(stream(musicFrames_), MUS_MP3, 1));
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
        // When every channel is busy their number doubles, from 8 to 16 and on to 64. New ones
        // start at full volume, so it is set again. With 64 busy the effect is dropped and the
        // result is 0.
        if (Mix_Playing(-1) == channels && channels < mostEffects) {
            Mix_AllocateChannels(std::min(channels * 2, mostEffects));
            Mix_Volume(-1, volume_);
        }
        int channel = Mix_PlayChannel(-1, sound, loop ? -1 : 0);
        if (channel < 0) return 0;
        return onChannel_[static_cast<std::size_t>(channel)] = ++lastEffect_;
    }

    void haltEffect(EffectId id) {
        // onChannel_ keeps an id until its channel plays something else, so an older id finds
        // nothing. Channels not used yet hold 0, which must not match.
        auto channel = std::find(onChannel_.begin(), onChannel_.end(), id);
        if (id != 0 && channel != onChannel_.end())
            Mix_HaltChannel(static_cast<int>(channel - onChannel_.begin()));
    }

    void preloadEffect(std::string_view file) { effect(file); }

    void unloadEffect(std::string_view file) {
        std::erase_if(effects_, [file](const Effect& each) { return each.file == file; });
    }

    void setEffectsVolume(float volume) {
        // Kept also for channels that are added later: 0.5 becomes 64 of MIX_MAX_VOLUME's 128.
        volume_ = static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
        if (open_) Mix_Volume(-1, volume_);
    }

    void stopEffects() {
        if (open_) Mix_HaltChannel(-1);
    }

    std::string playingMusic() const { return music_ && Mix_PlayingMusic() ? musicFile_ : std::string(); }
    std::size_t playingEffects() const { return open_ ? static_cast<std::size_t>(Mix_Playing(-1)) : 0; }

private:
    // SDL_mixer gets nothing but frames: it would guess the kind of a whole file, and believe what that says
    // of itself until memory is overwritten. Without any there is a log line.
    Mp3Frames read(std::string_view file) {
        if (!open_) return {};
        const std::optional<std::string> content = files.read(file);
        Mp3Frames frames = framesOf(content ? *content : std::string_view());
        if (frames.bytes.empty()) complain(file, content ? "no MP3" : "no such file");
        return frames;
    }

    // Reads the frames where they lie.
    static SDL_RWops* stream(const std::string& frames) {
        // Nothing is copied: the bytes must outlive the music made of them, hence musicFrames_. An
        // effect is unpacked before its frames go.
        return SDL_RWFromConstMem(frames.data(), static_cast<int>(frames.size()));
    }

    void complain(std::string_view file, const char* problem) {
        // broken_ holds the files told of, which effect() then refuses without reading;
        // playMusic() tries them again each time.
        if (broken_.emplace(file).second) logLine("Sound " + std::string(file) + ": " + problem);
    }

    Mix_Chunk* effect(std::string_view file) {
        auto known = std::find_if(effects_.begin(), effects_.end(),
                                  [file](const Effect& each) { return each.file == file; });
        if (known != effects_.end()) {
            // Moves the found one to the end: when A is asked for, A, B, C become B, C, A.
            std::rotate(known, known + 1, effects_.end());
            return effects_.back().sound.get();
        }
        if (broken_.contains(file)) return nullptr;
        const Mp3Frames frames = read(file);
        if (frames.bytes.empty()) return nullptr;
        // It is unpacked as a whole, and 70 KB of silence can be hours.
        if (frames.seconds > longestEffect) {
            complain(file, "longer than a minute");
            return nullptr;
        }
        Mix_Chunk* sound = Mix_LoadWAV_RW(stream(frames.bytes), 1);
        if (!sound) {
            complain(file, Mix_GetError());
            return nullptr;
        }
        makeRoom(sound->alen);
        effects_.push_back({std::string(file), {sound, Mix_FreeChunk}});
        return sound;
    }

    void makeRoom(std::size_t bytes) {
        // Counts the new sound before it is in the list, so it cannot be thrown out itself. With
        // 30 MB kept and 5 coming, dropping a 4 MB effect leaves 31, and the rest stay. Effects
        // that are heard can hold the total above cacheBytes.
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
            // A channel still names its last chunk after that has ended, so whether it plays is
            // asked too.
            if (Mix_Playing(channel) && Mix_GetChunk(channel) == sound) return true;
        }
        return false;
    }

    bool open_ = false;
    std::string musicFrames_;  // read while the music plays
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
