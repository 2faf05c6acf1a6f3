/*
 * Plays made-up sound files through the real music and effect functions and asks what is playing.
 * The fixture writes the files to a scratch folder, makes that the only place to search and
 * captures the log, so a test can also count the complaints. Lengths matter here: some tests wait
 * for a sound to end by itself, others rely on one that is still going. The case without a sound
 * device runs in a process of its own.
 */
#include "engine/audio/Audio.h"

#include <gtest/gtest.h>
#include <stdlib.h>
#include <unistd.h>

#include "engine/audio/Effects.h"
#include "engine/data/Log.h"
#include "tests/support/ScratchFolder.h"

using namespace std::string_literals;

namespace {

// Silence in frames of MPEG layer 3, each 26 ms long.
std::string silence(int frames) {
    std::string result;
    // Four bytes of header and 413 zeros make 417 bytes a frame.
    for (int i = 0; i < frames; ++i) result += "\xFF\xFB\x90\x64" + std::string(413, '\0');
    return result;
}

// Says that one frame follows.
std::string claimOfOneFrame() {
    std::string frame = silence(1);
    // Twelve bytes are exchanged for twelve, so the frame keeps its length and the next one still
    // begins where it should.
    return frame.replace(36, 12, "Info\0\0\0\1\0\0\0\1"s);
}

// Its title claims to be 16 MB long.
std::string boastfulMusic() {
    return "ID3\3\0\0\0\0\0\x6FTIT2\1\0\0\0\0\0\0"s + std::string(100, 'A') + silence(400);
}

// A sound of another kind, with one sample a second. Unpacked it would be longer than a number can say.
std::string slowClick() {
    // The s at the end of the literal matters: without it the text would stop at the first zero
    // byte.
    return "FORM\0\0\x2F\xB6"
           "8SVX"
           "VHDR\0\0\0\x14\0\0\x2F\x8E\0\0\0\0\0\0\0\0\0\1\1\0\0\1\0\0"
           "BODY\0\0\x2F\x8E"s +
           std::string(12174, 'A');
}

bool within(double seconds, const std::function<bool()>& condition) {
    // One look every 10 ms, so 5 seconds allow 500 of them, and a last one after the final pause.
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
        // At 26 ms a frame, long.mp3 lasts about 10 seconds, short.mp3 0.8, and endless.mp3 over
        // 62, though its first frame claims a single one.
        folder.write("res/sound/long.mp3", silence(400));
        folder.write("res/sound/short.mp3", silence(30));
        folder.write("res/sound/broken.mp3", "this is no music");
        folder.write("res/sound/endless.mp3", claimOfOneFrame() + silence(2400));
        files = {};
        files.addLast(folder.path());
    }
    ~Audio() {
        // The members are destroyed after this body, so the sounds end while their folder and the
        // log still exist.
        stopMusic();
        stopEffects();
    }

    ScratchFolder folder;
    CapturedLog log;
};

TEST_F(Audio, OneMusicAtATime) {
    playMusic("res/sound/short.mp3");
    usleep(1200000);  // longer than the music
    // 30 frames are over after 0.8 seconds, so music still playing after 1.2 has been repeated.
    EXPECT_EQ(playingMusic(), "res/sound/short.mp3");
    // The same file again, this time not repeated: it has to end by itself.
    playMusic("res/sound/short.mp3", false);
    EXPECT_EQ(playingMusic(), "res/sound/short.mp3");
    EXPECT_TRUE(within(5, [] { return playingMusic().empty(); }));
    playMusic("res/sound/long.mp3");
    // A file that is not there still ends the music before it.
    playMusic("res/sound/none.mp3");
    EXPECT_EQ(playingMusic(), "");
    folder.write("res/sound/misnamed.ogg", silence(400));
    playMusic("res/sound/misnamed.ogg");
    // The content decides, not the ending of the name.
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
    // Four files tried three times each leave four lines, so a file is complained of once and not
    // at each attempt.
    EXPECT_EQ(log.lines().size(), 4u);
}

// Both once ended the program.
TEST_F(Audio, NothingThatAFileSaysOfItselfIsBelieved) {
    folder.write("res/sound/title.mp3", boastfulMusic());
    folder.write("res/sound/click.mp3", slowClick());
    playEffect("res/sound/title.mp3");
    playEffect("res/sound/click.mp3");
    // The boastful title plays and the slow click is refused.
    EXPECT_EQ(playingEffects(), 1u);
    playMusic("res/sound/click.mp3");
    EXPECT_EQ(playingMusic(), "");
    playMusic("res/sound/title.mp3");
    EXPECT_EQ(playingMusic(), "res/sound/title.mp3");
    // The click was tried as an effect and as music, yet it is reported once.
    EXPECT_EQ(log.lines().size(), 1u);
    EXPECT_EQ(log.count("click.mp3: no MP3"), 1u);
}

TEST(AudioWithoutDevice, IsSilence) {
    // Only the first sound of a program opens the device, so this starts one of its own.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // The child process answers by its exit code: 0 when nothing plays and the four calls together
    // logged the missing device once.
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
    // A start that failed also gives an id, and halting it must not touch the effect that is
    // playing.
    haltEffect(startEffect("res/sound/none.mp3", false));
    EXPECT_EQ(playingEffects(), 1u);
    // Unloading a file ends the effect that still plays from it.
    unloadEffect("res/sound/short.mp3");
    EXPECT_EQ(playingEffects(), 0u);
}
