#pragma once

#include "src/display/View.h"

class DOCardObject;

// Lists all of the player's heroes, to choose whose fragments to wish for. The call-back "chosen"
// gets the fragment's item id.
class FamilySuipianChooseNode : public View {
public:
    explicit FamilySuipianChooseNode(const ViewData& data);

private:
    void fillRow(Node* cell, const DOCardObject& hero);

    ViewData::Callback chosen_;
};
