#pragma once

#include <string_view>

class Node;
struct Picture;

// A view covers the screen while it shows a background through which nothing can be seen. What lies
// behind such a view need not be drawn. The kit's backgrounds say so themselves.

// For a node that lays this picture over the whole screen for as long as it lives. A picture that is
// missing, too small or partly transparent covers nothing.
void coverScreen(const Node* background, const Picture& picture);
// Such a picture that stands still, where that of addBackground drifts.
void addStillBackground(Node* parent, std::string_view picture);

bool coversScreen(const Node& view);
