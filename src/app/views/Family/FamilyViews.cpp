/*
 * Registers the guild's view classes in a single call, with the full definition of each included
 * here.
 */
#include "src/app/views/Family/FamilyApprovalView.h"
#include "src/app/views/Family/FamilyCreatView.h"
#include "src/app/views/Family/FamilyFightNode.h"
#include "src/app/views/Family/FamilyHeroView.h"
#include "src/app/views/Family/FamilyInfoView.h"
#include "src/app/views/Family/FamilyListView.h"
#include "src/app/views/Family/FamilySetNotic.h"
#include "src/app/views/Family/FamilySetView.h"
#include "src/app/views/Family/FamilyShopNode.h"
#include "src/app/views/Family/FamilySuipianChooseNode.h"
#include "src/app/views/Family/FamilySuipianNode.h"
#include "src/app/views/Family/FamilyView.h"

// Other sources can push these views by a mere declaration, as the hub does with the shop. A new
// guild view needs its header above and its name in this list.
void registerFamilyViews() {
    registerViews<FamilyListView, FamilyCreatView, FamilyView, FamilyInfoView, FamilySetNotic, FamilySetView,
                  FamilyHeroView, FamilyApprovalView, FamilyShopNode, FamilyFightNode, FamilySuipianNode,
                  FamilySuipianChooseNode>();
}
