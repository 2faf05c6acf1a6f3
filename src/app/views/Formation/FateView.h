#pragma once

#include "src/display/View.h"

// All fates of a hero, the active ones first, each with the heroes that it binds and what it gives.
// The hero is one of the player's own, by `roleCardID`, or any card, by `showCardid`.
class FateView : public View {
public:
    explicit FateView(const ViewData& data);
};
