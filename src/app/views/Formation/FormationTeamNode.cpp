/*
 * Shows the team in numbered frames and exchanges two positions by two taps. choose() stores the
 * marked frame and redraws everything from TeamSheet::own(); touchFrame() decides whether a tap
 * marks a frame or completes a pair. The redraw also hangs on the model's `cardBattleAry` through
 * follow(), which drops the mark.
 */
#include "src/app/views/Formation/FormationTeamNode.h"

#include <algorithm>

#include "src/app/views/Formation/TeamParts.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/FormationText.h"

namespace {

// Three frames to a row, from the top left. Index 4 is column 1 of row 1, at x = 170 + 150 = 320
// and y = 655 - 180 = 475.
Vec2 teamPosSet(int index) {
    return {static_cast<float>(170 + index % 3 * 150), static_cast<float>(655 - index / 3 * 180)};
}

// The picture of a frame. Its last grade begins at evolution 30.
std::string selectColor(const DOCardObject* hero) {
    // An empty position and a hero who has not evolved share the plain frame. Above 30 the level
    // is capped, so evolution 35 gets the same picture as 30.
    if (!hero || hero->evoLv <= 0) return "public_frameSelect.png";
    return "public_frameSelect" + std::to_string(LuaUtil::evolutionGrade(std::min(hero->evoLv, 30))) + ".png";
}

}  // namespace

FormationTeamNode::FormationTeamNode() {
    isShowTitle = false;
    addSprite9(this, "public_twoFrame.png", {529, 490}, {Display::cx, Display::cy});
    addTitle(this, text(Text::lineUp), {Display::cx, 803});
    addCloseButton(this, {566, 795});
    frames_ = add<Node>();
    follow(
        this, [] { return cardModeData.cardBattleAry; }, [this] { choose(-1); });
}

void FormationTeamNode::choose(int index) {
    nowChoose_ = index;
    frames_->removeAllChildren();
    TeamSheet team = TeamSheet::own();
    for (int i = 0; i < Team::positions; ++i) {
        const DOCardObject* hero = team.hero(i + 1);
        Vec2 place = teamPosSet(i);
        UIButton* frame = addButton(frames_, selectColor(hero), {}, place, [this, i] { touchFrame(i); });
        frame->setName("frame" + std::to_string(i + 1));
        addTeamIcon(frames_, hero, place, 0.9f);
        addText(frames_, std::to_string(i + 1), 20, place + Vec2{0, -82}, 0.5f, COLOR_GRAYBROWN);
        if (i == nowChoose_) addPlaced(frames_, SpineManager::createSelectionGlow(), place, 1.35f);
    }
}

void FormationTeamNode::touchFrame(int index) {
    // The first tap marks, the second sends. Tapping the frames labelled 2 and 5 sends oldPos 1
    // and newPos 4, and the mark stays until the request calls back.
    if (nowChoose_ < 0) return choose(index);
    request(this, "exchangeCard", {{"oldPos", nowChoose_}, {"newPos", index}}, [this] { choose(-1); });
}
