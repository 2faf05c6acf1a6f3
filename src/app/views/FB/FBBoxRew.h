#pragma once

#include "src/display/View.h"

// One of a chapter's star boxes (`chapterId`, and `boxId` from 0): what it holds, and the button
// that claims it once the chapter's stars are enough.
class FBBoxRew : public View {
public:
    explicit FBBoxRew(const ViewData& data);
};
