/*
 * Builds the town screen in layers: background, hero, activity strip, side buttons, right column
 * and the player's head. Parts that depend on the player's data are rebuilt through `follow` and
 * `listen`, each with its own container or labels, so a change redraws one part and not the whole
 * town. Buttons either start a module by key, push a view at once, or ask the server first through
 * `fetch`. On entry a short timer runs `goOn`, which takes up the stored feature, level-up or
 * tutorial step. The drawing is overridden so that layers under a covering view are skipped.
 */
#include "src/app/views/MainTown/MainTownNode.h"

#include <algorithm>
#include <utility>

#include "engine/render/Renderer.h"
#include "src/app/views/MainTown/MainTownScrollList.h"
#include "src/app/views/MainTown/TownBadges.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/RoundButton.h"
#include "src/common/ChannelGroup.h"
#include "src/common/ClientHooks.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/RoleReport.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/ActiveFundModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/FlyImg.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/ScreenCover.h"
#include "src/display/SpineManager.h"
#include "src/display/UIProgressBar.h"
#include "src/display/ViewsManager.h"

class ActiveBBTNode;
class FirstPayView;
class FirstPayWZView;
class MailView;
class MoreView;
class NoticView;
class RankView;
class RoleHeadNode;
class RoleInfoView;
class SingInView;
class TaskView;

// Set to 1 when the reply to the automatic request arrives, and not counted further here. As a
// global it outlives the town node, so a later entry still sees it.
int UiUtil::popNoticeCount = 0;

namespace {

constexpr Vec2 headPlace{62, 1040};
constexpr Vec2 screenPlace{315, 750};
constexpr float stripTop = 520;
constexpr Size stripSize{640, 260};

// The activity whose button stands in the right column.
constexpr int eatingRanking = 1014;
// The row of "activeCard" that places the hero, and stands in for a skin that is not known.
constexpr int usualHero = 10001;
// This level is included: notices start at 5. The next bound is excluded, so the last level with
// the swipe hint is 19.
constexpr int firstLevelWithNotices = 5;
constexpr int firstLevelWithoutSwipeHint = 20;

SkeletonNode* addFigure(Node* parent, const std::string& file, std::string_view animation, Vec2 place) {
    return addPlaced(parent, SpineManager::createAndPlay(file, animation), place);
}

// The handler keeps only the pointer, so the key must live as long as the button does. A string
// constant does.
Handler<> feature(const char* key) {
    return [key] { ViewsManager::startModule(key); };
}

template <class V>
void open() {
    display.pushView<V>();
}

// Its name is that of its picture.
UIButton* button(Node* parent, const std::string& picture, Vec2 place, Handler<> action) {
    UIButton* made = addButton(parent, picture + ".png", {}, place, std::move(action));
    // "a/b/active_pay" gives the name "active_pay". Without a slash `rfind` returns `npos`, and
    // adding 1 wraps to 0, so the whole text is the name.
    made->setName(picture.substr(picture.rfind('/') + 1));
    return made;
}

}  // namespace

MainTownNode::MainTownNode() {
    setBackground();
    // An empty container, added here to hold the hero's place in the drawing order. `setBgHero`
    // swaps its children, so a new figure stays behind the strip and buttons added later.
    hero_ = add<Node>();
    follow(
        this, [] { return roleInfoModeData.spirit; }, [this] { setBgHero(); });
    setScrollList();
    setSideButtons();
    right_ = add<Node>();
    // The column is rebuilt when one of these values changes. A new condition in `setRight` needs
    // its value here too, or the buttons would stay as they were.
    follow(
        this,
        [] {
            return std::tuple(roleInfoModeData.endShopAry, activeFundModeData.getAllFund(),
                              firstPayModeData.isContinuousPayOver(), vipModeData.firstPayData);
        },
        [this] { setRight(); });
    setHead();

    // This comes after `setHead`, because the handler writes to labels and a bar that are null
    // until then.
    listen(this,
           {RoleInfoModeData::vipEvent, RoleInfoModeData::levelEvent, RoleInfoModeData::expEvent,
            RoleInfoModeData::playPowerEvent},
           [this] { reflishLvAndExp(); });
}

