#pragma once

#include "src/display/View.h"

// Tells where equipment can be had: the list of sources alone, without a word of the piece.
class SearchEquipNode : public View {
public:
    explicit SearchEquipNode(const ViewData& data);
};
