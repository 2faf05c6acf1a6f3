#pragma once

#include "src/display/TabPages.h"
#include "src/display/View.h"

// The recharge rewards of a server's first days. The server is asked once more before the second or
// the third tab is shown for the first time.
class ActivePayOpenServerView : public View {
public:
    ActivePayOpenServerView();

private:
    void choose(int tab);
    void addPage(int tab);

    TabPages pages_{this};
};
