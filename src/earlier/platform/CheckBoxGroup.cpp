/*
 * Lays buttons out in a row and swaps their pictures so that at most one is on; taps and calls
 * from code both go through select.
 */
#include "src/earlier/platform/CheckBoxGroup.h"

namespace earlier {

CheckBoxGroup::CheckBoxGroup(std::string offPicture, std::string onPicture)
    : offPicture_(std::move(offPicture)), onPicture_(std::move(onPicture)) {}

PushButton* CheckBoxGroup::addButton(std::string_view caption) {
    PushButton* button = buttons_.emplace_back(add<PushButton>(offPicture_));
    button->setButtonLabelString(caption);
    button->setPosition(Vec2{size().width, 0} + centreOf(*button));
    // The button is already in the list, so the count is its own number: 1 for the first.
    button->onButtonClicked([this, index = getButtonsCount()] { select(index); });
    setSize(size().width + button->size().width, button->size().height);
    return button;
}

PushButton* CheckBoxGroup::getButtonAtIndex(int index) const {
    return index >= 1 && index <= getButtonsCount() ? buttons_[index - 1] : nullptr;
}

void CheckBoxGroup::select(int index) {
    PushButton* button = getButtonAtIndex(index);
    if (!button || index == selected_) return;
    if (PushButton* before = getButtonAtIndex(selected_)) before->setButtonImages(offPicture_);
    // Set before the handler runs, so that selecting the same button again from there returns at
    // once.
    selected_ = index;
    button->setButtonImages(onPicture_);
    onButtonSelectChanged(index);
}

}  // namespace earlier
