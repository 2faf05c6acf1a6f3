/*
 * Shows one fixed item in a pop-up and lets the border's close event remove it.
 */
#include "src/earlier/screens/battle/s_ObtainWay.h"

#include "src/earlier/widgets/Components.h"
#include "src/earlier/widgets/ResultComponents.h"

namespace earlier {

void s_ObtainWay::init() {
    // A layout without this node just goes without the icon.
    if (c_Icon* icon = getUI<c_Icon>("node_Icon")) {
        icon->setItemId(ITEM_JUNIOR_CALL);
        icon->enableDesc(true);
    }
    if (c_SettingBorder* border = getUI<c_SettingBorder>("settingBorder"))
        border->setCloseListener(makeA3Handler(this, &s_ObtainWay::onBtn_CloseClick));
}

}  // namespace earlier
