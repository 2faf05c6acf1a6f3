#pragma once

#include "src/earlier/platform/PushButton.h"

namespace earlier {

// Buttons side by side, of which one is on. They count from 1; the group's position is that of the
// first one's lower left corner.
class CheckBoxGroup : public Node {
public:
    CheckBoxGroup(std::string offPicture, std::string onPicture);

    PushButton* addButton(std::string_view caption);
    // Null when there is none of that number.
    PushButton* getButtonAtIndex(int index) const;
    int getButtonsCount() const { return static_cast<int>(buttons_.size()); }
    // Nothing happens for the button that is on, or for one that is not there.
    void select(int index);

    // Called with the number of the button that has come on.
    Handler<int> onButtonSelectChanged;

private:
    std::string offPicture_;
    std::string onPicture_;
    std::vector<PushButton*> buttons_;
    int selected_ = 0;
};

}  // namespace earlier
