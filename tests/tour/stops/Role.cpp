/*
 * Declares tour stops for the profile, opened by pressing the hero icon, and for the windows
 * behind it: name, frames, portraits, gift code and languages.
 */
#include "src/app/widgets/HeroIcon.h"
#include "src/enum/text/RoleText.h"
#include "tests/tour/Tour.h"

namespace {

const Target head = ofClass<HeroIcon>();

const Tour stops({
    {"profile", {head}},
    {"rename", {head, "rename"}},
    {"renamed", {onward, typed("Ottoli"), Text::confirm}},
    {"frames", {head, Text::frames, notInReview}},
    {"portraits", {onward, Text::portraits}},
    {"gift-code", {head, Text::giftCode, typed("WELCOME"), notInReview}},
    {"gifts", {onward, Text::confirm}},
    {"languages", {head, Text::languageButton}},
});

}  // namespace
