/*
 * Makes labels, badges and effects for scene nodes, the effects mostly by running action sequences
 * on them. The flying texts and numbers take themselves out of the scene at the end, except a
 * plate that is told to stay, so a pointer returned for one is good only until its sequence is
 * over. The looping effects have no end of their own. The last functions look after the node tree:
 * they move a node, log names and load layouts.
 */
#include "src/earlier/widgets/lazyNodes.h"

#include "engine/data/Log.h"
#include "engine/data/Random.h"
#include "engine/scene/Stage.h"
#include "src/earlier/platform/GlobalOrder.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/start/GlobalDefine.h"
#include "src/earlier/widgets/AtlasLabel.h"
#include "src/earlier/widgets/RichLabel.h"

namespace earlier {

namespace {

constexpr char platePicture[] = "ui/public/public_176.png";
constexpr int flyingOrder = 100;

void addBannerLabels(Node* plate, const std::array<std::string, 3>& texts) {
    float place = 0;
    for (const std::string& text : texts) {
        Label* label = lazy::lineq(plate->addChild(lazy::newLabel(text, 60)));
        // With place at 0, 1 and 2 the texts stand 40 left of the centre, on it and 40 right of
        // it.
        label->setPosition(centreOf(*plate) + Vec2{40 * (place - 1), 0});
        label->setScale(0.1f);
        label->setOpacity(0);
        // The position has already read place, so it may be raised here; the texts start at 0, 0.1
        // and 0.2 seconds.
        label->run(sequence(wait(0.1f * place++), spawn(scaleTo(0.1f, 1.1f), fadeIn(0.1f)), scaleTo(0.05f, 1),
                            wait(1), fadeOut(0.3f)));
    }
}

// Lets a battle number, or its mark, rise and vanish in front of everything.
void floatUp(Node* node, float scale) {
    constexpr float pace = 1.5f;
    setGlobalZOrder(node, 100001);
    node->setOpacity(0);
    // At this pace the node appears in 0.225 seconds, rises for 0.375, rests for 0.3 and fades for
    // 0.75, and is removed after 1.65 seconds in all.
    node->run(sequence(spawn(fadeIn(0.15f * pace), scaleTo(0.15f * pace, scale)),
                       moveBy(0.25f * pace, {0, 70}), wait(0.2f * pace), fadeOut(0.5f * pace), removeSelf()));
}

}  // namespace

std::unique_ptr<Label> lazy::newLabel(std::string_view text, float fontSize) {
    return newTTFLabel({.text = std::string(text), .size = fontSize});
}

Label* lazy::lineq(Label* label, Color color, float width) {
    // Null is handed back as it came, so a look-up that may fail can be wrapped in this call.
    if (label) label->setOutline(color, width);
    return label;
}

Label* lazy::outlinedLabel(Node* root, std::string_view name, float width) {
    return lineq(layoutPart<Label>(root, name), black, width);
}

void lazy::scaleBtn(PushButton* button, float pressed, float normal) {
    button->setScale(normal);
    button->onButtonPressed([=] { button->setScale(pressed); });
    button->onButtonRelease([=] { button->setScale(normal); });
}

Sprite* lazy::addRedPoint(Node* parent, Vec2 position, int order) {
    Sprite* badge = addImage(parent, "ui/public/public_551.png", position, order);
    badge->setVisible(false);
    return badge;
}

Sprite* lazy::flyTxt(Node* parent, std::string_view text, Vec2 position, std::optional<Size> richSize,
                     bool stay) {
    Sprite* plate = addImage(parent, platePicture, position, flyingOrder);
    if (richSize) {
        auto* label =
            plate->add<RichLabel>(RichLabel::Options{.text = std::string(text), .dimensions = *richSize});
        const Size measured = label->getLabelSize();
        // Half the measured width to the left and half the height up centres a text laid out from
        // its top left corner: 200 by 40 gives an offset of -100, 20.
        label->setPosition(centreOf(*plate) + Vec2{-measured.width / 2, measured.height / 2});
    } else {
        addLabel(plate,
                 {.text = std::string(text),
                  .valign = VerticalAlign::Center,
                  .dimensions = {500, 80},
                  .outline = 2},
                 centreOf(*plate));
    }
    plate->setScale(0.1f);
    ActionPtr popUp = sequence(scaleTo(0.2f, 1.1f), scaleTo(0.1f, 1));
    // Only one branch is evaluated, so popUp is moved from once.
    plate->run(stay ? std::move(popUp)
                    : sequence(std::move(popUp), wait(1.5f), moveBy(0.1f, {0, 20}), removeSelf()));
    return plate;
}

void lazy::flyBatTxt(Node* parent, std::string_view left, std::string_view right, Vec2 position) {
    constexpr Vec2 across{640, 0};
    const std::array<std::string, 3> texts{std::string(left), "/", std::string(right)};
    // The plate starts 640 left of its place, stops there, and leaves 640 to the right.
    Sprite* plate = addImage(parent, platePicture, position - across);
    plate->setOpacity(0);
    // The labels are added only when the plate has arrived. They are its children, so removing the
    // plate removes them too.
    plate->run(sequence(spawn(moveBy(0.2f, across), fadeIn(0.2f)),
                        call([=] { addBannerLabels(plate, texts); }), wait(1),
                        spawn(moveBy(0.3f, across), fadeOut(0.3f)), removeSelf()));
}

Node* lazy::flyNumberAtlas(BattleUnitNode* unit, std::int64_t value, Vec2 position, int kind) {
    // A critical hit of 0 gets no mark and is drawn as a plain one.
    const bool critical = kind == T_CRIT && value != 0;
    const auto scatter = [] { return static_cast<float>(chance.integer(-10, 10)); };
    // The mark and the number both use this shifted position, so they stay side by side however it
    // is scattered.
    position = position + Vec2{scatter(), scatter()};
    // For a unit 100 wide this moves x by 20 - 50, that is 30 to the left.
    if (unit->getSide() == 1) position.x += 20 - unit->getSize().width / 2;

    if (critical) {
        Sprite* mark =
            addImage(unit, value > 0 ? "pic/battle/buffer/crit.png" : "pic/battle/buffer/crit2.png", position,
                     flyingOrder);
        mark->setAnchor(1, 0);
        floatUp(mark, 0.8f);
    }
    // The sign is tested first, so a critical value of -50 takes num_g for its digits, though its
    // mark is crit2.
    const char* atlas = value < 0  ? "ui/numbers/num_g.png"
                        : critical ? "ui/numbers/num_y.png"
                                   : "ui/numbers/num_r.png";
    // The glyph of ":" is the sign.
    const std::string digits = ":" + std::to_string(value).substr(value < 0 ? 1 : 0);
    // The minus was cut from the text, not from the number: -50 and 50 both give ":50", and even
    // the lowest 64-bit value, which has no positive counterpart, works.
    Node* number = unit->addAt<Ordered<AtlasLabel>>(flyingOrder, digits, atlas, Size{31, 40});
    number->setPosition(position);
    floatUp(number, 1);
    return number;
}

std::vector<ActionPtr> lazy::flyAttrLabel(Vec2 first, Vec2 second) {
    return listActions(spawn(fadeIn(0.2f), scaleTo(0.2f, 1), moveTo(0.1f, first)), wait(2),
                       spawn(scaleTo(0.5f, 0.5f), moveTo(0.5f, second), fadeOut(1)), removeSelf());
}

void lazy::fadeEver(Node* node, float period) {
    node->run(repeatForever(sequence(fadeOut(period), fadeIn(period))));
}

void lazy::moveEver(Node* node, float period, float distance) {
    // The two moves cancel out, so the node doesn't drift however often they repeat.
    node->run(repeatForever(sequence(moveBy(period, {0, -distance}), moveBy(period, {0, distance}))));
}

void lazy::moveFadeEver(Node* node, float period) {
    // Both loops run at once with the same period, so the node is faded out just as it is lowest.
    moveEver(node, period);
    fadeEver(node, period);
}

Node* lazy::nodeChangeParent(Node* node, Node* newParent) {
    // This has to be read before the node is detached, since its place on the screen depends on
    // the parent it still has.
    const Vec2 onScreen = node->worldPosition();
    return place(newParent, Stage::detach(*node), newParent->ownPoint(onScreen));
}

void lazy::logCCSChildrenName(const Node* node) {
    if (!node) return;
    for (const auto& child : node->children()) {
        // A child's name is logged before those of its own children; the name of the starting node
        // is not logged.
        if (!child->name().empty()) logLine(child->name());
        logCCSChildrenName(child.get());
    }
}

Node* lazy::initCCSNodeWithJson(Node* owner, std::string_view file) {
    Node* root = place(owner, loadLayout(file), {});
    root->setAnchor(0, 0);
    // The owner takes the size only after loading, as it comes from the layout's root.
    owner->setSize(root->size());
    return root;
}

}  // namespace earlier
