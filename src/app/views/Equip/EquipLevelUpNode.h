#pragma once

#include "src/app/views/Equip/EquipTab.h"

class PageArrows;
class PriceLine;

// The page on which gold raises a piece by one level or by five, up to the player's own. Its arrows
// turn the whole window to the other pieces that the chosen team position wears.
class EquipLevelUpNode : public EquipTab {
public:
    explicit EquipLevelUpNode(std::shared_ptr<DOEquipObject> piece);

private:
    void upData() override;
    void lvup(int count);
    // The next piece in that direction; 0 for none.
    std::int64_t neighbour(int way) const;
    void onArrow(int way);

    PageArrows* arrows_;
    PriceLine* cost_;
};
