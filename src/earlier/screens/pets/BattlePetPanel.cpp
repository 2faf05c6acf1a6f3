/*
 * Shows the battle pet in one place of the team and lets the player change it. A touch opens the
 * pet's tip or calls onReplace; a choice in the list, or the tip's button for leaving, becomes a
 * request to the server. Before the request, oldPet_ is set to what the reply will be compared
 * with. onJoinDataRsp then lets the differences fly and the numbers roll, and updateView sets the
 * final values at the end. rests_ holds where the moving parts belong.
 */
#include "src/earlier/screens/pets/BattlePetPanel.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/BagManagers.h"
#include "src/earlier/outside/FeatureManagers.h"
#include "src/earlier/outside/SvrManager.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/pets/DepEffectPanel.h"
#include "src/earlier/screens/pets/SillPanel.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/start/Format.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr int teamPosition = 6;
constexpr char selectionTag[] = "10087";
constexpr char successText[] = "flySuc";
constexpr char changeText[] = "flyVal";
// Counted from 1, they are the first rows of the table of effect types.
constexpr std::string_view attributeNames[] = {"攻击", "生命", "普防", "特防"};

BattlePetPtr deployedPet() {
    return g_battlePetManager->getPetByTeamPos(teamPosition);
}

BattlePet::Attributes attributesOf(const BattlePetPtr& pet) {
    // No pet counts as zeros, so a first pet shows its full values as a rise.
    return pet ? pet->getBaseAttr() : BattlePet::Attributes{};
}

double powerOf(const BattlePetPtr& pet) {
    return pet ? pet->getData()["power"].number() : 0;
}

std::string attributeLine(std::size_t index, const std::string& value) {
    return std::string(attributeNames[index]) + "：" + value;
}

std::unique_ptr<Label> flyingText(std::string name, std::string text, Color color, float size) {
    std::unique_ptr<Label> label = RefAndUpgActMg::createLabel(std::move(text), color, size);
    label->setName(std::move(name));
    lazy::lineq(label.get());
    return label;
}

}  // namespace

void BattlePetPanel::init() {
    // The layout uses its names many times over, so each is looked for within its own panel.
    top_ = getUI("Panel_1");
    petName_ = lazy::outlinedLabel(top_, "Text_1");

    middle_ = getUI("Panel_2");
    content_ = layoutPart(middle_, "Panel_1");
    powerPanel_ = layoutPart(content_, "Image_1");
    power_ = layoutPart<Label>(powerPanel_, "Text_1");
    for (int i = 0; i < std::ssize(effects_); ++i)
        effects_[i] = createNodeFromNode_ccs<DepEffectPanel>(layoutPart(content_, numbered("dep_", i + 1)));
    icon_ = layoutPart<Sprite>(middle_, "Image_2");
    icon_->setName("ICON");
    replace_ = layoutPart(middle_, "Image_3");
    replace_->setName("REPLACE");

    Node* bottom = getUI("Panel_3");
    shift(bottom, {0, -ADPAT_SUB_HEIGHT / 2});
    attributePanel_ = layoutPart(bottom, "Panel_1");
    level_ = layoutPart<Label>(attributePanel_, "Text_1");
    // Text_1 is the level, so the attributes start one later: index 0 reads Text_2.
    for (int i = 0; i < std::ssize(attributes_); ++i)
        attributes_[i] = layoutPart<Label>(attributePanel_, numbered("Text_", i + 2));
    skillPanel_ = layoutPart(bottom, "Panel_2");
    for (int i = 0; i < std::ssize(skills_); ++i)
        skills_[i] = createNodeFromNode_ccs<SillPanel>(layoutPart(skillPanel_, numbered("Image_", i + 7)));
    tip_ = layoutPart(skillPanel_, "Text_17");

    // Noted before anything moves or swells. slideIn and onIconTouched look their part up with at,
    // so a part used there has to be in this list.
    for (Node* part : std::initializer_list<Node*>{content_, attributePanel_, skillPanel_, icon_, replace_})
        rests_[part] = {part->position(), part->scaleX()};
    listenToTouches(
        icon_, [this](const TouchEvent& touch) { onIconTouched(icon_, touch); }, TouchArea::PassOn);
    listenToTouches(replace_, [this](const TouchEvent& touch) { onIconTouched(replace_, touch); });
    updateView();
}

void BattlePetPanel::onEnter() {
    subscription_ = g_gameContext->addEvt("l_TeamLayerIcon_click", this, &BattlePetPanel::onSelected);
}

void BattlePetPanel::onExit() {
    g_gameContext->removeEvt(subscription_);
}

// Sets the panel to the present state without animation. The power is left alone without a pet,
// since showIdentity has hidden its panel.
void BattlePetPanel::updateView() {
    const BattlePetPtr pet = deployedPet();
    showIdentity(pet.get());
    const BattlePet::Attributes values = attributesOf(pet);
    for (std::size_t i = 0; i < values.size(); ++i)
        attributes_[i]->setText(attributeLine(i, pet ? std::to_string(values[i]) : "???"));
    if (pet) power_->setText(pet->getData()["power"].text());
}

