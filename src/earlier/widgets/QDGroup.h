#pragma once

#include <vector>

#include "src/earlier/widgets/QDSelectButton.h"

namespace earlier {

// Keeps one of its buttons selected. They count from 1 and are not its children: their owner places
// them, and one that is removed leaves the group.
class QDGroup : public Node {
public:
    void addBtn(QDSelectButton* button);
    // The others are numbered anew.
    void removeBtn(QDSelectButton* button);
    void onClick(QDSelectButton& button);
    void setSelectBtnByIndex(int index);
    void setBtnDisable(int index, bool disabled);
    int getBtnCount() { return static_cast<int>(buttons().size()); }
    // Null when there is none.
    QDSelectButton* getButtonByIndex(int index);

private:
    using Buttons = std::vector<NodeRef<QDSelectButton>>;
    const Buttons& buttons();
    void drop(const QDSelectButton* button);

    Buttons btnArr_;
};

}  // namespace earlier
