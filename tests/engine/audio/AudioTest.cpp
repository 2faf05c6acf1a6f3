#include "engine/audio/Audio.h"

#include <gtest/gtest.h>
#include <stdlib.h>
#include <unistd.h>

#include "engine/audio/Effects.h"
#include "engine/data/Log.h"
#include "tests/support/ScratchFolder.h"

namespace {

// Silence in frames of MPEG layer 3, each 26 ms long.
std::string silence(int frames) {
    std::string result;
    for (int i = 0; i < frames; ++i) result += "\xFF\xFB\x90\x64" + std::string(413, '\0');
    return result;
}

bool within(double seconds, const std::function<bool()>& condition) {
    for (int i = 0; i < seconds * 100; ++i) {
        if (condition()) return true;
        usleep(10000);
    }
    return condition();
}

}  // namespace

class Audio : public testing::Test {
protected:
    Audio() {
        folder.write("res/sound/long.mp3", silence(400));
        folder.write("res/sound/short.mp3", silence(30));
        folder.write("res/sound/broken.mp3", "this is no music");
        folder.write("res/sound/endless.mp3", silence(2400));
        files = {};
        files.addLast(folder.path());
    }
    ~Audio() {
        stopMusic();
        stopEffects();
    }

    ScratchFolder folder;
    CapturedLog log;
};

TEST_F(Audio, OneMusicAtATime) {
    playMusic("res/sound/short.mp3");
    usleep(1200000);  // longer than the music
    EXPECT_EQ(playingMusic(), "res/sound/short.mp3");
    playMusic("res/sound/short.mp3", false);
    EXPECT_EQ(playingMusic(), "res/sound/short.mp3");
    EXPECT_TRUE(within(5, [] { return playingMusic().empty(); }));
    playMusic("res/sound/long.mp3");
    playMusic("res/sound/none.mp3");
    EXPECT_EQ(playingMusic(), "");
    folder.write("res/sound/misnamed.ogg", silence(400));
    playMusic("res/sound/misnamed.ogg");
    EXPECT_EQ(playingMusic(), "res/sound/misnamed.ogg");
    stopMusic();
    EXPECT_EQ(playingMusic(), "");
}

TEST_F(Audio, AnyNumberOfEffects) {
    playMusic("res/sound/long.mp3");
    for (int i = 0; i < 20; ++i) playEffect("res/sound//long.mp3");
    EXPECT_EQ(playingEffects(), 20u);
    stopEffects();
    EXPECT_EQ(playingEffects(), 0u);
    EXPECT_EQ(playingMusic(), "res/sound/long.mp3");
    playEffect("res/sound/short.mp3");
    EXPECT_EQ(playingEffects(), 1u);
    EXPECT_TRUE(within(5, [] { return playingEffects() == 0; }));
}

TEST_F(Audio, MissingAndBrokenFilesAreOneLineEach) {
    for (int i = 0; i < 3; ++i) {
        playEffect("res/sound/broken.mp3");
        playEffect("res/sound/missing.mp3");
        playEffect("res/sound/endless.mp3");
        playEffect("../secret.mp3");
    }
    EXPECT_EQ(playingEffects(), 0u);
    EXPECT_EQ(log.count("broken.mp3"), 1u);
    EXPECT_EQ(log.count("missing.mp3"), 1u);
    EXPECT_EQ(log.count("longer than a minute"), 1u);
    EXPECT_EQ(log.lines().size(), 4u);
}

TEST(AudioWithoutDevice, IsSilence) {
    // Only the first sound of a program opens the device, so this starts one of its own.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(
        {
            setenv("SDL_AUDIODRIVER", "nonsense", 1);
            CapturedLog log;
            playMusic("a.mp3");
            playEffect("b.mp3");
            stopMusic();
            stopEffects();
            _exit(playingMusic().empty() && playingEffects() == 0 && log.count("No sound") == 1 ? 0 : 1);
        },
        testing::ExitedWithCode(0), "");
}

TEST_F(Audio, SingleEffectsCanBeEnded) {
    EffectId first = startEffect("res/sound/long.mp3", true);
    haltEffect(first);
    EXPECT_EQ(playingEffects(), 0u);
    startEffect("res/sound/short.mp3", true);
    haltEffect(first);  // its channel has gone to the other one
    haltEffect(startEffect("res/sound/none.mp3", false));
    EXPECT_EQ(playingEffects(), 1u);
    unloadEffect("res/sound/short.mp3");
    EXPECT_EQ(playingEffects(), 0u);
}
