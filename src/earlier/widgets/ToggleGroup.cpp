/*
 * Takes over the click handler of each button it is given and turns a click into a call of
 * selectBtn() with the button's number.
 */
#include "src/earlier/widgets/ToggleGroup.h"

#include <algorithm>

namespace earlier {

void ToggleGroup::_addButton(ToggleButton* button) {
    btns_.emplace_back(button);
    button->setClickHandler(makeA3Handler(this, &ToggleGroup::onItemClick));
}

void ToggleGroup::onItemClick(ToggleButton& button) {
    const auto found = std::ranges::find(btns_, &button, &NodeRef<ToggleButton>::get);
    selectBtn(static_cast<int>(found - btns_.begin()) + 1);
}

void ToggleGroup::selectBtn(int number) {
    // Clicking the selected button again unselects and reselects it, and _handler is called once
    // more.
    if (curBtn_) curBtn_->setSelected(false);
    ToggleButton* button = number >= 1 && number <= std::ssize(btns_) ? btns_[number - 1].get() : nullptr;
    if (!button || !button->getEnable()) return;
    button->setSelected(true);
    curBtn_ = button;
    _handler(number);
}

}  // namespace earlier
