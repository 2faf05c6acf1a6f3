/*
 * Registers the list of mails and the single mail by class.
 */
#include "src/app/views/Mail/MailListNode.h"
#include "src/app/views/Mail/MailView.h"

void registerMailViews() {
    registerViews<MailView, MailListNode>();
}
