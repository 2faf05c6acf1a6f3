/*
 * Turns three icons into buttons that open a view in the town scene. A touch enlarges the icon,
 * and a release inside it plays the click and changes the scene.
 */
#include "src/earlier/screens/battle/FightUpPanel.h"

#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/tables/ViewInfo.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

// The order matches the icons: 700 belongs to imgSys1, 200 to imgSys2 and 300 to imgSys3.
constexpr int advisedViews[] = {700, 200, 300};

void openInTown(int view) {
    if (const auto found = g_viewInfo->getViewInfoByID(view))
        g_sceneManager->changeScene(SceneSwitcher::cityScene,
                                    Record{{"folder", found->folder}, {"view", found->view}});
}

void followTouch(Node* icon, int view, const TouchEvent& touch) {
    const bool inside = cascadeBoundingBox(*icon).contains(touch.position);
    if (touch.phase == TouchEvent::Began) return icon->setScale(1.1f);
    // The icon returns to its size as soon as the finger leaves it, and on release whether inside
    // or not.
    if (touch.phase != TouchEvent::Moved || !inside) icon->setScale(1);
    if (touch.phase != TouchEvent::Ended || !inside) return;
    g_audioManager->dispatchClickSoundEvent(icon);
    openInTown(view);
}

}  // namespace

void FightUpPanel::init() {
    lazy::outlinedLabel(node, "lblDesc");
    int number = 0;
    for (int view : advisedViews) {
        Node* icon = getUI(numbered("imgSys", ++number));
        listenToTouches(icon, [icon, view](const TouchEvent& touch) { followTouch(icon, view, touch); });
    }
}

}  // namespace earlier
