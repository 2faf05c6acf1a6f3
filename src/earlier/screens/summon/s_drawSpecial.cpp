/*
 * Presents a single pet on the whole screen until a tap sends its portrait flying and closes the
 * screen. init drops the texts in, and setDropData or setPetData fills them. The tap leads through
 * showEndAction and the flight to showEnd, whose removal brings on onExit. There the handler left
 * by setNormalScene or setTenScene runs, so the opener goes on only when this screen leaves.
 */
#include "src/earlier/screens/summon/s_drawSpecial.h"

#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/screens/guide/GuideManager.h"
#include "src/earlier/screens/summon/s_drawTen.h"
#include "src/earlier/screens/summon/s_newPetShow.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/PetComponents.h"
#include "src/earlier/widgets/SceneEffects.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr char guideKey[] = "scene.s_drawSpecial";
// Indexed by quality, 0 to 3, which are the ones that isRare accepts.
constexpr std::string_view qualityTexts[] = {"金色品质", "红色精灵", "橙色精灵", "紫色精灵"};

// From the nearer edge of the screen, and from above the glass.
void dropIn(Node* part) {
    // The place is read before the shift, since the flight has to end there. So a part must stand
    // where the layout wants it when dropIn is called.
    const Vec2 home = part->position();
    shift(part, {0, home.y > screenCentre.y ? 100.f : -100.f});
    part->setScale(2.5f);
    part->setVisible(false);
    part->run(sequence(wait(0.3f), show(), spawn(moveTo(0.05f, home), scaleTo(0.05f, 1))));
}

}  // namespace

void s_drawSpecial::init() {
    entrance_.lock();
    lazy::delayCall(
        0.5, [this] { entrance_.release(); }, this);

    if (auto* prompt = getUI<c_ClickContinue>("clickContinueNode")) prompt->fadeEver();
    getUI<c_nameTitle>("nameTitleNode");
    getUI<c_petTypes>("petTypeNode");
    for (const char* name : {"nameTitleNode", "petSprite", "petTypeNode"}) getUI(name)->setOrder(1);
    getUI("Button_share")->setOrder(2);
    for (const char* name : {"petTypeNode", "Button_share"}) getUI(name)->setVisible(false);
    portrait_ = getUI("petSprite");
    stage_ = getUI("Panel_2");
    stage_->setPosition(screenCentre.x - ADPAT_OFFSET_X, screenCentre.y);
    touches_ = onTapAnywhere([this] { onTap(); });
    lazy::outlinedLabel(node, "Text_6_3");
    quality_ = lazy::outlinedLabel(node, "getTypedLabel");
    for (const char* name : {"clickContinueNode", "nameTitleNode", "Text_6_3", "getTypedLabel"})
        dropIn(getUI(name));
}

void s_drawSpecial::onEnter() {
    g_guideManager->registerTarget(guideKey, this);
}

void s_drawSpecial::onExit() {
    // The screen may leave before the half second from init is over, and the lock must not outlast
    // it.
    entrance_.release();
    g_guideManager->unregister(guideKey, this);
    // Each handler is emptied as it is called, so that another exit cannot resume the opener a
    // second time.
    std::exchange(resumeNormal_, {})();
    std::exchange(resumeTen_, {})();
}

void s_drawSpecial::setNormalScene(s_newPetShow* screen) {
    resumeNormal_ = makeA3Handler(screen, &s_newPetShow::showBase);
}

void s_drawSpecial::setTenScene(s_drawTen* screen) {
    resumeTen_ = makeA3Handler(screen, &s_drawTen::continueNext);
}

void s_drawSpecial::setDropData(const Drop& drop, int showType) {
    setBackground("bgSprite", showType);
    // The pet shown is made from the type alone; the petID of the drop is not used.
    setPetData(g_petManager->createPetByTypeID(drop.objectID));
}

void s_drawSpecial::setPetData(const PetPtr& pet) {
    if (!pet) return;
    const Value base = pet->getBase();
    addSceneEffect(stage_, "eft_ui_37", {centreOf(*stage_)});
    showPortrait(base);
    const int quality = toInt(base["quality"], -1);
    // A missing quality becomes -1 and is kept from being an index. Quality 2 gives the third
    // text, and 4 or more leaves the label empty.
    quality_->setText(quality >= 0 && isRare(base) ? qualityTexts[quality] : "");
    UIHelper::colorByQuality(*quality_, quality);
}

void s_drawSpecial::fadeInWithin(float seconds) {
    passOnOpacity(true);
    setOpacity(0);
    run(fadeIn(seconds));
}

void s_drawSpecial::onTap() {
    // A refused tap changes nothing, so a later one can still close the screen.
    if (!g_sceneManager->showTouchSwallowLayer()) return;
    g_guideManager->nextStep();
    // A second tap would start the flight again and move the guide one step too far.
    touches_->setTouchable(false);
    showEndAction();
}

void s_drawSpecial::showEndAction() {
    getUI("Panel_special")->setVisible(false);
    // It would lie across the slots to one of which the pet flies.
    getUI("nameTitleNode")->setVisible(!runTo_);
    removeMask();
    // With a goal the portrait shrinks to 0.4 on its way there. Without one it rises 20 above
    // petPlace and settles back, in 0.25 seconds altogether.
    ActionPtr flight = runTo_ ? spawn(moveTo(0.2f, *runTo_), scaleTo(0.2f, 0.4f))
                              : sequence(moveTo(0.2f, petPlace() + Vec2{0, 20}), moveTo(0.05f, petPlace()));
    // showEnd waits for the end of the flight, because removing the screen earlier would take the
    // portrait away with it.
    portrait_->run(sequence(std::move(flight), call([this] { showEnd(); })));
}

// Leaving is what resumes the opener.
void s_drawSpecial::showEnd() {
    remove();
}

}  // namespace earlier
