#pragma once

#include <string>
#include <vector>

#include "engine/render/Geometry.h"

class Random;
class TouchNode;

// Something that a finger can reach just now: a button, an icon, a list, a text entry, or the
// layer behind a pop-up.
struct Control {
    // Says where it stands and what it shows, without numbers, so that it is the same at the next
    // visit and for rows that differ in amounts alone: "ShopView/UIButton/btn_normalRed/Buy".
    std::string name;
    Vec2 place;
    bool isList = false;
    const TouchNode* node = nullptr;  // until the next frame
};

// From the front to the back. What has no middle to aim at gets its place from the dice.
std::vector<Control> controlsOnScreen(Random& dice);
