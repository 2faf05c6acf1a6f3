#pragma once

#include "src/earlier/outside/BattleManager.h"
#include "src/earlier/screens/battle/ResultPanel.h"
#include "src/earlier/widgets/ResultComponents.h"

namespace earlier {

// What the screens at the end of a battle share: they cover the battle, tell its result for a
// while, and then blink a prompt, from which on a tap leads on.
class ResultScreen : public LayoutClass {
protected:
    void init() override;
    // Where a tap leads, once the screen has hidden itself: to the level-up layer or out of the battle.
    virtual void goOn();
    void showPrompt();

    // Puts the title in the middle of the screen, where it opens, and the next panel below it.
    void lowerTitle();
    // Moves the title, and a panel that may hang from it, up to where the layout has it.
    void raiseTitle(Node* panel = nullptr);
    // Adds a panel below the last one and fills it.
    ResultPanel* stack(std::unique_ptr<ResultPanel> panel);

    // Opens a layer beside this screen; when nobody provides it, the battle is left.
    template <class Layer>
    void showLayer() {
        if (Layer* layer = parent()->addChild(makeComponent<Layer>(), 10))
            layer->setData(result_);
        else
            g_battleManager->exitBattleScene();
    }

    BattleResultData result_;
    Node* title_ = nullptr;
    float stackY_ = 0;  // where the next panel's top goes

private:
    float drop_ = 0;
    bool prompting_ = false;
};

}  // namespace earlier
