#include "src/earlier/widgets/QDGroup.h"

#include "engine/data/Log.h"

namespace earlier {

const QDGroup::Buttons& QDGroup::buttons() {
    drop(nullptr);
    return btnArr_;
}

void QDGroup::drop(const QDSelectButton* button) {
    if (std::erase_if(btnArr_, [button](const QDSelectButton* each) { return each == button; }) == 0) return;
    int index = 0;
    for (QDSelectButton* each : btnArr_) {
        if (each) each->setIndex(++index);
    }
}

void QDGroup::addBtn(QDSelectButton* button) {
    if (std::ranges::count(buttons(), button, &NodeRef<QDSelectButton>::get) > 0) return;
    btnArr_.emplace_back(button);
    button->setTouchEndEvent(makeA3Handler(this, &QDGroup::onClick));
    button->setIndex(getBtnCount());
}

void QDGroup::removeBtn(QDSelectButton* button) {
    if (std::ranges::count(buttons(), button, &NodeRef<QDSelectButton>::get) == 0) return;
    button->setTouchEndEvent({});
    drop(button);
}

void QDGroup::onClick(QDSelectButton& button) {
    for (QDSelectButton* each : buttons()) each == &button ? each->selectBtn() : each->unselectBtn();
}

void QDGroup::setSelectBtnByIndex(int index) {
    for (QDSelectButton* each : buttons()) {
        if (each->index() == index) return onClick(*each);
    }
}

void QDGroup::setBtnDisable(int index, bool disabled) {
    if (QDSelectButton* button = getButtonByIndex(index))
        button->setDisable(disabled);
    else
        logLine("set button with error index:" + std::to_string(index));
}

QDSelectButton* QDGroup::getButtonByIndex(int index) {
    return index >= 1 && index <= getBtnCount() ? btnArr_[index - 1].get() : nullptr;
}

}  // namespace earlier
