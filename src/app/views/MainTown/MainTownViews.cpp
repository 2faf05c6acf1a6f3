/*
 * Registers the town's five views in one call; a new view of this folder has to join the list.
 */
#include "src/app/views/MainTown/AwardListNode.h"
#include "src/app/views/MainTown/LevelUpView.h"
#include "src/app/views/MainTown/MainFootNode.h"
#include "src/app/views/MainTown/MainTitleNode.h"
#include "src/app/views/MainTown/MainTownNode.h"

void registerMainTownViews() {
    registerViews<MainTownNode, MainFootNode, MainTitleNode, AwardListNode, LevelUpView>();
}
