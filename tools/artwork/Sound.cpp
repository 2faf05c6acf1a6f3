/*
 * Turns short written descriptions of sounds into MP3 files. readSounds splits a list into
 * headings and the indented lines below them, and Sound::write picks the player for the kind:
 * music, sound or voice. Each player makes a Tape, adds samples to it, through playNote and
 * playDrum or from its own oscillators and filters, then calls reverberate and finally save. That
 * order matters: the echo needs the finished mix, and save scales everything to the loudest sample
 * before it encodes.
 */
#include "tools/artwork/Sound.h"

#include <lame/lame.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <map>
#include <memory>
#include <random>
#include <sstream>
#include <stdexcept>

#include "tools/artwork/Recipe.h"

namespace {

// Samples per second in each channel. Seconds times RATE give a place on the tape, so half a
// second is 22050.
constexpr int RATE = 44100;

// Two channels of samples. Sound that runs past the end of a loop goes on at its start,
// so that the seam cannot be heard.
class Tape {
public:
    Tape(double seconds, bool loop)
        : loop_(loop), left_(static_cast<std::size_t>(seconds * RATE)), right_(left_.size()) {}

    void add(std::size_t at, double sample, double pan) {
        // Without a loop, what runs past the end is dropped. The remainder also copes with a tail
        // that is longer than the whole loop.
        if (at >= left_.size()) {
            if (!loop_) return;
            at %= left_.size();
        }
        // A pan of 0 leaves both sides at full strength, and a pan to one side only weakens the
        // other: 0.25 gives 0.75 on the left and 1 on the right.
        left_[at] += static_cast<float>(sample * (1 - std::max(pan, 0.0)));
        right_[at] += static_cast<float>(sample * (1 + std::min(pan, 0.0)));
    }

    // A room: four echoes that feed back, then two that blur them.
    void reverberate(double amount) {
        for (auto* channel : {&left_, &right_}) {
            // The echoes are gathered apart from the channel, so that each of the four lines hears
            // the dry sound and not the others.
            std::vector<float> wet(channel->size());
            // The lines on the right are 23 samples longer, so the echoes of the two sides differ
            // and the room gains width.
            std::size_t apart = channel == &left_ ? 0 : 23;
            for (std::size_t delay : {1557ul, 1617ul, 1491ul, 1422ul}) {
                // Used as a ring: what is read at `place` went in one full round earlier, about 35
                // ms for 1557 samples, so it must be read before it is overwritten.
                std::vector<float> line(delay + apart);
                float dull = 0;
                std::size_t place = 0;
                // A loop is played twice, so that its first bar hears the echo of its last.
                for (int pass = loop_ ? 0 : 1; pass < 2; ++pass)
                    for (std::size_t i = 0; i < channel->size(); ++i) {
                        float out = line[place];
                        // A running average takes off some of the height in each round, so later
                        // echoes are duller. The feedback of 0.8 is below 1, which makes them die
                        // away.
                        dull = out * 0.7f + dull * 0.3f;
                        line[place] = (*channel)[i] + dull * 0.8f;
                        place = (place + 1) % line.size();
                        // The first pass of a loop only fills the line. Recording it as well would
                        // add the echoes twice.
                        if (pass == 1) wet[i] += out * 0.25f;
                    }
            }
            // These two work one after the other on `wet` itself. A lone sample of 1 leaves the
            // first as -0.5 at once, then as 1, 0.5, 0.25 and so on, one round of the line apart.
            for (std::size_t delay : {225ul, 556ul}) {
                std::vector<float> line(delay + apart);
                std::size_t place = 0;
                for (float& sample : wet) {
                    float held = line[place], in = sample;
                    sample = held - in * 0.5f;
                    line[place] = in + held * 0.5f;
                    place = (place + 1) % line.size();
                }
            }
            // The dry sound keeps its full strength and the echo is laid over it, so an amount of
            // 0 changes nothing.
            for (std::size_t i = 0; i < wet.size(); ++i) (*channel)[i] += static_cast<float>(wet[i] * amount);
        }
    }

