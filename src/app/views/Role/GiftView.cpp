#include "src/app/views/Role/GiftView.h"

#include "engine/scene/TextEntry.h"
#include "src/app/views/Role/RoleDialog.h"
#include "src/managers/SvrManager.h"

GiftView::GiftView() {
    code_ = addRoleDialog(this, 40432, 40434, [this] {
        SvrManager::getInstance().s_httpRequest("useCDKEY", {}, {{"cdkeyId", code_->text()}});
    });
}
