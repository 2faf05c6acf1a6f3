// What lies above all views: tips, the busy overlay, questions and pop-ups. Each hangs in the
// running scene itself, at an order of its own, and ends with it at the latest.

#include "engine/scene/Action.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Sprite.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"
#include "src/display/TouchShade.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/enum/Text.h"

class AwardListNode;
class LevelUpView;

namespace {

// A higher order lies further in front: a question at 10000 stands over the busy overlay at 4999
// and over tips at 5000.
constexpr int shadeOrder = 1000;
constexpr int miniLoadingOrder = 4999;
constexpr int tipOrder = 5000;
constexpr int levelUpOrder = 5001;
constexpr int confirmOrder = 10000;

constexpr Vec2 middle{Display::cx, Display::cy};

// showTip counts the scene's children by this name to keep to the limit.
constexpr char tipName[] = "floatingTip";
constexpr int mostTips = 20;

std::string_view nameOf(const std::unique_ptr<Node>& node) {
    return node->name();
}

// A turning eye over a layer that takes all touches.
class MiniLoading : public Node {
public:
    MiniLoading() {
        add<TouchShade>(0);
        // A full turn every two seconds, so that the repetition shows no jump.
        addSprite(this, "res/common/uiPublic/loading_eye_img.png", middle)
            ->run(repeatForever(rotateBy(2, 360)));
    }
};

// A question with two buttons, both of which remove it; only the red one calls the handler.
// Without a title the message moves up by 40 points.
class ConfirmView : public Node {
public:
    ConfirmView(const std::string& message, Handler<> confirmed, const std::string& title, float fontSize) {
        bool english = LuaUtil::language == "en";
        add<TouchShade>(180);
        addSprite9(this, "public_twoFrame.png", {548, 450}, middle);
        if (!title.empty()) {
            addSprite(this, "uiPublic/public_twoFrameLine.png", middle + Vec2{0, 118});
            text(title, fontSize, english ? 400 : 420, middle + Vec2{0, 150});
        }
        text(message, fontSize, english ? 420 : 450, middle + Vec2{0, title.empty() ? 40.0f : 0});

        addButton(this, "btn_normalRed.png", JsonManager::getText(Text::confirm), middle + Vec2{-120, -160},
                  [this, confirmed] {
                      // Gone first, so that the call may ask the next question.
                      remove();
                      confirmed();
                  });
        addButton(this, "btn_normalBlue.png", JsonManager::getText(Text::back), middle + Vec2{120, -160},
                  [this] { remove(); })
            ->leadsOn = true;
    }

private:
    // The width is measured before a box is set, so that only words too wide for one line are
    // wrapped.
    void text(const std::string& words, float fontSize, float wrapWidth, Vec2 place) {
        auto* label = add<UILabel>(words, fontSize);
        if (label->size().width > wrapWidth) label->setBox(wrapWidth);
        label->setAlign(Align::Center, VerticalAlign::Center);
        label->setPosition(place);
    }
};

}  // namespace

// Takes the node over. Without a running scene it is destroyed on return, and nothing is shown.
void Display::overlay(std::unique_ptr<Node> popUp, int order) {
    if (Node* scene = runningScene()) scene->addChild(std::move(popUp), order);
}

void Display::showTip(const std::string& text, std::optional<Color> color) {
    if (text.empty()) return;
    // All rise from one place, and a reply may bring thousands.
    const Node* scene = runningScene();
    // Further tips are dropped, not queued, while twenty are up.
    if (!scene || std::ranges::count(scene->children(), tipName, &nameOf) >= mostTips) return;
    auto tip = std::make_unique<Node>();
    auto label = std::make_unique<UILabel>(text, 22.0f);
    if (color) label->setColor(*color);
    bool wraps = label->size().width > 510;
    if (wraps) {
        label->setBox(510);
        label->setAlign(Align::Center);
    }
    auto* background = addSprite9(tip.get(), "res/commonNo/uiPublic/public_gongXiHuoDeUnder.png",
                                  {643, wraps ? 220.0f : 159.0f}, {});
    // Only the plate is flattened, not the text: its height of 159 becomes about 48, and 220 for
    // wrapped text becomes 66.
    background->setScale(1, 0.3f);
    tip->addChild(std::move(label));

    tip->setName(tipName);
    tip->setPosition(middle);
    tip->setScale(0.1f);
    // The tip lives for 1.4 seconds: 0.2 to grow, 0.2 to rest and 1 to rise. Removing itself at
    // the end also makes room under the limit.
    tip->run(sequence(scaleTo(0.2f, 1.2f), wait(0.2f), moveBy(1, {0, 300}), removeSelf()));
    overlay(std::move(tip), tipOrder);
}

void Display::showMiniLoading(bool on) {
    // Calls do not add up: after two calls with true, one with false ends the overlay.
    if (on == isLoading()) return;
    if (!on) return miniLoading_->remove();
    auto made = std::make_unique<MiniLoading>();
    miniLoading_ = made.get();
    overlay(std::move(made), miniLoadingOrder);
}

void Display::confirmView(const std::string& message, Handler<> confirmed, const std::string& title,
                          float fontSize) {
    // While a question is open, another one is dropped along with its handler, which then is not
    // called.
    if (question_) return;
    auto made = std::make_unique<ConfirmView>(message, std::move(confirmed), title, fontSize);
    question_ = made.get();
    overlay(std::move(made), confirmOrder);
}

void Display::showAward(const AwardList& gained) {
    showOver<AwardListNode>(tipOrder, {{"list", gained}});
}

void Display::showLvUp() {
    if (!LuaUtil::IS_CHECK) showOver<LevelUpView>(levelUpOrder, true);
}

void Display::unClickShade(bool on) {
    // An old shade goes first in either case, so that there is one at most and a repeated call
    // puts a fresh one into the running scene.
    if (talkMaskLayer_) talkMaskLayer_->remove();
    if (!on) return;
    auto made = std::make_unique<TouchShade>(0);
    talkMaskLayer_ = made.get();
    overlay(std::move(made), shadeOrder);
}
