#pragma once

#include "src/display/View.h"

class AssistBoard;
class UIButton;

// The player's assists: twelve slots for heroes who strengthen the team without fighting, around
// the board that tells what the chosen one gives.
class CardFateAssistView : public View {
public:
    CardFateAssistView();

private:
    void redraw();
    void openGrowth();

    AssistBoard* board_;
    UIButton* train_;
    Node* slots_;
    int chosenSlot_;
};
