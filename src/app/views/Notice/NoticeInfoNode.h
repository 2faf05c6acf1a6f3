#pragma once

#include "src/display/View.h"

// The whole text of one of the server's notices, with which it is opened.
class NoticeInfoNode : public View {
public:
    explicit NoticeInfoNode(const ViewData& notice);
};
