#pragma once

#include "src/display/View.h"

class DOCardObject;

// The choice of a hero for the assist slot, 1 to 12, that it is opened with. Choosing the slot's
// own hero takes that one out.
class CardAssistChooseNode : public View {
public:
    explicit CardAssistChooseNode(const ViewData& slot);

private:
    void putIn(const DOCardObject& hero);
    void send(const Value& uid);

    int slot_;
};
