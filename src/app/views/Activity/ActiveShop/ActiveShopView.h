#pragma once

#include "src/display/View.h"

// The activity shop, which trades goods for currencies and items while it runs.
class ActiveShopView : public View {
public:
    ActiveShopView();
};
