/*
 * Declares two tour stops, each opening the help view at another row.
 */
#include "src/enum/HelpRow.h"
#include "tests/tour/Tour.h"

class HelpView;

static const Tour stops({
    {"heroes", {view<HelpView>(HelpRow::heroGrowth)}},
    {"arena", {view<HelpView>(HelpRow::arena)}},
});
