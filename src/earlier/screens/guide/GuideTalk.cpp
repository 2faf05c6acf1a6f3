/*
 * Draws the tutorial's dialogue box one line at a time. A call of showDialog replaces the speaker,
 * the name and the text; the speaker comes first, since its width decides where the text starts
 * and how wide it may be. A reward is added when one is given, and one already on show stays
 * through later lines. Its icons are kept as references, from which showsReward tells whether
 * there is something to hide. hideReward then lets them fly off and calls back the owner, who
 * decides what follows.
 */
#include "src/earlier/screens/guide/GuideTalk.h"

#include "engine/scene/ClipNode.h"
#include "src/earlier/database/ClientDB.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/start/Armature.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/Components.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr TypeId usualSpeaker = 10002;
constexpr TypeId figureSpeaker = 99999;  // shown whole, under the name of another pet
constexpr TypeId figureNamesake = 10009;
// The box stands ADPAT_OFFSET_X from the left of the screen, so within it the screen's right edge
// lies that much further left.
constexpr float rightEdge = screenSize.width - ADPAT_OFFSET_X;
constexpr int iconsInRow = 4;

// The title and, below it, the description of a reward.
std::vector<Label*> addCaptions(Node* parent, const std::string& title, Vec2 titlePlace,
                                const std::string& description, float gap) {
    return {addLabel(parent, {.text = title, .size = 30, .color = {255, 255, 0}, .outline = 2}, titlePlace),
            addLabel(parent,
                     {.text = description,
                      .color = {255, 186, 0},
                      .dimensions = {450, 150},
                      .outline = 2,
                      .anchor = {0.5f, 1}},
                     titlePlace - Vec2{0, gap})};
}

c_Icon* addIcon(Node* parent, TypeId item, Vec2 position) {
    c_Icon* icon = place(parent, LayoutClass::createNode_ccs<c_Icon>(), position);
    if (!icon) return nullptr;
    icon->setAnchor(0.5f, 0.5f);
    icon->setItemId(item, 4);
    return icon;
}

void popUp(Node* icon, float delay, std::function<void()> then) {
    icon->setScale(0.01f);
    icon->run(sequence(wait(delay), scaleTo(0.3f, 1), call(std::move(then))));
}

bool isCounted(TypeId item) {
    constexpr int counted[] = {T_ITEM, T_EQUIP_FRAGMENT, T_HOLY_FRAGMENT, T_SPIRITE, T_AWAKE_ITEM};
    return std::ranges::count(counted, getClientTypeByTypeID(item)) > 0;
}

}  // namespace

GuideTalk::GuideTalk()
    : layout_(lazy::initCCSNodeWithJson(this, "ccs/guide/GuideTalk.json")),
      panel_(layoutPart(layout_, "Panel")),
      rewards_(add<Node>()) {
    layoutPart(layout_, "imgBg")->setOrder(-100);
    layoutPart(layout_, "imgName")->setOrder(1);
    // showText makes a new label for each line, as the width changes with the speaker, so the
    // layout's own label stays hidden.
    layoutPart(layout_, "lblText")->setVisible(false);
    lazy::moveEver(layoutPart(layout_, "imgArrow"), 0.5f);
    // Takes back the box's own offset. The captions of a list stand at x 155 within this node, and
    // so on the middle of the screen.
    rewards_->setPosition(screenCentre + Vec2{-ADPAT_OFFSET_X - 155, 200});
}

std::unique_ptr<Node> GuideTalk::createClippingPet(TypeId pet, const std::string& code, int side) {
    constexpr float cardWidth = 640;
    constexpr float maskSide = 20;
    // Without a row the part is 0 by 0 and no portrait shows; of several rows the last one counts.
    const Rows crops = rowsWhere(g_clientDB->table("avatarcoordinates"), columnIs("wizard_id", pet));
    const auto measure = [&](std::string_view column) {
        return crops.empty() ? 0 : static_cast<float>(crops.back()[column].number());
    };
    const Rect crop{measure("x"), measure("y"), measure("w"), measure("h")};

    auto clip = std::make_unique<ClipNode>(Size{crop.width, crop.height});
    Sprite* mask = clip->setMask<Sprite>("pic/mask.png");
    mask->setAnchor(0, 0);
    mask->setScale(crop.width / maskSide, crop.height / maskSide);
    // On a flipped card the part lies mirrored: x 100 and width 200 on the card of 640 give 640 -
    // 100 - 200 = 340.
    const float left = side > 1 ? cardWidth - crop.x - crop.width : crop.x;
    Sprite* card = addImage(clip.get(), UIHelper::cardPicture(code), {-left, crop.y - 440}, 1000);
    card->setAnchor(0, 0);
    card->setFlipped(side > 1);
    return clip;
}

void GuideTalk::showDialog(std::optional<TypeId> pet, std::string_view text, int side, const Reward& reward) {
    const bool right = side > 1;
    const TypeId speaker = pet.value_or(usualSpeaker);
    const GameObjectPtr object = g_clientDB->getDataByID(speaker == figureSpeaker ? figureNamesake : speaker);
    const Value base = object ? object->getBase() : Value();
    // Either kind of speaker may be left from the line before, so both go before one is shown.
    layoutPart(layout_, "imgPet")->setVisible(false);
    discard(clippingPet_);
    const float inset = speaker == figureSpeaker ? showFigure(right) : showPortrait(speaker, base, side);

    setX(layoutPart(layout_, "imgArrow"), right ? 50 : 590);
    Sprite* namePlate = layoutPart<Sprite>(layout_, "imgName");
    namePlate->setFlipped(right);
    setX(namePlate, right ? 525 : 115);
    layoutPart<Label>(layout_, "lblName")->setText(base["name"].text());
    showText(text, inset, right);

    if (const auto* single = std::get_if<SingleReward>(&reward)) showSingleReward(*single);
    if (const auto* list = std::get_if<ListReward>(&reward)) showListReward(*list);
}

