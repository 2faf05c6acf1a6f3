#pragma once

#include "src/display/View.h"

// The window in which heroes, equipment, exclusive equipment and unique skills are taken apart for
// their materials, a tab for each.
class ResolveView : public View {
public:
    ResolveView();
};
