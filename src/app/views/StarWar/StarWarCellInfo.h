#pragma once

#include "src/data/modes/StarWarModeData.h"
#include "src/display/View.h"

// One planet as it was when it was tapped: what it yields, who holds it, and the button that
// occupies, attacks or leaves it. It is opened with the universe as `page`, the planet's position as
// `num` and, when somebody holds it, that player's profile as `roleServerData`.
class StarWarCellInfo : public View {
public:
    explicit StarWarCellInfo(const ViewData& position);

private:
    void showFree();
    void showHeld(const RoleProfileData& occupier);
    void addOccupier(const RoleProfileData& occupier);
    void addPlanetName(float y);
    void addCostlyButton(int caption, float y, Handler<> action);

    void occupy();
    void attack();
    void closeAndSend(std::string_view command);

    int page_;
    StarWarModeData::PageEntry planet_{};
};