// Searches the children from the last to the first, since later ones are drawn on top. The first
// hit is thus the topmost covering view, and drawing starts there. With no such view the usual
// drawing does everything.
void MainTownNode::drawTree(Renderer& renderer) {
    const auto& parts = children();
    auto cover =
        std::find_if(parts.rbegin(), parts.rend(), [](const auto& part) { return coversScreen(*part); });
    if (cover == parts.rend()) return View::drawTree(renderer);

    const Renderer::State& outer = renderer.state();
    // The base class's drawing is bypassed on this path, so the step from the parent's coordinates
    // into this node's has to be made here. Without it the children would be drawn relative to the
    // parent.
    const Renderer::State own{outer.transform * toParent(), outer.tint};
    renderer.setState(own);
    // `base()` of a reverse iterator points one element further on, hence the step back to the
    // cover itself. With ten children and the cover at index 6, those from 6 to 9 are drawn.
    for (auto part = std::prev(cover.base()); part != parts.end(); ++part) {
        if ((*part)->visible()) (*part)->drawTree(renderer);
    }
    renderer.setState(outer);
}

void MainTownNode::onEnter() {
    townModeData.isOpen = true;
    // The exchange sets the flag and returns its old value, so the report goes out only when the
    // flag was still false; coming back to the town does not send it again.
    if (!std::exchange(townModeData.isRedEvent, true)) RoleReport::track("ResFinish");

    // A timer lets `onEnter` finish before `goOn` opens anything. The notices below wait 0.1 s, so
    // that their request comes after it.
    after(this, 0.01, [this] { goOn(); });
    if (channelGroup() == "wz" && UiUtil::popNoticeCount == 0 &&
        roleInfoModeData.level >= firstLevelWithNotices) {
        after(this, 0.1, [this] { openNotices(true); });
    }
}

void MainTownNode::onExit() {
    townModeData.isOpen = false;
}

void MainTownNode::goOn() {
    // The stored feature is taken out before the conditions are checked. It is therefore used up
    // on this entry even if the tutorial keeps it from opening, and does not pop up on a later
    // one.
    Value mainMoudle = std::exchange(townModeData.mainMoudle, {});
    // The tutorial leads the player itself.
    if (townModeData.nowId >= TownModeData::guideIdle && !townModeData.serverDayGuide &&
        mainMoudle["moudle"].present()) {
        ViewsManager::startModule(mainMoudle);
    }
    // A level gained goes before the tutorial: `gotoGuide` is not called on this path. The flag is
    // cleared in the same step, so the celebration shows once for each time it is set.
    if (std::exchange(townModeData.isShowLvUp, false)) {
        display.showLvUp();
    } else if (!LuaUtil::IS_CHECK) {
        hooks.gotoGuide(0);
    }
}

void MainTownNode::setBackground() {
    auto* background = add<FlyImg>("res/common/uiMain/main_bg.png");
    const std::string effects = "res/commonNo/effect/publicEffect/";
    addFigure(background, effects + "dengpiaodai", "play", {Display::cx, Display::cy});
    Node* screen = addFigure(background, effects + "pingmu", "play", screenPlace);
    screen->setScale(1.05f);
    screen->setVisible(!LuaUtil::IS_CHECK);
    // The tap area is a blank of its own, centred on the same place as the figure, so its size
    // does not depend on the animation.
    auto* area = background->add<UIBlank>(Size{370, 300});
    area->setPosition(screenPlace);
    area->luaFun = open<RankView>;
}

