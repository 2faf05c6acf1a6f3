#pragma once

#include "engine/data/Value.h"
#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// One of the five bonuses that a battle pet can give to the team.
class DepEffectPanel : public LayoutClass {
public:
    static constexpr std::string_view className = "btpetdep.DepEffectPanel";

    // A record with `effectType` and `effectValue`; without one the panel is greyed.
    void setData(const Value& effect);

private:
    void init() override;

    Sprite* icon_ = nullptr;
    Label* text_ = nullptr;
};

}  // namespace earlier
