/*
 * Lines up three labels as one centred sentence, whose middle one holds a name fitted to the room
 * that the outer two leave.
 */
#include "src/earlier/screens/battle/MiJingPanel.h"

#include "engine/scene/OneLine.h"
#include "src/earlier/outside/ModeManagers.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void MiJingPanel::init() {
    words_ = {lazy::outlinedLabel(node, "Text_2"), lazy::outlinedLabel(node, "Text_3"),
              lazy::outlinedLabel(node, "Text_20")};
}

void MiJingPanel::setData(const BattleResultData&) {
    const float room = node->size().width - words_[0]->size().width - words_[2]->size().width;
    setOneLine(*words_[1], g_miJingManager->_fightinfo["detail"]["baseInfo"]["name"].view(), room);
    // With a node 400 wide and words of 100, 80 and 60, x starts at 200 - 120 = 80 and goes on to
    // 180 and 260.
    float x = node->size().width / 2;
    for (const Label* word : words_) x -= word->size().width / 2;
    for (Label* word : words_) {
        setX(word, x);
        x += word->size().width;
    }
}

}  // namespace earlier
