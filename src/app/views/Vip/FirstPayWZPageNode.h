#pragma once

#include "engine/data/Value.h"
#include "src/app/views/Vip/FirstPayPage.h"

// The page of one tier, by its row of the table "activeContinuityFirstPay".
class FirstPayWZPageNode : public FirstPayPage {
public:
    FirstPayWZPageNode(View* view, const Value& payConfig);
};
