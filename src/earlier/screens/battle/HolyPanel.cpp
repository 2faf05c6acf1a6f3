/*
 * Shows either the fragment that the result names or a label in its place, so one of the two is
 * visible and the other hidden. A result without a fragment counts as id 0 and gets the label.
 */
#include "src/earlier/screens/battle/HolyPanel.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/widgets/Components.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void HolyPanel::setData(const BattleResultData& result) {
    constexpr int iconStyle = 4;
    const TypeId id = result.fragmentID.value_or(0);
    lazy::outlinedLabel(node, "lblDesc")->setVisible(id <= 0);
    getUI("nodeFragment")->setVisible(id > 0);
    if (id <= 0) return;

    if (c_Icon* icon = getUI<c_Icon>("imgIcon")) icon->setItemId(id, iconStyle);
    lazy::outlinedLabel(node, "lblWin");
    const GameObjectPtr fragment = g_clientDB->getDataByID(id);
    UIHelper::showName(*lazy::outlinedLabel(node, "lblName"), fragment ? fragment->getBase() : Value());
}

}  // namespace earlier
