#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/enum/text/StrongestKorvanText.h"
#include "tests/tour/Tour.h"

class StrongestKorvanView;

namespace {

// No button leads here; the login has filled the model.
const Step korvan = view<StrongestKorvanView>();
const Step allCleared = [](ClientHarness&) { strongestKorvanModeData.curStageId = 0; };

const Tour stops({
    {"stage", {korvan}},
    {"helpers", {onward, Text::helper}},
    {"hired", {onward, Text::hire}},
    {"cleared", {allCleared, korvan}},
});

}  // namespace
