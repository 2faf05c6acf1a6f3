#pragma once

#include <string_view>

// Sound effects one by one, for those who need more than playEffect() of Audio.h.

// Names an effect while it is heard; 0 names none.
using EffectId = unsigned;

// Plays the file once, or until it is stopped.
EffectId startEffect(std::string_view file, bool loop);
// An effect that has come to its end is passed over.
void haltEffect(EffectId effect);

// Reads the file ahead of need; forgets it, which cuts it off if it is heard.
void preloadEffect(std::string_view file);
void unloadEffect(std::string_view file);

// From 0 to 1, for the effects that are heard and those to come.
void setEffectsVolume(float volume);
