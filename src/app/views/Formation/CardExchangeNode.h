#pragma once

#include "src/display/View.h"

class DOCardObject;

// The choice of a hero for a team position. It is opened with a list: the unique id of the hero
// who is to be replaced or taken out, or false and the index, from 0, of the position to fill.
class CardExchangeNode : public View {
public:
    explicit CardExchangeNode(const ViewData& data);

private:
    void addButtonFor(Node* cell, const DOCardObject& hero);
    void putIn(const DOCardObject& hero);
    void send(const Value& team);

    std::int64_t heroCardId_;  // 0 for none
    int choose_;               // the index to fill; -1 for none
};
