#pragma once

#include "src/display/View.h"

// The first-pay offer of the ky channels, which runs over five payments: a tab for each tier.
class FirstPayWZView : public View {
public:
    FirstPayWZView();

private:
    Node* page_ = nullptr;
};
