#pragma once

class Node;
struct Picture;

// A view covers the screen while it shows a background through which nothing can be seen. What lies
// behind such a view need not be drawn. The kit's backgrounds say so themselves.

// For a node that lays this picture over the whole screen for as long as it lives. A picture that is
// missing, too small or partly transparent covers nothing.
void coverScreen(const Node* background, const Picture& picture);

bool coversScreen(const Node& view);
