#pragma once

#include "src/display/View.h"

// What has no place on the town's screen: the codex, the glossary of buffs, friends and the chat.
class MoreView : public View {
public:
    MoreView();
};
