#pragma once

#include "src/display/View.h"

// The server's notices under a banner; a tap on one opens its text. It is opened with the reply to
// "getNoticeCsv".
class NoticView : public View {
public:
    explicit NoticView(const ViewData& reply);
};
