/*
 * Shows one mail and sends the request that marks it as read. For an unread mail without
 * attachments that happens at once, and the view stays open. With attachments it waits for the
 * claim button, and the view closes afterwards.
 */
#include "src/app/views/Mail/MailListNode.h"

#include "src/app/widgets/RewardRow.h"
#include "src/app/widgets/TypedText.h"
#include "src/data/social/MailModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"

MailListNode::MailListNode(const ViewData& index) {
    auto place = static_cast<std::size_t>(index.integer());
    // The list may have become shorter since the place was taken; a bare board is shown then. A
    // negative place turns into a huge one by the cast and ends here too.
    if (place >= mailModeData.mailList.size()) {
        addBoard(this, {570, 370});
        return;
    }
    // A copy, since reading it sorts the list anew.
    MailRecord mail = mailModeData.mailList[place];
    bool attached = !mail.objs.empty();
    bool claimable = attached && mail.isRead == 0;

    // The tallest board has room for the button, the middle one for attachments alone, the lowest
    // for text. The content hangs from the top edge, the button stands on the lower one.
    Rect board = addBoard(this, {570, claimable ? 570.0f : attached ? 490.0f : 370.0f});
    float top = board.y + board.height;
    addBoxText(this, oneLine(mail.title, 19, 460), 26, {90, top - 69, 460, 38}, Align::Center,
               COLOR_GRAYBROWN);
    addSprite9(this, "public_twoFrame.png", {520, 250}, {Display::cx, top - 215});
    add<ScrollText>(Rect{82, top - 325, 486, 220})->addParagraph(mail.content, 22);
    addRewards(this, mail.attachments(), {Display::cx, top - 408},
               {.pitch = 104,
                .scale = 0.9f,
                .centred = true,
                .count = RewardCount::OnItemsAndEquipment,
                .width = 520});

    if (claimable) {
        addButton(this, "btn_normalYello.png", text(Text::claim), {Display::cx, board.y + 62},
                  [this, mail] { read(mail); });
        // Watched by ID, because the place of a mail changes when the list is sorted.
        closeOnceChanged(this, [id = mail.mailID] { return mailModeData.isUnread(id); });
    } else if (mail.isRead == 0) {
        read(mail);
    }
}

void MailListNode::read(const MailRecord& mail) {
    request(this, mail.readCommand(), {{"mailID", mail.mailID}}, [this, isClaimed = !mail.objs.empty()] {
        if (isClaimed) display.closeView(this);
    });
}
