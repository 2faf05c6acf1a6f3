#include "src/app/InitViews.h"

#include "src/app/views/Help/HelpView.h"
#include "src/app/views/MainTown/AwardListNode.h"

void initViews() {
    registerView<AwardListNode>();
    registerView<HelpView>();
}
