#pragma once

#include <string>

#include "engine/data/Value.h"
#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// Two seconds before a battle against another player: both sides slide in with face, name and
// strength, and a mark drops on the stronger one. It removes itself.
class VsView : public LayoutClass {
public:
    static constexpr std::string_view className = "s_Battle.VsView";

private:
    void init() override;

    // The side is "Self" or "Opponent"; the record holds `face`, `name` and `power`.
    void fillSide(const std::string& side, const Value& fighter);
    void slideIn(const std::string& side, float startX, float way);
    void dropMarkOn(const std::string& side);
    void sweepInSign();
};

}  // namespace earlier
