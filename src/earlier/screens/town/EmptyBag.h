#pragma once

#include <array>

#include "engine/scene/Label.h"

namespace earlier {

class l_ObtainCell;

// What an empty page of the bag shows: that it is empty, and where such things are won.
class EmptyBag : public Node {
public:
    EmptyBag();

    // Equipment (1), its fragments (2), holy items (3), pets (4) or their fragments (5).
    void setType(int kind);
    static EmptyBag* showOnPanel(std::unique_ptr<EmptyBag> view, Node* panel);

private:
    Label* dialogLab_;
    std::array<l_ObtainCell*, 2> cells_;
};

}  // namespace earlier
