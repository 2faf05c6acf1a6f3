#pragma once

#include "src/display/View.h"

// The guild's hub: four tiles that lead to the hall, the wishing wall, the shop and the hunt. The
// player leaves it by the town's bars.
class FamilyView : public View {
public:
    FamilyView();

private:
    // Counted from 1 at the top.
    Node* addTile(Node* area, int number, Handler<> open);
    // A call that sends the command and then opens the view.
    template <class V>
    Handler<> fetch(const char* command);
};
