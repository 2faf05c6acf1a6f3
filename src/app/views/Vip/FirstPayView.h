#pragma once

#include "src/display/View.h"

class FirstPayPage;

// The gift for the player's first payment. The town's button opens it, and it comes up by itself
// once after a defeat of a player who has never paid.
class FirstPayView : public View {
public:
    FirstPayView();

private:
    void updata();
    void claim();

    FirstPayPage* page_;
};
