#include "engine/audio/Mp3Frames.h"

namespace {

struct Frame {
    std::size_t length = 0;  // 0 where no frame begins
    unsigned kind = 0;       // the version, the rate, and whether it is mono
    int rate = 0;            // samples in a second
    int samples = 0;
};

Frame frameAt(std::string_view file, std::size_t at) {
    constexpr int rates[] = {44100, 48000, 32000};
    constexpr int kilobits[][15] = {{0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160},
                                    {0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320}};
    if (at + 4 > file.size() || file[at] != '\xFF') return {};
    const unsigned second = static_cast<unsigned char>(file[at + 1]);
    const unsigned third = static_cast<unsigned char>(file[at + 2]);
    const unsigned version = second >> 3 & 3, bitRate = third >> 4, rate = third >> 2 & 3;
    const bool isLayer3 = (second & 0xE6) == 0xE2;
    // With a bit rate of 0 the frame does not tell its length. Hardly any tool writes that, and SDL_mixer
    // takes seconds to open 1 MB of it.
    if (!isLayer3 || version == 1 || bitRate == 0 || bitRate == 15 || rate == 3) return {};

    const bool isFirst = version == 3;
    const bool isMono = static_cast<unsigned char>(file[at + 3]) >> 6 == 3;
    Frame frame;
    frame.kind = (second & 0xFE) << 8 | (third & 0x0C) | isMono;
    frame.rate = rates[rate] / (isFirst ? 1 : version == 2 ? 2 : 4);
    frame.samples = isFirst ? 1152 : 576;
    const int bytes = frame.samples / 8 * kilobits[isFirst][bitRate] * 1000 / frame.rate;
    frame.length = static_cast<std::size_t>(bytes) + (third >> 1 & 1);
    return at + frame.length <= file.size() ? frame : Frame{};
}

}  // namespace

Mp3Frames framesOf(std::string_view file) {
    Mp3Frames result;
    result.bytes.reserve(file.size());
    unsigned kind = 0;  // of the frame that ends here
    for (std::size_t at = 0; at < file.size();) {
        const Frame frame = frameAt(file, at);
        // Pictures in tags have bytes that look like a frame, but hardly two such places that fit together.
        // Where the first two do not, SDL_mixer looks for others within them, which can be hours long.
        const bool isFrame =
            frame.length > 0 && (frame.kind == kind || frameAt(file, at + frame.length).kind == frame.kind);
        kind = isFrame ? frame.kind : 0;
        if (!isFrame) {
            at = file.find('\xFF', at + 1);
            continue;
        }
        const std::string_view bytes = file.substr(at, frame.length);
        at += frame.length;
        // SDL_mixer would take this for a tag at the end, and read as many entries as that claims to have.
        if (bytes.find("APETAGEX") != bytes.npos) break;
        result.bytes += bytes;
        result.seconds += static_cast<double>(frame.samples) / frame.rate;
    }
    return result;
}
