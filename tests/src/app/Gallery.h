#pragma once

#include "src/display/View.h"
#include "tests/game/GameHarness.h"

// Every widget, icon and overlay in each of its states, on pages that open each other. Whoever
// changes one of them looks here at the whole family.
class WidgetPage : public View {
public:
    WidgetPage();
};

class IconPage : public View {
public:
    IconPage();
};

class FigurePage : public View {
public:
    FigurePage();
};

// The client with all its screens, the gallery's pages, and a player who owns a little.
class GalleryHarness : public GameHarness {
public:
    explicit GalleryHarness(const std::string& language = "cn");
};
