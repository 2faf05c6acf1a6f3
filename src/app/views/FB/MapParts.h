#pragma once

#include <string_view>

class Node;
class ScrollView;

// The height of the chapter's bar, beside which the screen's arrows stand.
constexpr float chapterBarY = 218;

// Gives a page of the campaign what all of them have: the landscape with the beam that scans it,
// the chapter's bar with its picture and name, and the window that the map scrolls in. That is
// returned, scrolled to its bottom.
ScrollView* addMap(Node* page, std::string_view landscape, std::string_view picture, std::string_view name,
                   float height);
