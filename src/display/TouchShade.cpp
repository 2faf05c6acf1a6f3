/*
 * Tells the stage's touch state when the shade comes up and when it goes, with the flag fixed at
 * construction, so that both reports agree.
 */
#include "src/display/TouchShade.h"

#include "engine/scene/ColorLayer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"

TouchShade::TouchShade(int opacity)
    : TouchPanel({designSize.width * 2, designSize.height * 2}), isSeen_(opacity > 0) {
    setPosition(designSize.width / 2, designSize.height / 2);
    // An unseen shade needs no black layer; the panel alone takes the touches.
    if (!isSeen_) return;
    auto* black = add<ColorLayer>(Color{0, 0, 0, static_cast<std::uint8_t>(opacity)}, size());
    black->setPosition(size().width / 2, size().height / 2);
}

void TouchShade::onEnter() {
    mainStage.touches.losePresses();
    mainStage.touches.tappingOn.layerChanged(isSeen_);
}

void TouchShade::onExit() {
    mainStage.touches.tappingOn.layerChanged(isSeen_, true);
}
