#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "src/common/AwardEntry.h"
#include "src/display/View.h"

class CountStepper;
class Label;

// Asks how many of an item are to be used and, for a box with a choice, for which reward.
//
// It is opened with `type`, the command to send, and `id`, the item's id as text.
class ItemChooseNumNode : public View {
public:
    explicit ItemChooseNumNode(const ViewData& data);

private:
    void addChoices(const AwardList& rewards);
    void addCounter();
    // Keeps the count within what the bag holds now, and writes it.
    void updataTxt();
    std::int64_t owned() const;
    void confirm();

    std::string type_;  // the command
    Value itemId_;
    std::vector<Node*> choosHookList_;  // one for each reward of a choice
    std::size_t curChoose_ = 0;         // counted from 1; 0 for none
    CountStepper* counter_ = nullptr;   // null for an item that is owned once
    Label* total_ = nullptr;
};
