/*
 * Feeds framesOf() with files pieced together from a few handmade frames and tags, and compares
 * the bytes it keeps and the playing time it reports. Each row of the table names what surrounds
 * or interrupts the frames, and that name is printed on failure.
 */
#include "engine/audio/Mp3Frames.h"

#include <gtest/gtest.h>

using namespace std::string_literals;

TEST(Mp3Frames, areTakenOutOfWhateverLiesAroundThem) {
    const std::string frame = "\xFF\xFB\x90\x64" + std::string(413, '\0');
    const std::string padded = "\xFF\xFB\x92\x64" + std::string(414, '\0');
    // As long as a plain frame but of another kind, so a first frame followed by this one is
    // dropped.
    const std::string mono = "\xFF\xFB\x90\xC4" + std::string(413, '\0');
    const std::string slower = "\xFF\xF3\x80\x64" + std::string(204, '\0');
    const std::string tag = "APETAGEX\xD0\x07\0\0\x20\0\0\0\0\0\0\0"s + std::string(12, '\0');
    // The tag takes the place of the last 32 bytes, so the length is still that of a frame while
    // its end is none.
    const std::string tagged = frame.substr(0, frame.size() - tag.size()) + tag;
    const std::string open = "\xFF\xFB\0\x64"s + std::string(413, '\0');
    const std::string layer2 = "\xFF\xFD\x90\x64" + std::string(413, '\0');
    const struct {
        const char* name;
        std::string file, frames;
        double seconds;
    } cases[] = {
        {"frames alone", frame + padded + frame, frame + padded + frame, 3 * 1152 / 44100.0},
        {"of two rates", frame + frame + slower + slower, frame + frame + slower + slower,
         2 * 1152 / 44100.0 + 2 * 576 / 22050.0},
        {"a picture before", "ID3\xFF\xFB\x90\x64\xFF\xD8" + frame + frame, frame + frame,
         2 * 1152 / 44100.0},
        {"tags behind", frame + frame + tag + "TAG" + std::string(125, ' '), frame + frame,
         2 * 1152 / 44100.0},
        {"a tag within", frame + frame + tagged, frame + frame, 2 * 1152 / 44100.0},
        // The library would look for frames within a first one that does not fit the second.
        {"a first that does not fit", frame + mono + mono, mono + mono, 2 * 1152 / 44100.0},
        {"a tag between two kinds", frame + tagged + slower + slower, frame, 1152 / 44100.0},
        {"an end cut off", frame + frame + frame.substr(1), frame + frame, 2 * 1152 / 44100.0},
        {"no stated bit rate", open + open + open, "", 0},
        {"another layer", layer2 + layer2 + layer2, "", 0},
        {"a text", "this is no music", "", 0},
        {"nothing", "", "", 0},
    };
    // Time is counted by frames: 1152 samples at 44100 a second and 576 at 22050 both last about
    // 26.1 ms, so two of each give some 104 ms.
    for (const auto& [name, file, frames, seconds] : cases) {
        const Mp3Frames found = framesOf(file);
        EXPECT_EQ(found.bytes, frames) << name;
        EXPECT_DOUBLE_EQ(found.seconds, seconds) << name;
    }
}
