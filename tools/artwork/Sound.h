#pragma once

#include <string>
#include <vector>

// Short pieces of music and sounds, played by small synthetic instruments and written as
// MP3. They are described in res/art/sounds.score:
//
//     music res/sound/game_start tempo=92 loop
//       chords C G/B Am F                      four beats each, for the parts below
//       pad 0.5                                holds the chords
//       harp 0.4 each=0.5                      walks up and down them, a note each half beat
//       bass 0.5 rhythm=x..x                   their lowest note, in four steps a bar
//       flute 0.6 notes="E5:1 G5:1 C6:2 -:4"   a melody; "-" is a rest, ":" the beats
//       drums 0.4 rhythm=k.h.s.h.
//
//     sound res/sound/ui_click length=0.12
//       tone 0.5 from=900 to=1400 fall=0.05    a gliding tone
//       noise 0.3 from=4000 to=1000 at=0.02    filtered noise
//
//     voice res/sound/voice_118001 pitch=120   a few friendly syllables
struct Sound {
    std::string kind, path;  // without ending
    std::string head;        // the first line behind the path
    std::vector<std::string> lines;

    std::string text() const;
    void write(const std::string& file) const;
};

std::vector<Sound> readSounds(const std::string& file);
