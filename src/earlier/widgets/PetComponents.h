#pragma once

#include <string>

#include "src/common/Handler.h"
#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// What the pet panels and summon shows use and the layer does not have. Those that they make
// themselves are set with provide().

// The layer of the team screen that owns the page of allies.
class TeamViewLayer : public Node {
public:
    // Lets the player choose an ally for the slot, in the place of one that may be null.
    virtual void onBtReplaceAlly(PetPtr pet, int slot) = 0;
    // Has the ally leave its slot.
    virtual void sendAllyPetLevel(PetPtr pet) = 0;
};

// The list to choose a battle pet from.
class SelectBattlePetView : public Node {
public:
    static constexpr std::string_view className = "app.views.team.SelectBattlePetView";

    // Called with null when the list is closed without a choice.
    virtual void setSelectedCallback(Handler<BattlePetPtr> callback) = 0;
};

// "Tap to continue".
class c_ClickContinue : public LayoutClass {
public:
    static constexpr std::string_view className = "c_ClickContinue";

    virtual void fadeEver() = 0;
};

// A pet's name on a plate.
class c_nameTitle : public LayoutClass {
public:
    static constexpr std::string_view className = "c_nameTitle";

    virtual void setTitle(const std::string& name, int quality, const Value& grade, bool withCamp,
                          int camp) = 0;
};

// The sign of what a pet is good at.
class c_petTypes : public LayoutClass {
public:
    static constexpr std::string_view className = "c_petTypes";

    virtual void setType(int deviation) = 0;
};

// A summoned pet with its name, in the label "petName".
class c_callTipPet : public LayoutClass {
public:
    static constexpr std::string_view className = "c_callTipPet";

    virtual void setData(const Value& base, bool touchable) = 0;
};

// All there is to know of a pet.
class l_DetailedInfo : public LayoutClass {
public:
    static constexpr std::string_view className = "l_DetailedInfo";

    virtual void initWithData(PetPtr pet, int mode) = 0;
};

}  // namespace earlier
