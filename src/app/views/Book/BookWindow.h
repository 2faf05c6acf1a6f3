#pragma once

#include <functional>

#include "src/display/View.h"

// The window of the codex and of the glossary: a frame, and a tab for each text, whose page is made
// when it is first chosen and kept from then on.
void addBookWindow(View* view, std::initializer_list<int> captions,
                   std::function<std::unique_ptr<Node>(int)> makePage);