// What changes at once with the pet, while the numbers still roll.
void BattlePetPanel::showIdentity(const BattlePet* pet) {
    for (Node* part : {top_, powerPanel_, content_}) part->setVisible(pet != nullptr);
    tip_->setVisible(!pet);
    const Value skills = pet ? pet->getSkills() : Value();
    skills_[0]->setData(skills["base"]);
    skills_[1]->setData(skills["extra"].entry(1));
    // content_ is hidden by now, so the effects and the power may keep the values of the pet
    // before.
    if (!pet) {
        setPicture(*icon_, "ui/battlePet/Pet_bg_004.png");
        return level_->setText("等级：???");
    }
    const Value effects = pet->getTeamEffectValues();
    for (int i = 0; i < std::ssize(effects_); ++i) effects_[i]->setData(effects.entry(i + 1));
    level_->setText("等级：" + pet->getData()["level"].text() + "/" +
                    std::to_string(g_battlePetManager->max_level));
    setStarLevel(toInt(pet->getData()["star"]));
    const Value base = pet->getBase();
    setName(base["name"].text(), base["quality"]);
    setIconRes(base["code1"].text());
}

void BattlePetPanel::setName(const std::string& name, const Value& quality) {
    UIHelper::colorByQuality(*petName_, quality);
    petName_->setText(name);
}

void BattlePetPanel::setStarLevel(int stars) {
    for (int star = 1; star <= 5; ++star) {
        setPicture(*layoutPart<Sprite>(top_, numbered("star_", star)),
                   star <= stars ? "ui/public/public_051.png" : "ui/public/public_050.png");
    }
}

void BattlePetPanel::setIconRes(std::string_view code) {
    UIHelper::showPetCardByCode(*icon_, code);
}

void BattlePetPanel::onSelected(const Context::Event& event) {
    constexpr float way = 150;
    if (toInt(event.data["id"]) != teamPosition || !g_systemModelManager->isSystemOpen(battlePetSystem))
        return;
    // With a pet its details slide in; without one they are hidden, and after a tenth of a second
    // onReplace follows instead.
    if (deployedPet())
        slideIn(content_, -way);
    else
        run(sequence(wait(0.1f), call([this] { onReplace(); })));
    slideIn(attributePanel_, -way);
    slideIn(skillPanel_, way);
    slideIn(replace_, way);
}

void BattlePetPanel::slideIn(Node* part, float fromX) {
    // The way is measured from the place of rest, not from where the part is now, so being
    // selected again in mid-slide does not shift it for good.
    const Vec2 home = rests_.at(part).position;
    part->stopAllActions();
    part->setPosition(home + Vec2{fromX, 0});
    part->run(sequence(wait(0.1f), moveTo(0.5f, home, Easing::BackOut)));
}

void BattlePetPanel::onIconTouched(Node* touched, const TouchEvent& touch) {
    if (touch.phase == TouchEvent::Began) touchLeft_ = false;
    // A finger that comes back onto the part clears this again, and the touch can still count as a
    // click.
    if (touch.phase == TouchEvent::Moved)
        touchLeft_ = !touched->boxContains(touched->ownPoint(touch.position));
    const bool held = (touch.phase == TouchEvent::Began || touch.phase == TouchEvent::Moved) && !touchLeft_;
    // Reckoned from the noted scale, so repeated touches do not add up: a part at 0.8 swells to
    // 0.88 and returns to 0.8.
    touched->setScale(rests_.at(touched).scale * (held ? 1.1f : 1));

    // A sideways swipe that ends on the part is no click: from x 100 to 135 is 35, beyond the 30
    // allowed.
    if (touch.phase != TouchEvent::Ended || touchLeft_ || std::fabs(touch.position.x - touch.start.x) > 30)
        return;
    g_audioManager->dispatchClickSoundEvent(touched);
    if (touched == icon_)
        onIconClicked();
    else
        onReplace();
}

void BattlePetPanel::onIconClicked() {
    if (const BattlePetPtr pet = deployedPet())
        showPetInfoTips(pet);
    else
        onReplace();
}

void BattlePetPanel::showSelectBattlePetView() {
    if (!teamView_) return;
    // An earlier list is found by its name and goes first, so that the two do not lie on top of
    // each other.
    discard(childNamed(teamView_, selectionTag));
    SelectBattlePetView* list = teamView_->addChild(makeComponent<SelectBattlePetView>(), 10);
    if (!list) return;
    list->setName(selectionTag);
    list->setSelectedCallback(makeA3Handler(this, &BattlePetPanel::onPetSelectedCallback));
}

