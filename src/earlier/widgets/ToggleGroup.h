#pragma once

#include <vector>

#include "src/earlier/widgets/ToggleButton.h"

namespace earlier {

// Keeps the toggle button selected that was clicked last. The buttons count from 1, and their owner
// places them.
class ToggleGroup : public Node {
public:
    void _addButton(ToggleButton* button);
    // A number without a button, or that of a disabled one, leaves none selected.
    void selectBtn(int number);
    void onItemClick(ToggleButton& button);

    // For derived groups. This one leaves showing and enabling to each button.
    virtual void setHide(bool) {}
    virtual void setEnabled(bool) {}

    // Called with the number of each button that is selected.
    Handler<int> _handler;

private:
    std::vector<NodeRef<ToggleButton>> btns_;
    NodeRef<ToggleButton> curBtn_;
};

}  // namespace earlier
