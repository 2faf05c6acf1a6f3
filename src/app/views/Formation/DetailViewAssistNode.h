#pragma once

#include "src/data/card/TeamSheet.h"
#include "src/display/View.h"

class AssistBoard;

// The assists of the other player whose team is on show, to be looked at only.
class DetailViewAssistNode : public View {
public:
    DetailViewAssistNode();

private:
    void updateView(int chosenSlot);
    void addEmptySlot(int slot);

    TeamSheet team_;
    AssistBoard* board_;
    Node* slots_;
};
