/*
 * Shows the two fighters before each other and then removes itself. Both sides are filled in,
 * slide in from opposite edges, a mark drops on the stronger one and a sign sweeps to the middle.
 * init starts all of this together, and the parts keep their order through their own waits, within
 * the 2.2 seconds that the view lasts.
 */
#include "src/earlier/screens/battle/VsView.h"

#include "engine/scene/OneLine.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/BattleManager.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/widgets/ResultComponents.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

Value ownSide() {
    const RoleVo role = g_selfModel->roleOrDefault();
    return Record{{"face", UIHelper::getFaceResByID(role.logo)},
                  {"name", role.roleName},
                  {"power", g_petManager->getTeamFightPoint()}};
}

void shakeBattle() {
    // The cast gives null when another kind of scene is running, and then nothing shakes.
    const auto* stage = dynamic_cast<BattleStage*>(runningScene());
    if (stage && stage->_curLayer) stage->_curLayer->shakeSceneLittle(Record{{"count", 1}});
}

}  // namespace

void VsView::init() {
    node->setAnchor(0.5f, 0.5f);
    node->setPosition(screenCentre);
    const Value own = ownSide();
    const Value enemy = g_battleManager->getEnemy();
    fillSide("Self", own);
    fillSide("Opponent", enemy);

    // On a screen 640 wide the player's group goes from -640 to 0 and the opponent's from 1280 to
    // 640.
    slideIn("Self", -screenSize.width, screenSize.width);
    slideIn("Opponent", 2 * screenSize.width, -screenSize.width);
    // Equal power puts the mark on the player's side.
    dropMarkOn(own["power"].number() >= enemy["power"].number() ? "Self" : "Opponent");
    sweepInSign();
    // Adding a node sets its order, so this one takes its own afterwards.
    run(sequence(call([this] { setOrder(2000); }), wait(2.2f), removeSelf()));
}

void VsView::fillSide(const std::string& side, const Value& fighter) {
    if (ArenaIcon* icon = getUI<ArenaIcon>("node" + side + "Icon"))
        icon->setData(Record{{"_face", fighter["face"]}}, ArenaIcon::ShowOnlyIcon);
    constexpr float nameWidth = 220;
    setOneLine(*lazy::outlinedLabel(node, "lbl" + side + "Name"), fighter["name"].view(), nameWidth);
    lazy::outlinedLabel(node, "lbl" + side + "Fight");
    lazy::outlinedLabel(node, "lbl" + side + "Val")->setText(fighter["power"].text());
    Node* mark = getUI("img" + side + "Attack");
    // Both marks start hidden and four times as large; dropMarkOn shows one and shrinks it, and
    // the other stays hidden.
    mark->setVisible(false);
    mark->setScale(4);
}

void VsView::slideIn(const std::string& side, float startX, float way) {
    Node* group = getUI("node" + side);
    setX(group, startX);
    // The slide ends after 0.5 seconds, just when the mark appears.
    group->run(sequence(wait(0.2f), moveBy(0.3f, {way, 0})));
}

void VsView::dropMarkOn(const std::string& side) {
    getUI("img" + side + "Attack")->run(sequence(wait(0.5f), ::show(), scaleTo(0.2f, 1), call(shakeBattle)));
}

void VsView::sweepInSign() {
    Node* sign = getUI("imgVS");
    const float width = sign->size().width;
    setX(sign, -width);
    // Starting at -width, the sign comes to rest at the middle of the screen after 1.2 seconds.
    sign->run(sequence(wait(1), moveBy(0.2f, {width + screenCentre.x, 0})));
}

}  // namespace earlier
