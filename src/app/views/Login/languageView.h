#pragma once

#include "src/display/View.h"

// Lets the player choose the language of all texts. The login scene shows it by itself, the
// profile on the view stack; the latter passes true.
class languageView : public View {
public:
    explicit languageView(const ViewData& isDisplay);

private:
    void choose(const std::string& language);

    bool isDisplay_;
};