float GuideTalk::showFigure(bool right) {
    Sprite* figure = layoutPart<Sprite>(layout_, "imgPet");
    figure->setVisible(true);
    figure->setFlipped(right);
    figure->setAnchor(right ? 1 : 0, 0);
    figure->setPosition(right ? rightEdge : 0, 0);
    return figure->size().width;
}

float GuideTalk::showPortrait(TypeId pet, const Value& base, int side) {
    clippingPet_ = panel_->addChild(createClippingPet(pet, base["code1"].text(), side));
    const float width = clippingPet_->size().width;
    setX(clippingPet_, side > 1 ? rightEdge - width : 0);
    return width;
}

// On a screen 640 wide without offset, an inset of 200 leaves a width of 410: beside a speaker on
// the left the text runs from 200 to 610, beside one on the right from 30 to 440.
void GuideTalk::showText(std::string_view text, float inset, bool right) {
    discard(lblText_);
    lblText_ = addLabel(panel_,
                        {.text = std::string(text),
                         .size = 20,
                         .color = {73, 68, 62},
                         .align = Align::Left,
                         .valign = VerticalAlign::Center,
                         .dimensions = {screenSize.width - inset - 30 - 2 * ADPAT_OFFSET_X, 0},
                         .anchor = {right ? 1.f : 0.f, 0.5f}},
                        {right ? rightEdge - inset : inset, 90}, 1);
}

void GuideTalk::showSingleReward(const SingleReward& reward) {
    discard(rewardIcon_);
    // The captions and the light count from the icon's middle, and grow with it.
    Node* holder = rewardIcon_ = add<Node>();
    holder->setPosition(screenCentre - Vec2{ADPAT_OFFSET_X, 0});
    addIcon(holder, reward.id, {});
    addCaptions(holder, reward.title, {0, -80}, reward.desc, 30);
    // The light joins the holder once that has popped up, at order -1 and so behind the icon.
    popUp(holder, 0.2f, [holder] { holder->addChild(getAnim("scene", "eft_ui_43"), -1); });
}

c_Icon* GuideTalk::setHeadCard(TypeId item, Vec2 position) {
    c_Icon* icon = addIcon(rewards_, item, position);
    if (icon) listIcons_.emplace_back(icon);
    return icon;
}

c_Icon* GuideTalk::setItemCard(TypeId item, std::int64_t count, Vec2 position) {
    c_Icon* icon = setHeadCard(item, position);
    if (icon) icon->setCount(count);
    return icon;
}

void GuideTalk::showListReward(const ListReward& rewards) {
    // The icons and labels of an earlier list go with the children, so listIcons_ and listLabels_
    // have to be renewed within this same call.
    rewards_->removeAllChildren();
    listIcons_.clear();
    float lastRow = 60;
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        const auto [item, count] = rewards[i];
        if (i % iconsInRow == 0) lastRow -= 120;
        // Index 5 is the second icon of the second row: x is 120 * 1 - 20 = 100, and lastRow has
        // gone from 60 over -60 to -180.
        const Vec2 position{120 * static_cast<float>(i % iconsInRow) - 20, lastRow};
        c_Icon* icon = isCounted(item) ? setItemCard(item, count, position) : setHeadCard(item, position);
        if (!icon) continue;
        popUp(icon, 0.2f * static_cast<float>(i + 1), [icon] {
            place(icon, getAnim("scene", "eft_ui_01", "burst", true), centreOf(*icon));
            g_audioManager->playEffectByConfig("WAR_REW_SOUND");
        });
    }
    listLabels_ = addCaptions(rewards_, "星座残片", {155, lastRow - 100},
                              "传说中凑齐所有星座残片，便能成为统治所有精灵的霸主。", 20);
}

void GuideTalk::hideReward(const Handler<>& done) {
    // A single reward goes before a list. The flight takes 0.2 and then 0.5 seconds, as the
    // shorter shrinking runs beside the move.
    if (rewardIcon_) {
        rewardIcon_->run(
            sequence(wait(0.2f), spawn(scaleTo(0.3f, 0.01f), moveTo(0.5f, {-100, -100})), call(done)));
        return;
    }
    for (Label* label : listLabels_) label->setVisible(false);
    // Icons that have gone meanwhile are dropped, for done hangs on the last entry and could not
    // run from a dead one.
    std::erase_if(listIcons_, [](Node* icon) { return !icon; });
    for (std::size_t i = 0; i < listIcons_.size(); ++i) {
        Node* icon = listIcons_[i];
        // The last icon starts last and flies as long as the others, one second, so done comes
        // when all are away; for three icons that is after 0.3 + 1 seconds.
        const Handler<> then = i + 1 == listIcons_.size() ? done : Handler<>();
        icon->passOnOpacity(true);
        icon->run(sequence(wait(0.1f * static_cast<float>(i + 1)),
                           spawn(scaleTo(1, 0.3f), moveTo(0.3f, {-500, -1000}), fadeOut(1)),
                           call([icon, then] {
                               icon->remove();
                               then();
                           })));
    }
}

}  // namespace earlier
