#pragma once

#include <string_view>

class Node;

// The controls that the tutorial points at. A screen publishes each of its own when it builds
// it, under the key that the tutorial's steps name; the latest of a key counts.
//
//     GuideRegister::registerBtn(carnival, "7day");
class GuideRegister {
public:
    static void registerBtn(Node* control, std::string_view key);
    // Null while there is none on the screen.
    static Node* btn(std::string_view key);
};
