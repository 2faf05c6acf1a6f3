#pragma once

#include <cstddef>
#include <string>
#include <string_view>

// The program's sound: one piece of music at a time and any number of effects over it, by
// file names of the search path. A file that is missing or no MP3 is silence and one log
// line; without a sound device everything is silence, and nothing else changes.
//
//     playMusic("res/sound/game_start.mp3");
//     playEffect("res/sound/ui_click.mp3");

// Replaces the music that is playing, also when the file cannot be played.
void playMusic(std::string_view file, bool loop = true);
void stopMusic();
// Plays the file once, beside the effects that are playing already. No effect is longer than a minute.
void playEffect(std::string_view file);
void stopEffects();

// The file that plays as music; empty when none does, or when it has come to its end.
std::string playingMusic();
// How many effects are to be heard.
std::size_t playingEffects();
