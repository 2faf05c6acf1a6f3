/*
 * Registers the profile, the head chooser, the rename dialog and the gift code view.
 */
#include "src/app/views/Role/GiftView.h"
#include "src/app/views/Role/RoleChangeNameNode.h"
#include "src/app/views/Role/RoleHeadNode.h"
#include "src/app/views/Role/RoleInfoView.h"

void registerRoleViews() {
    registerViews<RoleInfoView, RoleHeadNode, RoleChangeNameNode, GiftView>();
}