void BattlePetPanel::showPetInfoTips(const BattlePetPtr& pet) {
    BattlePetInfo* tip = g_tipManager->showTipLayerWithParams("app.views.battlePet.BattlePetInfo", pet);
    if (!tip) return;
    // The tip's own listeners are removed first, or the button would still do what they do as
    // well. A click then closes the tip and runs the action.
    auto rewire = [this, tip](PushButton* button, float way, Handler<> action) {
        shift(button, {way, 0});
        button->removeClickListeners();
        button->onButtonClicked([tip] { tip->hide(); });
        button->onButtonClicked(makeA3Handler(this, std::move(action)));
    };
    tip->btnJoin->setVisible(true);
    tip->btnJoin->setButtonEnabled(true);
    tip->btnJoin->setButtonLabelString("更换");
    rewire(tip->btnJoin, 100, [this] { onReplace(); });
    rewire(tip->btnLeave, -100, [this, pet] {
        // With null here, and nobody in the place after the reply, no attribute differs: the
        // success text flies alone and updateView follows it.
        oldPet_ = nullptr;
        g_svrManager->s_httpRequest("BattlePetleaveFormation",
                                    makeA3Handler(this, &BattlePetPanel::onJoinDataRsp),
                                    {{"battlepetID", pet->getID()}});
    });
}

void BattlePetPanel::onPetSelectedCallback(const BattlePetPtr& pet) {
    if (!pet) return;
    // Taken before the request, since deployedPet is expected to give the new pet once the reply
    // is in.
    oldPet_ = deployedPet();
    // Choosing the pet that is already there sends nothing.
    if (oldPet_ && oldPet_->getID().sameId(pet->getID())) return;
    g_svrManager->s_httpRequest("BattlePetjoinFormation", makeA3Handler(this, &BattlePetPanel::onJoinDataRsp),
                                {{"slot", teamPosition}, {"battlepetID", pet->getID()}});
}

void BattlePetPanel::onJoinDataRsp() {
    // The texts cut short here would have led to the final redraw, so it is made up for at once.
    if (removeFlyingTexts()) updateView();
    const BattlePetPtr pet = deployedPet();
    // The roll starts from the old pet's power, or from 0 if there was none.
    if (powerOf(pet) != powerOf(oldPet_))
        RefAndUpgActMg::scrollTxt(power_, powerOf(oldPet_), powerOf(pet), false, "%s");

    RefAndUpgActMg::NodeList texts;
    const BattlePet::Attributes before = attributesOf(oldPet_);
    const BattlePet::Attributes after = attributesOf(pet);
    for (int i = static_cast<int>(after.size()) - 1; i >= 0; --i) {
        if (after[i] != before[i]) texts.push_back(flyingChange(i, before[i], after[i]));
    }
    // The last thing to end redraws the panel: a roll if there is one, else this text.
    Handler<> redraw;
    if (texts.empty()) redraw = makeA3Handler(this, &BattlePetPanel::updateView);
    texts.push_back(flyingText(successText, "更换宠物成功", Color(), 26));
    RefAndUpgActMg::showAndRemove(texts.back().get(), redraw);
    // The point is given in the middle panel and turned into this node's own coordinates, as the
    // texts become its children.
    Vec2 foot = ownPoint(middle_->worldPoint({320, 200}));
    RefAndUpgActMg::addNodeList(this, foot, &texts);

    if (pet) showIdentity(pet.get());
    g_gameContext->dispatchEvt({"l_TeamLayer_update", Record{{"index", teamPosition}}});
}

// True when an earlier reply's were still there.
bool BattlePetPanel::removeFlyingTexts() {
    // The comparison needs discard to take a child out at once, and nothing else to be added or
    // removed in between.
    const std::size_t before = children().size();
    for (int number = 1; number <= std::ssize(attributes_); ++number)
        discard(childNamed(this, numbered(changeText, number)));
    discard(childNamed(this, successText));
    return children().size() < before;
}

std::unique_ptr<Node> BattlePetPanel::flyingChange(int attribute, std::int64_t before, std::int64_t after) {
    const bool rise = after > before;
    // A change from 120 to 150 gives a green +30. In a fall the number brings its own minus, so
    // 150 to 120 gives a red -30 without a sign in the format.
    auto text = flyingText(numbered(changeText, attribute + 1),
                           format(rise ? "%s +%d" : "%s %d", {attributeNames[attribute], after - before}),
                           rise ? Color{0, 255, 0} : Color{255, 0, 0}, 24);
    Label* line = attributes_[attribute];
    // When the text has flown to its line, the number there rolls from before to after, and the
    // end of the roll redraws the panel. flyTxt gets a bare pointer while the caller receives the
    // ownership, so the caller has to keep the text alive.
    RefAndUpgActMg::flyTxt(this, text.get(), line, [=, this] {
        // attribute counts from 0, the table of effect types from 1.
        RefAndUpgActMg::scrollTxt(line, static_cast<double>(before), static_cast<double>(after),
                                  g_clientDB->isEffectInPercent(attribute + 1),
                                  attributeLine(attribute, "%s"), [this] { updateView(); });
    });
    return text;
}

}  // namespace earlier
