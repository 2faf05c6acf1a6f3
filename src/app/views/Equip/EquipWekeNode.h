#pragma once

#include "src/app/views/Equip/EquipStepTab.h"

// The page on which an ordinary piece is awakened, which multiplies its values and gives it stars.
class EquipWekeNode : public EquipStepTab {
public:
    explicit EquipWekeNode(std::shared_ptr<DOEquipObject> piece);

private:
    void upData() override;
};
