/*
 * Registers the list of notices and the view of one.
 */
#include "src/app/views/Notice/NoticView.h"
#include "src/app/views/Notice/NoticeInfoNode.h"

void registerNoticeViews() {
    registerViews<NoticView, NoticeInfoNode>();
}
