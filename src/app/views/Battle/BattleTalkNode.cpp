/*
 * Plays a conversation as a chain of lines. addTalkNode replaces the line on show, stores the id
 * of the next one in nextId_ and starts two actions on the new line: the slide, after which taps
 * count, and the wait that calls addTalkNode again. A tap takes the same way earlier. An id that
 * is 0, negative or not in the table ends the chain.
 */
#include "src/app/views/Battle/BattleTalkNode.h"

#include "engine/scene/Action.h"
#include "engine/scene/Sprite.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/display/BoxLabel.h"
#include "src/display/SpineManager.h"
#include "src/display/Sprites.h"
#include "src/display/TouchShade.h"
#include "src/display/UILabel.h"

namespace {

constexpr float lineHeight = 440;
constexpr float slideSeconds = 0.2f;
constexpr float lineSeconds = 3;
constexpr float textWidth = 260;

// Where the parts of a line stand, for a speaker on one side.
struct Layout {
    float slideFrom;
    float slideTo;
    float bubbleX;
    float textX;
    Vec2 figure;
    bool mirrored;
};
// These places are relative to the line, which comes to rest at slideTo: the left bubble ends at
// 300 - 60 = 240 across the screen, the right one at 360 + 60 = 420.
constexpr Layout leftSide{-300, -60, 300, 160, {170, 80}, false};
constexpr Layout rightSide{300, 60, 360, 220, {460, 120}, true};

Label* addWords(Node* line, const std::string& words, float size, Vec2 place) {
    Label* label = addText(line, words, size, place, 0, COLOR_BROWN_DEEP);
    label->setOutline({}, 0);
    return label;
}

void buildLine(Node* line, const Value& row, const Layout& layout) {
    // A speaker whose skin is not in the table, such as a narrator, gets a bubble without a
    // figure.
    if (!tableRow("skin", row["skinId"]).isAbsent()) {
        Node* figure = line->addChild(SpineManager::createSpineBySkin(row["skinId"]));
        figure->setScale(0.7f);
        figure->setPosition(layout.figure);
    }
    addSprite(line, "res/common/uiPve/pve_bubble.png", {layout.bubbleX, 105})->setFlipped(layout.mirrored);
    if (const Value name = row[LuaUtil::languageColumn("name_")]; !name.empty())
        fitWidth(addWords(line, name.text(), 24, {layout.textX, 150}), textWidth);
    Label* words = addWords(line, rowInfo(row), 22, {layout.textX, 130});
    // Anchored at the top left, the text grows downwards from beneath the name, however many lines
    // it has.
    words->setAnchor(0, 1);
    words->setAlign(Align::Left);
    fitBox(words, {textWidth, 124});
}

}  // namespace

BattleTalkNode::BattleTalkNode(const ViewData& data)
    : firstId_(data["talkId"].integer()), callFun_(data.handler("callFun")) {
    auto* talkMaskLayer = add<TouchShade>(0);
    talkMaskLayer->setSwallowTouches(false);
    talkMaskLayer->accepts = [this](const Touch&) { return isTalkMoveOver_; };
    talkMaskLayer->onTouch = [this](TouchPhase phase, const Touch&) {
        if (phase == TouchPhase::Down) touched_ = nextId_;
        // The touched line may have ended by itself meanwhile.
        if (phase == TouchPhase::Release && touched_ == nextId_) addTalkNode(nextId_);
    };
}

void BattleTalkNode::addTalkNode(std::int64_t talkId) {
    // The wait for the next line runs on the line, and so ends with it.
    if (nowTalkNode_) nowTalkNode_->remove();
    const Value row = talkId > 0 ? tableRow("story", talkId) : Value();
    if (row.isAbsent()) {
        // The handler is taken out of the member before it is called, so it can run only once.
        std::exchange(callFun_, {})({});
        remove();
        return;
    }

    nextId_ = row["nextId"].integer();
    isTalkMoveOver_ = false;
    // Any side other than "left" counts as right.
    const Layout& layout = row["side"].view() == "left" ? leftSide : rightSide;
    Node* line = add<Node>();
    nowTalkNode_ = line;
    buildLine(line, row, layout);
    line->setPosition(layout.slideFrom, lineHeight);
    line->run(sequence(moveTo(slideSeconds, {layout.slideTo, lineHeight}),
                       call([this] { isTalkMoveOver_ = true; })));
    // This wait starts together with the slide, so a line is on show for 3 seconds in all, of
    // which the last 2.8 take taps.
    line->run(sequence(wait(lineSeconds), call([this] { addTalkNode(nextId_); })));
}
