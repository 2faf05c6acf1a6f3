#pragma once

#include "src/app/views/Equip/EquipTab.h"

class PriceLine;

// The page on which gold raises a piece by one level or by five, up to the player's own. Its arrows
// turn the whole window to the other pieces that the chosen team position wears.
class EquipLevelUpNode : public EquipTab {
public:
    explicit EquipLevelUpNode(std::shared_ptr<DOEquipObject> piece);

private:
    void upData() override;
    void lvup(int count);
    void onArrow(int way);

    PriceLine* cost_;
};
