#pragma once

#include "src/display/View.h"

class InfoPage;

// Tells about an item, {id}: how many the player has, what it is good for, and what it holds if it
// can be opened.
class ItemInfoView : public View {
public:
    explicit ItemInfoView(const ViewData& data);

private:
    void addContents(InfoPage* page, const Value& item);
};
