#pragma once

#include "src/app/views/Equip/EquipStepTab.h"

// The page on which a piece evolves. For an exclusive piece it is the only one: it then shows the
// hidden bonuses too, and has the button that changes the piece.
class EquipEvoNode : public EquipStepTab {
public:
    explicit EquipEvoNode(std::shared_ptr<DOEquipObject> piece);

private:
    void upData() override;
    void showNext();
    Color colorAt(int evolution) const;
};
