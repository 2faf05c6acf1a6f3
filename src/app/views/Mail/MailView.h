#pragma once

#include "src/display/View.h"

class ScrollCellTable;

// The player's mail, the unread first, and the button that claims all of it. A tap opens one.
class MailView : public View {
public:
    MailView();

private:
    void redraw();

    ScrollCellTable* list_ = nullptr;
};
