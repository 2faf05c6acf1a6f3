/*
 * Hands the campaign's main screen and the four views opened around it to registerViews together.
 */
#include "src/app/views/FB/FBActiveChooseNode.h"
#include "src/app/views/FB/FBBoxRew.h"
#include "src/app/views/FB/FBChooseNode.h"
#include "src/app/views/FB/FBSandangNode.h"
#include "src/app/views/FB/FBView.h"

void registerFBViews() {
    registerViews<FBView, FBChooseNode, FBBoxRew, FBActiveChooseNode, FBSandangNode>();
}