void MainTownNode::setBgHero() {
    hero_->removeAllChildren();
    Value usual = tableRow("activeCard", usualHero);
    Value skin = tableRow("skin", roleInfoModeData.spirit);
    // The offset is read from the usual hero's row whatever skin is worn; only the picture and the
    // scale come from the skin. An offset of (10, -5) moves the usual place from (150, 290) to
    // (160, 285).
    Vec2 offset{static_cast<float>(usual["skinX"].number()), static_cast<float>(usual["skinY"].number())};
    Node* figure;
    if (LuaUtil::IS_CHECK) {
        figure = addFigure(hero_, "res/checkEft/card/hnCard", "stand", Vec2{170, 350} + offset);
    } else {
        std::string name = (skin.isAbsent() ? usual : skin)["className"].text();
        figure = addFigure(hero_, "res/commonNo/effect/card/" + name, "stand", Vec2{150, 290} + offset);
        // An unknown skin has no scale either, so 1 is given as the fallback.
        figure->setScale(static_cast<float>(skin["Scale"].number(1)));
    }
    // As a child of the figure the area shares its scale and goes away with it on the next
    // rebuild. The anchor sets its lower middle on the figure's origin.
    auto* area = figure->add<UIBlank>(Size{300, 440}, Vec2{0.5f, 0});
    area->luaFun = [] { display.pushView<RoleHeadNode>({{"tab", 1}}); };
}

void MainTownNode::setScrollList() {
    // In review mode `strip_` stays null. That holds only because the `follow` below, the one
    // caller of `updataScrollList`, is then not set up either.
    if (LuaUtil::IS_CHECK) return;
    strip_ = add<ScrollView>(stripSize, ScrollView::Direction::Horizontal);
    // `stripTop` is the upper edge, while the position is the lower one: 520 - 260 = 260.
    strip_->setPosition(0, stripTop - stripSize.height);
    strip_->setBounce(true);
    strip_->setScrollBar(false);
    follow(
        this, [] { return roleInfoModeData.endShopAry; }, [this] { updataScrollList(); });

    if (roleInfoModeData.level < firstLevelWithoutSwipeHint) {
        // The timer belongs to the hint itself, not to the town, and checks the tutorial's state
        // ten times a second.
        Node* hint = addFigure(this, "res/commonNo/effect/publicEffect/slide",
                               LuaUtil::language == "cn" ? "play" : "play2", {Display::cx, stripTop - 70});
        // Its hand would be taken for the tutorial's.
        every(hint, 0.1, [hint] { hint->setVisible(!townModeData.isGuideOpen); });
    }
}

// Empties the strip and fills it again from the running activities. Three of them give a content
// width of 100 + 3 * 214 = 742, with buttons at x = 110, 324 and 538.
void MainTownNode::updataScrollList() {
    constexpr float step = 214;
    std::vector<Value> activities = MainTownScrollList::running();
    strip_->content()->removeAllChildren();
    strip_->setContentWidth(100 + step * static_cast<float>(activities.size()));
    float x = 110;
    for (const Value& row : activities) {
        strip_->add<MainTownScrollList>(row)->setPosition(x, 100);
        x += step;
    }
}

void MainTownNode::setSideButtons() {
    constexpr float y = 175;
    auto inRow = [&](float place, const char* picture, Handler<> action) {
        // Subtracting 1.5 centres the four places on the display: they lie 142.5 and 47.5 to the
        // left of the middle, then as far to the right.
        return button(this, roundButton(picture), {Display::cx + (place - 1.5f) * 95, y}, std::move(action));
    };
    inRow(0, "but_mainFenjie", feature(ClintEnum::moudleResolveView));
    inRow(1, "but_mainTask", fetch<TaskView>("getTaskInfos"))->add<TaskMainRed>();
    inRow(2, "but_mainMysteryShop", feature(ClintEnum::moudleMysteryShop))->add<MysShopMainRed>();
    inRow(3, "but_mainMore", open<MoreView>)->add<FriendMainRed>();

    constexpr float edge = 58;
    addSprite(this, "res/common/uiMain/main_right.png", {Display::width - 55, y});
    button(this, roundButton("but_mainReport"), {Display::width - edge, y}, feature(ClintEnum::moudleReport));
    // The left plate is the right one's picture, mirrored by the negative x scale.
    addSprite(this, "res/common/uiMain/main_right.png", {55, y})->setScale(-1, 1);
    button(this, roundButton("but_mainFamily"), {edge, y}, feature(ClintEnum::family))->add<FamilyRed>();
}

