#pragma once

#include <vector>

#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// A pet's name above its fates, of which the active ones are green. It grows with their texts.
class FateCell : public LayoutClass {
public:
    static constexpr std::string_view className = "s_Reinforce.infocell";
    static constexpr float width = 370;

    // A fate without a name is none.
    static std::vector<Value> namedFatesOf(const Pet& pet);

    // Gives the cell's height.
    float setPetInfo(const Pet& pet);
};

}  // namespace earlier
