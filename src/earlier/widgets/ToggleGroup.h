#pragma once

#include <vector>

#include "src/earlier/widgets/ToggleButton.h"

namespace earlier {

// Keeps the toggle button selected that was clicked last. The buttons count from 1, and their owner
// places them.
class ToggleGroup : public Node {
public:
    void addButton(ToggleButton* button);
    // A number without a button, or that of a disabled one, leaves none selected.
    void selectBtn(int number);

    // Called with the number of each button that is selected.
    Handler<int> handler;

private:
    std::vector<NodeRef<ToggleButton>> buttons_;
    NodeRef<ToggleButton> current_;
};

}  // namespace earlier
