#pragma once

#include <optional>
#include <vector>

#include "src/app/views/Equip/EquipTab.h"
#include "src/data/equip/EquipGrowth.h"

class NeedRow;
struct Need;
class PriceLine;
class UIButton;

// What the pages of evolution and awakening share: the piece before and after the next step, side
// by side, what the step uses up, and the button that takes it. They follow the level page's arrows
// and the bag.
class EquipStepTab : public EquipTab {
protected:
    struct Kind {
        const char* command;
        const char* effectEvent;
        int caption;
        std::optional<EquipStep> (*nextStep)(const DOEquipObject&);
    };

    EquipStepTab(std::shared_ptr<DOEquipObject> piece, const Layout& layout, const Kind& kind);

    void addName(const std::string& name, Vec2 place, Color color);
    // Takes away what the last redraw showed, and shows what the next step costs, if there is one.
    bool startDrawing();

    Node* footer_;  // the gold and the button

private:
    std::vector<Need> needsNow() const;
    void takeStep();

    Kind kind_;
    NeedRow* needs_;
    UIButton* button_;
    PriceLine* gold_;
};