    void save(const std::string& file, double loudness) {
        // Starting above 0 avoids a division by zero on a silent tape. One peak serves both
        // channels, which keeps the balance between them.
        float peak = 0.001f;
        for (auto* channel : {&left_, &right_})
            for (float sample : *channel) peak = std::max(peak, std::abs(sample));
        // The curve brings the loudest sample exactly to `loudness` and lifts quieter ones: half
        // the peak comes out at about 0.63 of `loudness`, not at 0.5.
        for (auto* channel : {&left_, &right_})
            for (float& sample : *channel)
                sample = static_cast<float>(std::tanh(sample / peak * 1.15) / std::tanh(1.15) * loudness);

        // lame_close is the deleter, so the encoder is released also when one of the throws below
        // is taken.
        std::unique_ptr<lame_global_flags, int (*)(lame_global_flags*)> lame(lame_init(), lame_close);
        lame_set_in_samplerate(lame.get(), RATE);
        lame_set_num_channels(lame.get(), 2);
        lame_set_mode(lame.get(), JOINT_STEREO);
        lame_set_brate(lame.get(), 112);
        lame_set_quality(lame.get(), 5);
        // This call puts the settings above into force, so they have to come before it and the
        // encoding after it.
        if (lame_init_params(lame.get()) < 0) throw std::runtime_error("the MP3 writer refuses its settings");
        // Five bytes for every four samples, and a reserve. The flush writes into the same buffer
        // behind the encoded data, so the reserve must have room for that too.
        std::vector<unsigned char> data(left_.size() * 5 / 4 + 16384);
        int used = lame_encode_buffer_ieee_float(lame.get(), left_.data(), right_.data(),
                                                 static_cast<int>(left_.size()), data.data(),
                                                 static_cast<int>(data.size()));
        // The encoder holds back samples until it can fill a frame. Without the flush the end of
        // the sound would be lost.
        used += lame_encode_flush(lame.get(), data.data() + used, static_cast<int>(data.size()) - used);
        // The first frame tells players how much silence to leave out at either end.
        std::vector<unsigned char> tag(4096);
        // This frame is complete only after the flush. It is copied over the start of the data,
        // where the encoder has kept a place for it, and never over more than was written.
        std::size_t tagSize = lame_get_lametag_frame(lame.get(), tag.data(), tag.size());
        std::copy_n(tag.begin(), std::min(tagSize, static_cast<std::size_t>(used)), data.begin());
        std::ofstream out(file, std::ios::binary);
        if (!out.write(reinterpret_cast<const char*>(data.data()), used))
            throw std::runtime_error("cannot write " + file);
    }

private:
    bool loop_;
    // left_ must be declared before right_, because the constructor takes the size of right_ from
    // it.
    std::vector<float> left_, right_;
};

// The sine of a whole turn's share, from a table: most of the time goes into this.
double wave(double turns) {
    // Must stay a power of two, because the lookup wraps round with a bit mask.
    constexpr int STEPS = 8192;
    // Filled once, on the first call.
    static const std::vector<float> table = [] {
        std::vector<float> values(STEPS);
        for (int i = 0; i < STEPS; ++i)
            values[static_cast<std::size_t>(i)] = static_cast<float>(std::sin(2 * M_PI * i / STEPS));
        return values;
    }();
    // Whole turns fall away in the mask: 1.25 turns are step 10240, which becomes 2048, a quarter
    // of the table, where the sine is 1.
    return table[static_cast<std::size_t>(static_cast<long>(turns * STEPS)) & (STEPS - 1)];
}

// Note 69 is 440 Hz and twelve half tones double the pitch, so 81 is 880 Hz and 60 about 262 Hz.
double frequency(double note) {
    return 440 * std::pow(2, (note - 69) / 12);
}

// "C#5" as a number of half tones; -1 for anything else.
int noteNumber(const std::string& name) {
    static const std::map<char, int> steps{{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5},
                                           {'G', 7}, {'A', 9}, {'B', 11}};
    // An empty name is looked up as a space, which is not in the map, and so ends in -1 as well.
    auto step = steps.find(name.empty() ? ' ' : name[0]);
    if (step == steps.end()) return -1;
    std::size_t at = 1;
    int half = 0;
    // Signs add up, so two sharps raise the note by 2.
    for (; at < name.size() && (name[at] == '#' || name[at] == 'b'); ++at) half += name[at] == '#' ? 1 : -1;
    // Without a digit the fourth octave is meant. One digit is read, and what follows it is
    // ignored.
    int octave = at < name.size() && std::isdigit(static_cast<unsigned char>(name[at])) ? name[at] - '0' : 4;
    // "C#5" gives 12 * 6 + 0 + 1 = 73, and "A4" gives 69, the note that frequency() puts at 440
    // Hz.
    return 12 * (octave + 1) + step->second + half;
}

// As chordNamed leaves it, `bass` is at most 47 and `notes` run upwards, which the walk in
// playMusic relies on.
struct Chord {
    int bass;
    std::vector<int> notes;  // around the fourth octave
};

// Reads names such as "Am7" or "G/B", where the part behind the slash is the bass. A kind that is
// not in the table makes at() throw.
Chord chordNamed(const std::string& text) {
    std::string name = text.substr(0, text.find('/'));
    std::size_t root = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 2 : 1;
    std::string kind = name.substr(root);
    int base = noteNumber(name.substr(0, root) + "3");
    static const std::map<std::string, std::vector<int>> kinds{{"", {0, 4, 7}},         {"m", {0, 3, 7}},
                                                               {"7", {0, 4, 7, 10}},    {"m7", {0, 3, 7, 10}},
                                                               {"maj7", {0, 4, 7, 11}}, {"sus4", {0, 5, 7}}};
    Chord chord{base, {}};
    // Notes below 55 go up an octave, which keeps all chords in a narrow range. "C" starts as 48
    // 52 55 and becomes 60 64 55, hence the sorting afterwards.
    for (int step : kinds.at(kind)) chord.notes.push_back(base + step + (base + step < 55 ? 12 : 0));
    std::sort(chord.notes.begin(), chord.notes.end());
    // For "G/B" the bass is first 59, and the loop below brings it down to 47.
    if (std::size_t slash = text.find('/'); slash != std::string::npos)
        chord.bass = noteNumber(text.substr(slash + 1) + "3");
    while (chord.bass > 47) chord.bass -= 12;
    return chord;
}

// How an instrument sounds: its overtones, how it begins and how it fades.
struct Timbre {
    // Strengths of the whole multiples of the pitch, beginning with the ground tone.
    std::vector<double> overtones;
    // Attack, decay and release are in seconds. A hold of 0 marks a sound that is plucked or
    // struck, for which playNote takes other paths.
    double attack, decay, hold, release;  // hold is the level that a held note settles at
    // Vibrato and spread are shares of the pitch, breath is the strength of added noise. A spread
    // above 0 brings in a second, slightly higher voice.
    double vibrato = 0, breath = 0, spread = 0;
};

const Timbre& timbre(const std::string& name) {
    static const std::map<std::string, Timbre> all{
        {"flute", {{1, 0.22, 0.1, 0.03}, 0.05, 0.2, 0.8, 0.12, 0.006, 0.03}},
        {"harp", {{1, 0.5, 0.28, 0.16, 0.08, 0.05}, 0.002, 0.9, 0, 0.5}},
        {"bell", {{1, 0, 0.3, 0, 0.5, 0, 0, 0.2}, 0.002, 1.4, 0, 0.9}},
        {"pad", {{1, 0.55, 0.34, 0.2, 0.12, 0.07}, 0.5, 1, 0.8, 0.9, 0.002, 0, 0.004}},
        {"strings", {{1, 0.6, 0.45, 0.3, 0.22, 0.15, 0.1, 0.06}, 0.12, 0.5, 0.75, 0.25, 0.005, 0, 0.003}},
        {"bass", {{1, 0.6, 0.2, 0.1}, 0.008, 0.5, 0.35, 0.1}},
        {"brass", {{1, 0.85, 0.7, 0.5, 0.35, 0.22, 0.14}, 0.04, 0.3, 0.75, 0.1, 0.004}},
        {"pluck", {{1, 0.7, 0.45, 0.35, 0.2, 0.12}, 0.001, 0.28, 0, 0.2}},
        {"box", {{1, 0.1, 0.45, 0.05, 0.12}, 0.001, 0.7, 0, 0.5}},
    };
    // An unknown instrument throws here. The reference stays valid, as the table is static.
    return all.at(name);
}

// Both `at` and `beats` are in seconds here: playMusic has already multiplied them by the length
// of a beat.
void playNote(Tape& tape, double at, double beats, int note, const std::string& instrument, double volume,
              double pan) {
    const Timbre& sound = timbre(instrument);
    // A plucked sound rings on for 2.5 times its release, so a harp note lasts 1.25 seconds longer
    // than written.
    double pitch = frequency(note), length = beats + sound.release * (sound.hold > 0 ? 1 : 2.5);
    auto begin = static_cast<std::size_t>(at * RATE), count = static_cast<std::size_t>(length * RATE);
    // This is 0.87 at 440 Hz, and the limits take over below about 147 Hz and above about 917 Hz.
    double lowness = std::clamp(std::sqrt(330 / pitch), 0.6, 1.5);  // high notes carry further
    // The seed comes from the note and its place, so the same note at the same place has the same
    // breath in every run.
    std::mt19937 noise(static_cast<unsigned>(note) * 31u + static_cast<unsigned>(begin));
    // The second voice starts 0.3 of a turn ahead, so that the two do not begin in step.
    double phase = 0, second = 0.3;
    std::size_t audible = 0;  // overtones below what the ear can hear
    while (audible < sound.overtones.size() && pitch * (static_cast<double>(audible) + 1) < 12000) ++audible;
    for (std::size_t i = 0; i < count; ++i) {
        double t = static_cast<double>(i) / RATE;
        double level = std::min(1.0, t / sound.attack);
        // After one `decay` the factor is down to about 0.11, and the level moves from 1 towards
        // `hold`.
        double fading = std::exp(-std::max(0.0, t - sound.attack) / sound.decay * 2.2);
        level *= sound.hold + (1 - sound.hold) * fading;
        // Held notes fade in a straight line over the release. Plucked ones are left to their own
        // decay.
        if (t > beats && sound.hold > 0) level *= std::max(0.0, 1 - (t - beats) / sound.release);
        // The last 10 ms go down to 0, as a note cut off while it still sounds would click.
        if (t > length - 0.01) level *= (length - t) / 0.01;
        // The vibrato swings 5.2 times a second and takes half a second to reach its full depth.
        double bend = 1 + sound.vibrato * std::sin(2 * M_PI * 5.2 * t) * std::min(1.0, t * 2);
        // The phase is summed up sample by sample, not worked out from t, so a changing pitch
        // causes no jumps in the wave.
        phase += pitch * bend / RATE, second += pitch * (bend + sound.spread) / RATE;
        double sample = 0;
        // Overtones of a plucked string die before its ground tone.
        double bright = 1, dulling = sound.hold > 0 ? 1 : std::exp(-t * 1.6);
        // `bright` shrinks once more for each overtone, so the ground tone is not dulled and the
        // higher ones fade ever faster.
        for (std::size_t k = 0; k < audible; ++k, bright *= dulling) {
            double strength = sound.overtones[k] * bright, times = static_cast<double>(k) + 1;
            if (strength < 0.002) continue;
            sample += strength * wave(phase * times);
            if (sound.spread > 0) sample += strength * wave(second * times);
        }
        if (sound.breath > 0) sample += sound.breath * (noise() / 2147483648.0 - 1);
        // With a spread two voices are added up, hence the smaller factor.
        tape.add(begin + i, sample * level * volume * lowness * (sound.spread > 0 ? 0.12 : 0.22), pan);
    }
}

// The letters k, t, s, h and c each have a sound. Any other letter adds 0.06 seconds of silence.
void playDrum(Tape& tape, double at, char drum, double volume) {
    auto begin = static_cast<std::size_t>(at * RATE);
    std::mt19937 dice(static_cast<unsigned>(begin) + static_cast<unsigned>(drum));
    double phase = 0, last = 0;
    double length = drum == 'k' ? 0.3 : drum == 's' ? 0.22 : drum == 't' ? 0.35 : drum == 'c' ? 1.2 : 0.06;
    for (std::size_t i = 0; i < static_cast<std::size_t>(length * RATE); ++i) {
        double t = static_cast<double>(i) / RATE, noise = dice() / 2147483648.0 - 1, sample = 0;
        // The difference between neighbouring values keeps the quick changes of the noise and
        // takes away its low part. It needs the previous value, so `last` is set only afterwards.
        double high = noise - last;
        last = noise;
        // The pitch drops quickly from 155 Hz towards 45 Hz, which gives the stroke its thump.
        if (drum == 'k')
            phase += (45 + 110 * std::exp(-t * 38)) / RATE,
                sample = std::sin(2 * M_PI * phase) * std::exp(-t * 11) * 1.2;
        if (drum == 't')
            phase += (90 + 60 * std::exp(-t * 20)) / RATE,
                sample = std::sin(2 * M_PI * phase) * std::exp(-t * 9);
        if (drum == 's') sample = (noise * 0.6 + std::sin(2 * M_PI * 190 * t) * 0.5) * std::exp(-t * 20);
        if (drum == 'h') sample = high * 0.35 * std::exp(-t * 70);
        if (drum == 'c') sample = high * 0.4 * std::exp(-t * 4);
        tape.add(begin + i, sample * volume * 0.6, drum == 'h' ? 0.25 : 0);
    }
}

void playMusic(const Sound& sound, const std::string& file) {
    Step head(sound.head);
    // Seconds per beat: a tempo of 100 gives 0.6.
    double beat = 60 / head.number("tempo", 100);
    std::vector<Chord> chords;
    double beats = 0;
    constexpr double bar = 4;  // beats
    // The chords are read in a pass of their own, because the length of the tape and most of the
    // patterns below depend on them, wherever their line stands.
    for (const std::string& line : sound.lines)
        if (Step part(line); part.painter() == "chords") {
            for (const std::string& name : part.words()) chords.push_back(chordNamed(name));
            // Each chord fills one bar: 8 chords make 32 beats, or 19.2 seconds at a tempo of 100.
            beats = static_cast<double>(chords.size()) * bar;
        }
    bool loop = head.says("loop");
    // A piece that does not loop gets 2.5 seconds for its last notes to fade. A loop must have the
    // exact length of its bars, or the beat would stumble at the seam.
    Tape tape(beats * beat + (loop ? 0 : 2.5), loop);
    for (const std::string& line : sound.lines) {
        Step part(line);
        std::string instrument = part.painter();
        if (instrument == "chords") continue;
        double volume = part.number(0, 0.5), pan = part.number("pan", 0);
        if (part.has("notes")) {
            std::istringstream notes(part.text("notes"));
            // Counted in beats. A word without a colon lasts as long as the one before: "C4:2 E4
            // G4+B4:1" puts C at 0 and E at 2 for two beats each, then G and B together at 4 for
            // one.
            double at = part.number("at"), last = 1;
            for (std::string word; notes >> word;) {
                if (word == "|") continue;
                std::size_t colon = word.find(':');
                if (colon != std::string::npos) last = std::strtod(word.c_str() + colon + 1, nullptr);
                std::istringstream together(word.substr(0, colon));
                for (std::string name; std::getline(together, name, '+');)
                    if (int note = noteNumber(name); note >= 0)
                        playNote(tape, at * beat, last * beat * 0.95, note, instrument, volume, pan);
                // Time moves on also when a word names no note, so such a word is a rest.
                at += last;
            }
        } else if (part.has("rhythm")) {
            std::string rhythm = part.text("rhythm");
            // The pattern is stretched over one bar and repeated for every chord: eight characters
            // make steps of half a beat.
            double step = bar / static_cast<double>(rhythm.size());
            for (std::size_t i = 0; i < chords.size(); ++i)
                for (std::size_t k = 0; k < rhythm.size(); ++k) {
                    double at = (static_cast<double>(i) * bar + static_cast<double>(k) * step) * beat;
                    if (rhythm[k] == '.') continue;
                    if (instrument == "drums") {
                        playDrum(tape, at, rhythm[k], volume);
                        continue;
                    }
                    // Dots lengthen the stroke before them, up to the end of the bar at most. In
                    // "x..x" the first stroke is held for three steps.
                    std::size_t until = k + 1;
                    while (until < rhythm.size() && rhythm[until] == '.') ++until;
                    double held = static_cast<double>(until - k) * step * beat;
                    // The bass plays a single note: `o` puts it an octave higher, `v` seven half
                    // tones higher. Other instruments play the whole chord at any character but a
                    // dot.
                    if (instrument == "bass")
                        playNote(tape, at, held,
                                 chords[i].bass + (rhythm[k] == 'o'   ? 12
                                                   : rhythm[k] == 'v' ? 7
                                                                      : 0),
                                 instrument, volume, pan);
                    else
                        for (int note : chords[i].notes)
                            playNote(tape, at, held, note, instrument, volume * 0.6, pan);
                }
        } else if (part.has("each")) {
            double each = part.number("each"), shift = part.number("octave") * 12;
            for (std::size_t i = 0; i < chords.size(); ++i) {
                // Climbs the chord to the octave of its lowest note and comes back: 55 60 64
                // becomes 55 60 64 67 64 60. The lowest note is not added again at the end, so it
                // does not sound twice when the walk repeats.
                std::vector<int> walk = chords[i].notes;
                std::size_t notes = walk.size();
                walk.push_back(walk[0] + 12);
                for (std::size_t k = notes - 1; k > 0; --k) walk.push_back(walk[k]);
                std::size_t k = 0;
                // The small margin stops an extra note at the end of the bar when rounding leaves
                // the sum of steps just short of 4. The first note of each bar is the loudest.
                for (double at = 0; at < bar - 0.01; at += each, ++k)
                    playNote(tape, (static_cast<double>(i) * bar + at) * beat, each * beat * 1.6,
                             walk[k % walk.size()] + static_cast<int>(shift), instrument,
                             volume * (k ? 0.85 : 1), pan);
            }
        } else {
            // A part with no pattern at all holds each chord for its whole bar.
            for (std::size_t i = 0; i < chords.size(); ++i)
                for (int note : chords[i].notes)
                    playNote(tape, static_cast<double>(i) * bar * beat, bar * beat, note, instrument,
                             volume * 0.6, pan);
        }
    }
    tape.reverberate(head.number("room", 0.35));
    tape.save(file, head.number("loudness", 0.62));
}

void playSound(const Sound& sound, const std::string& file) {
    Step head(sound.head);
    // What is still sounding at this length is cut off, as the tape does not loop.
    Tape tape(head.number("length", 0.6), false);
    for (const std::string& line : sound.lines) {
        Step part(line);
        // Times are in seconds here, as a sound has no tempo.
        double volume = part.number(0, 0.5), at = part.number("at"), fall = part.number("fall", 0.15),
               rise = part.number("rise", 0.003);
        // Any other first word is taken for an instrument, whose notes follow each other every
        // `step` seconds.
        if (part.painter() != "tone" && part.painter() != "noise") {
            std::istringstream notes(part.text("notes"));
            double step = part.number("each", 0.1);
            for (std::string word; notes >> word; at += step) {
                std::istringstream together(word);
                for (std::string name; std::getline(together, name, '+');)
                    if (int note = noteNumber(name); note >= 0)
                        playNote(tape, at, part.number("held", step * 1.5), note, part.painter(), volume, 0);
            }
            continue;
        }
        double from = part.number("from", 800), to = part.number("to", from);
        // Five times `fall` after the rise, the level is below 0.01, so the end is not heard as a
        // cut.
        auto begin = static_cast<std::size_t>(at * RATE),
             count = static_cast<std::size_t>((rise + fall * 5) * RATE);
        std::mt19937 dice(part.seed());
        double phase = 0, low = 0, band = 0;
        for (std::size_t i = 0; i < count; ++i) {
            // The glide is over after the rise and twice the fall, while the sound can still be
            // heard.
            double t = static_cast<double>(i) / RATE, share = std::min(1.0, t / (rise + fall * 2));
            // Moves by equal ratios, as the ear hears pitch: from 800 to 200 it is at 400 half
            // way. Both ends must be above 0.
            double pitch = from * std::pow(to / from, share);
            double level = t < rise ? t / rise : std::exp(-(t - rise) / fall);
            double sample;
            if (part.painter() == "tone") {
                phase += pitch / RATE;
                sample =
                    std::sin(2 * M_PI * phase) + 0.3 * std::sin(4 * M_PI * phase) * part.number("edge", 0.6);
            } else {
                // Noise through a filter that rings at the wanted height.
                double f = 2 * std::sin(M_PI * std::min(pitch, 9000.0) / RATE);
                // `low` is moved first and `band` then uses its new value, so the order is part of
                // the filter. A smaller width damps less and rings longer.
                low += f * band;
                band += f * (dice() / 2147483648.0 - 1 - low - band * part.number("width", 0.7));
                sample = band * 1.5;
            }
            tape.add(begin + i, sample * level * volume, part.number("pan"));
        }
    }
    tape.reverberate(head.number("room", 0.15));
    tape.save(file, head.number("loudness", 0.7));
}

// Syllables without words: a buzzing throat and three resonances that glide from vowel
// to vowel, as one hears a friend talk in the next room.
void playVoice(const Sound& sound, const std::string& file) {
    Step head(sound.head);
    // Only the path goes into the seed, not the head with its pitch and size.
    std::mt19937 dice(Step("voice " + sound.path).seed());
    auto random = [&dice](double from, double to) { return from + (to - from) * (dice() / 4294967296.0); };
    // Three resonances in Hz for each of five vowels.
    const double vowels[][3] = {
        {730, 1090, 2440}, {530, 1840, 2480}, {270, 2290, 3010}, {570, 840, 2410}, {300, 870, 2240}};
    // Size shifts all the resonances together. Unless the head sets it, it follows the pitch: 180
    // gives about 1.12.
    double pitch = head.number("pitch", 180), size = head.number("size", std::pow(pitch / 130, 0.35));
    // Three to five syllables. The order in which numbers are drawn from `dice` decides the
    // result, so a draw added in between changes every voice.
    int syllables = 3 + static_cast<int>(dice() % 3);
    constexpr double each = 0.17;
    Tape tape(syllables * each + 0.5, false);
    double phase = 0;
    double low[3] = {}, band[3] = {};
    const double* vowel = vowels[dice() % 5];
    const double* next = vowels[dice() % 5];
    double melody = random(0.95, 1.15), goal = random(0.95, 1.2);
    auto count = static_cast<std::size_t>((syllables * each + 0.1) * RATE);
    int spoken = 0;
    for (std::size_t i = 0; i < count; ++i) {
        double t = static_cast<double>(i) / RATE, share = t / each - spoken;
        if (share >= 1) {
            ++spoken, share = 0;
            // The old goal becomes the new start, for the vowel as for the melody, so that nothing
            // jumps between syllables.
            vowel = next, next = vowels[dice() % 5];
            // The last syllable but one falls to 0.85 and the last one stays there, like the end
            // of a sentence.
            melody = goal, goal = spoken + 2 >= syllables ? 0.85 : random(0.95, 1.25);
        }
        // Each syllable swells from 0 and returns to it, and the low power makes its middle broad.
        // The clamp matters, as a negative sine under this power would not be a number.
        double level = spoken >= syllables ? 0 : std::pow(std::sin(M_PI * std::clamp(share, 0.0, 1.0)), 0.45);
        phase += pitch * (melody + (goal - melody) * share) / RATE;
        // A sawtooth between -0.7 and 0.7 with a little noise.
        double buzz = (2 * (phase - std::floor(phase)) - 1) * 0.7 + (dice() / 2147483648.0 - 1) * 0.05;
        double sample = 0;
        // The three filters run side by side on the same buzz, and their state must outlast the
        // single sample.
        for (int k = 0; k < 3; ++k) {
            double tone = (vowel[k] + (next[k] - vowel[k]) * share) * size;
            double f = 2 * std::sin(M_PI * std::min(tone, 8000.0) / RATE);
            low[k] += f * band[k];
            band[k] += f * (buzz - low[k] - band[k] * 0.12);
            sample += band[k] * (k == 0 ? 1 : k == 1 ? 0.6 : 0.3);
        }
        tape.add(i, sample * level * 0.4, 0);
    }
    tape.reverberate(0.12);
    tape.save(file, 0.6);
}

}  // namespace

