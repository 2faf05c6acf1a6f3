/*
 * Makes itself known as the title bar and lines up three counters at x = 205, 378 and 551.
 */
#include "src/app/views/MainTown/MainTitleNode.h"

#include "src/app/widgets/PropTitleCtrl.h"
#include "src/display/Kit.h"

MainTitleNode::MainTitleNode() {
    display.titleBar = this;
    float x = 205;
    for (int item : {ClintEnum::gold, ClintEnum::diamond, ClintEnum::energy}) {
        add<PropTitleCtrl>(item, true)->setPosition(x, 1100);
        x += 173;
    }
}
