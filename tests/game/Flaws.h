#pragma once

#include <ostream>
#include <string>
#include <vector>

#include "engine/render/Geometry.h"

class Pilot;

// Something that a player would call a fault, and where on the screen it is.
struct Flaw {
    std::string what;
    Rect place;

    friend std::ostream& operator<<(std::ostream& out, const Flaw& flaw) { return out << flaw.what; }
};

// What is wrong with the texts of the top view: one that leaves the screen, its button or the
// side of its list, two on each other, a template that was not filled. Texts that move, that a
// list has scrolled away or that a panel hides are in order. Steps a frame to see what moves.
//
//     EXPECT_THAT(flawsOnScreen(game), testing::IsEmpty());
std::vector<Flaw> flawsOnScreen(Pilot& pilot);

// The texts that were fitted to less than 16 points, and should rather be worded shorter.
std::vector<std::string> shrunkTexts();

// The lines of a log that tell of an exception, or of a picture, figure, sound, font, text or
// screen that is missing.
std::vector<Flaw> flawsInLog(const std::vector<std::string>& lines);
bool tellsOfException(const std::string& line);