// The path is not included, so two sounds that differ only in their path have the same text.
std::string Sound::text() const {
    std::string all = kind + ' ' + head + '\n';
    for (const std::string& line : lines) all += line + '\n';
    return all;
}

void Sound::write(const std::string& file) const {
    if (kind == "music")
        playMusic(*this, file);
    else if (kind == "sound")
        playSound(*this, file);
    else if (kind == "voice")
        playVoice(*this, file);
    else
        throw std::runtime_error("unknown kind of sound: " + kind);
}

// An indented line belongs to the heading above it, so the first line of a list must not be
// indented.
std::vector<Sound> readSounds(const std::string& file) {
    std::vector<Sound> sounds;
    for (const std::string& line : readLines(file)) {
        if (line[0] == ' ') {
            sounds.back().lines.push_back(line);
            continue;
        }
        // "music town loop" splits into "music", "town" and "head loop". If nothing follows the
        // path, the search finds no space, and the limits to the line's length leave the rest
        // empty.
        std::size_t kind = line.find(' '), path = std::min(line.find(' ', kind + 1), line.size());
        sounds.push_back({line.substr(0, kind),
                          line.substr(kind + 1, path - kind - 1),
                          "head " + line.substr(std::min(path + 1, line.size())),
                          {}});
    }
    return sounds;
}
