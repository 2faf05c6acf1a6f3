/*
 * Lets a temporary label do the fitting and returns the text it ends up with.
 */
#include "src/app/widgets/TypedText.h"

#include "engine/scene/OneLine.h"
#include "src/display/UILabel.h"

std::string oneLine(std::string_view typed, float fontSize, float width) {
    UILabel probe({}, fontSize);
    setOneLine(probe, typed, width);
    return probe.text();
}
