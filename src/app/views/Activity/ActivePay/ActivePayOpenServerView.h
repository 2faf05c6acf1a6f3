#pragma once

#include <array>

#include "src/display/View.h"

// The recharge rewards of a server's first days. The server is asked once more before the second or
// the third tab is shown for the first time.
class ActivePayOpenServerView : public View {
public:
    ActivePayOpenServerView();

private:
    void choose(int tab);
    void addPage(int tab);
    void showChosenPage();

    int chosen_ = 0;
    std::array<Node*, 3> pages_{};
};
