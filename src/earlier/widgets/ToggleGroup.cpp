#include "src/earlier/widgets/ToggleGroup.h"

namespace earlier {

void ToggleGroup::addButton(ToggleButton* button) {
    buttons_.emplace_back(button);
    button->setClickHandler(
        makeA3Handler(this, [this, number = static_cast<int>(buttons_.size())] { selectBtn(number); }));
}

void ToggleGroup::selectBtn(int number) {
    if (current_) current_->setSelected(false);
    ToggleButton* button =
        number >= 1 && number <= std::ssize(buttons_) ? buttons_[number - 1].get() : nullptr;
    if (!button || !button->getEnable()) return;
    button->setSelected(true);
    current_ = button;
    handler(number);
}

}  // namespace earlier
