/*
 * Opens the views that clone heroes and equipment, each told which item is used. The chain from
 * hero to cloned chooses a hero, then the payment, and then confirms.
 */
#include "src/enum/text/CloneText.h"
#include "tests/tour/Tour.h"

class CloneCardView;
class CloneEquipView;

namespace {

constexpr int twinMirror = 2040001;
constexpr int trueMirror = 2040002;
constexpr int bladeRubbing = 2040101;

const Tour stops({
    {"hero", {view<CloneCardView>({{"itemId", twinMirror}})}},
    {"choice", {onward, "public_jiawuping"}},
    {"payment", {onward, Text::choose, "public_selectBag2"}},
    {"cloned", {onward, Text::clone}},
    {"senior", {view<CloneCardView>({{"itemId", trueMirror}}), "public_jiawuping", Text::choose}},
    {"equipment", {view<CloneEquipView>({{"itemId", bladeRubbing}})}},
    {"equipment-cloned", {onward, Text::clone}},
});

}  // namespace