void MainTownNode::setRight() {
    right_->removeAllChildren();
    int slot = 0;
    auto add = [&](const char* picture, Handler<> action) {
        // Slots fill downwards, five to a column, and then go on one column to the left: slot 4 is
        // at (585, 560), slot 5 at (490, 960).
        Vec2 place{585 - 95 * static_cast<float>(slot / 5), 960 - 100 * static_cast<float>(slot % 5)};
        ++slot;
        return button(right_, "res/common/uiBottonActive/" + LuaUtil::language + "/" + picture, place,
                      std::move(action));
    };
    // In review mode this button is hidden but keeps its slot, so the first place stays empty. The
    // offers below are left out altogether when they do not apply, and later buttons move up.
    add("active_notice", [this] { openNotices(false); })->setVisible(!LuaUtil::IS_CHECK);
    add("active_pay", feature(ClintEnum::moudleRecharge));
    add("active_sign", open<SingInView>)->add<MainTownSignRed>();
    add("active_mail", fetch<MailView>("getMailData"))->add<MainTownMailRed>();
    add("active_ranking", fetch<RankView>("getRoleLevelRanking"));
    if (!LuaUtil::IS_CHECK && !activeFundModeData.getAllFund()) {
        add("active_fund", feature(ClintEnum::moudleActiveFund));
    }
    using Offer = FirstPayModeData::Offer;
    const Offer offer = firstPayModeData.offer();
    if (offer == Offer::Tiers) add("active_firstPay", fetch<FirstPayWZView>("getContinuityFirstPay"));
    if (offer == Offer::Gift) add("active_firstPay", fetch<FirstPayView>("getRoleDiamond"));
    // The button stays until the activity's id is found among those that have ended.
    if (!roleInfoModeData.endShopAry.contains(eatingRanking)) {
        add("active_eaticecream", fetch<ActiveBBTNode>("getBBTInfo"));
    }
}

void MainTownNode::setHead() {
    addPlaced(this, std::make_unique<HeroIcon>(), headPlace)->setEventListener(open<RoleInfoView>);
    name_ = addText(this, "", 22, headPlace + Vec2{58, 22});
    level_ = addText(this, "", 18, headPlace + Vec2{58, -4});
    power_ = addText(this, "", 20, headPlace + Vec2{58, -32});
    vip_ = add<Node>();
    exp_ = add<UIProgressBar>(1.0f, "res/common/uiMain/main_expFrame.png", "res/common/uiMain/main_exp.png");
    exp_->setPosition(headPlace + Vec2{200, -4});
    // The labels and `vip_` have to exist by now, since `reflishEventName` sets the name and moves
    // the VIP sign.
    follow(
        this, [] { return roleInfoModeData.roleName; }, [this] { reflishEventName(); });
    reflishLvAndExp();
}

void MainTownNode::reflishEventName() {
    name_->setText(roleInfoModeData.roleName);
    fitWidth(name_, 380);
    // The name must be fitted first, because fitting can change its scale. At scale 1 a name 100
    // wide puts the VIP sign 162 to the right of the name's position.
    vip_->setPosition(name_->position() + Vec2{name_->size().width * name_->scaleX() + 62, 0});
}

void MainTownNode::reflishLvAndExp() {
    level_->setText("lv." + std::to_string(roleInfoModeData.level));
    exp_->changeProgress(static_cast<float>(roleInfoModeData.getExpBar()));
    power_->setText(captionOf(Text::power) + std::to_string(roleInfoModeData.honor));
    power_->setColor(LuaUtil::getColorByFightPoint(roleInfoModeData.honor));
    vip_->removeAllChildren();
    vip_->addChild(LuaUtil::getVipNode(vipModeData.vipLv));
}

void MainTownNode::openNotices(bool byItself) {
    request(this, "getNoticeCsv", {}, [byItself](const Value& reply) {
        // Counted only when the reply has come: a request without one leaves the count at 0, and
        // the next entry tries again. Opening the board by its button does not count.
        if (byItself) UiUtil::popNoticeCount = 1;
        display.pushView<NoticView>(reply);
    });
}

// The reply is not handed to the view: `open<V>` takes no argument, so the request only sets the
// moment at which the view is pushed. `command` is kept as a pointer and must outlive the button.
template <class V>
Handler<> MainTownNode::fetch(const char* command) {
    return [this, command] { request(this, command, {}, open<V>); };
}
