#pragma once

#include "src/app/views/Search/SourceList.h"
#include "src/display/View.h"

// Tells where an item can be had. From a VIP level on, one button sweeps all the elite stages that
// drop it.
class SearchItemNode : public View {
public:
    explicit SearchItemNode(const ViewData& data);

private:
    void redraw();
    bool offersSweep() const;
    void askToSweep(std::int64_t sweeps);
    void sweep();

    Wanted wanted_;
    ScrollCellTable* sources_ = nullptr;
};
