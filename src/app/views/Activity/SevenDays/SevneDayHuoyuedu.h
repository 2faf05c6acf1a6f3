#pragma once

#include "src/display/View.h"

// The pop-up with the carnival's next liveness chest. It stays open after a claim and shows the
// chest after that one.
class SevneDayHuoyuedu : public View {
public:
    SevneDayHuoyuedu();

private:
    void redraw();

    Rect board_;
    Node* chest_;
};
