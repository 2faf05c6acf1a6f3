#pragma once

#include "src/earlier/platform/Nodes.h"

namespace earlier {

// The base of a framed screen with a title and a button that closes it. No touch gets through it.
class PanelBaseView : public Node {
public:
    PanelBaseView();

    void setTitle(std::string_view title) { title_->setText(title); }
    // Another frame, which hangs from the middle of its top edge.
    void setS9BG(std::string_view picture, Vec2 position, Size frameSize);
    virtual void closeBtnClick() { remove(); }

private:
    Node* frame_ = nullptr;
    Label* title_;
};

}  // namespace earlier
