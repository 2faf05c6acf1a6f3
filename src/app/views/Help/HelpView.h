#pragma once

#include <string>

#include "src/display/View.h"

// The rules pop-up behind a feature's help button: one row of the table "help", paragraph by
// paragraph, scrolling when the text is long.
//
//     display.pushView<HelpView>(HelpRow::arena);
class HelpView : public View {
public:
    explicit HelpView(const ViewData& rowId);

private:
    void fill(const std::string& rules);
};
