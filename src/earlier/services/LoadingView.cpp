#include "src/earlier/services/LoadingView.h"

#include "engine/scene/Action.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TouchPanel.h"

namespace earlier {

LoadingView::LoadingView() {
    const Vec2 centre{designSize.width / 2, designSize.height / 2};
    Sprite* spinner = add<Sprite>("pb_loading.png", true);
    spinner->setPosition(centre + Vec2{0, 50});
    spinner->run(repeatForever(sequence(rotateBy(0.5f, 180), rotateBy(0.5f, 180))));

    // Far larger than the screen, so that it covers it wherever its parent lies.
    TouchPanel* mask = addAt<TouchPanel>(199, Size{designSize.width * 10, designSize.height * 10});
    mask->setAnchor(0.5f, 0.5f);
    mask->setPosition(centre);
    mainStage.touches.losePresses();
}

}  // namespace earlier
