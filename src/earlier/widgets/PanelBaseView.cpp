#include "src/earlier/widgets/PanelBaseView.h"

#include "src/earlier/platform/PushButton.h"
#include "src/earlier/start/LauncherConfig.h"

namespace earlier {

PanelBaseView::PanelBaseView() {
    constexpr Vec2 top{320, screenSize.height - 100 - ADPAT_SUB_HEIGHT};
    setS9BG("ui/public/public_033.png", top, {640, 860 + ADPAT_SUB_HEIGHT});

    Sprite* backing = addImage(this, "ui/public/public_029.png", {55, top.y}, 1);
    auto* back = backing->add<PushButton>("ui/public/public_010_up.png", "ui/public/public_011_over.png");
    back->setPosition(centreOf(*backing));
    back->onButtonClicked([this] { closeBtnClick(); });

    addImage(this, "ui/public/public_021.png", top, 2);
    title_ = addLabel(this, {.text = "选择装备", .size = 36, .color = {255, 127, 0}, .outline = 1}, top, 3);
    swallowTouches(this);
}

void PanelBaseView::setS9BG(std::string_view picture, Vec2 position, Size frameSize) {
    discard(frame_);
    frame_ = place(this, newScale9Sprite(picture, frameSize), position, -1);
    frame_->setAnchor(0.5f, 1);
}

}  // namespace earlier
