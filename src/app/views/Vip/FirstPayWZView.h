#pragma once

#include "src/app/views/Vip/FirstPayPage.h"
#include "src/display/View.h"

// The first-pay offer of the ky channels, which runs over five payments: a tab for each tier.
class FirstPayWZView : public View {
public:
    FirstPayWZView();

private:
    Node* page_ = nullptr;
};

// The page of one tier, by its row of the table "activeContinuityFirstPay".
class FirstPayWZPageNode : public FirstPayPage {
public:
    FirstPayWZPageNode(View* view, const Value& payConfig);

private:
    void updata();

    std::int64_t payId_;
};
