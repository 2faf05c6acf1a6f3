#pragma once

#include "src/earlier/outside/BattleResultData.h"
#include "src/earlier/platform/LayoutClass.h"

namespace earlier {

// One of the panels that the win and lose screens stack under their title.
class ResultPanel : public LayoutClass {
public:
    virtual void setData(const BattleResultData& result) = 0;
    // How much lower the next panel begins.
    virtual float getHeight() const { return node->size().height; }
};

}  // namespace earlier
