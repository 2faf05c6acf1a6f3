#pragma once

#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/platform/LayoutClass.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// A pet of the team with the number of its active fates. A tap tells more of it.
class PetCard : public LayoutClass {
public:
    static constexpr std::string_view className = "s_Reinforce.sprite";

    // Gives that number, also when the pet's picture is missing.
    int setPetInfo(const PetPtr& pet);

private:
    void init() override;
    void onPetInfo(const TouchEvent& touch);

    Node* tapArea_ = nullptr;
    PetPtr pet_;
};

}  // namespace earlier
