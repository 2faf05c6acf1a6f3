#include "src/app/views/Shop/ShopDrawAnimationNode.h"

#include "src/app/widgets/Icon.h"
#include "src/common/ClientHooks.h"
#include "src/data/shop/ShopModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/display/ScreenCover.h"
#include "src/display/SpineManager.h"

class ShowHeroSkinNode;

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
constexpr Size screen{Display::width, Display::height};
constexpr Vec2 awardsMiddle{Display::cx, 655};
constexpr int columns = 5;

// A hero's name has the colour that it has in the showcase.
int nameColor(const AwardEntry& drawn) {
    if (drawn.type == ClintEnum::card) return toInt(tableRow("card", drawn.id)["aptitude"]) - 11;
    return toInt(tableRow("item", drawn.id)["rare"], 1);
}

}  // namespace

ShopDrawAnimationNode::ShopDrawAnimationNode(const ViewData& data)
    : drawn_(ShopModeData::drawnThings(data["data"])) {
    isShowTitle = false;
    isShowFoot = false;
}

void ShopDrawAnimationNode::onEnter() {
    addStillBackground(this, "uiShop/shop_bgDraw.png");
    SkeletonNode* seal = addPlaced(this, SpineManager::create("res/commonNo/effect/shop/chouka"), middle);
    double seconds = SpineManager::setAnimation(seal, "kaishi", false);
    AudioManager::playEffect("res/sound/ui_zhaohuan.mp3");
    addTapArea(this, screen, middle, nullptr)->setSwallowTouches(true);

    after(this, seconds, [seal] { seal->play("xunhuan"); });
    after(this, seconds + 0.2, [this] { showAwards(); });
    after(this, seconds + 0.4, [this] { addTapArea(this, screen, middle, [this] { close(); }); });
}

// When something else than a tap closes this view, the tutorial must not be left waiting. It goes on
// once the view stack has settled.
void ShopDrawAnimationNode::onExit() {
    if (!closedByTap_) after(nullptr, 0, [] { hooks.runGuide(); });
}

// The awards would show through the showcase of a rare hero, so they wait until it has gone.
void ShopDrawAnimationNode::step(double) {
    awards_->setVisible(display.topView() == this);
    setStepping(!awards_->visible());
}

void ShopDrawAnimationNode::showAwards() {
    awards_ = add<Node>();
    setStepping(true);
    bool many = drawn_.length() >= 2 * columns;
    addSprite(awards_, "uiPublicText/" + LuaUtil::language + "/text_award.png",
              {Display::cx, many ? 860.0f : 810.0f});
    addText(awards_, text(Text::tapToGoOn), 24, {Display::cx, 230}, 0.5f);
    if (many) {
        addSprite9(awards_, "public_bag", {640, 340}, awardsMiddle + Vec2{0, -20});
        for (int i = 0; i < drawn_.length(); ++i) {
            addIcon(drawn_[i], {110 + 105 * static_cast<float>(i % columns),
                                730 - 140 * static_cast<float>(i / columns)});
        }
    } else if (drawn_.length() == 1) {
        addSprite9(awards_, "public_bag", {260, 190}, awardsMiddle + Vec2{0, -20});
        addIcon(drawn_[0], awardsMiddle);
    } else {
        return;
    }
    // The town's bars could close this screen behind the back of a tutorial that waits for it.
    if (auto hero = ShopModeData::firstRareHero(drawn_))
        display.pushView<ShowHeroSkinNode>({{"cardId", *hero}, {"withoutBars", true}});
}

void ShopDrawAnimationNode::addIcon(const AwardEntry& drawn, Vec2 place) {
    Icon* icon = addAwardIcon(awards_, drawn);
    icon->setPosition(place);
    if (drawn.type != ClintEnum::zhouyin) icon->setIconName(nameColor(drawn));
    icon->setScale(0.3f);
    icon->run(scaleTo(0.2f, 1, Easing::BackOut));
}

void ShopDrawAnimationNode::close() {
    closedByTap_ = true;
    hooks.runGuide();
    display.closeView(this);
}
