#include "src/app/views/Mail/MailView.h"

#include "src/app/widgets/Icon.h"
#include "src/app/widgets/TypedText.h"
#include "src/data/social/MailModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/MailText.h"

class MailListNode;

namespace {

constexpr Size row{570, 122};
constexpr Vec2 iconPlace{68, 0};

void fillRow(Node* cell, const MailRecord& mail, int index) {
    bool read = mail.isRead == 1;
    addRowPlate(cell, row);
    if (AwardList things = mail.attachments(); things.empty() || things.front().id == 0) {
        addSprite(cell, "uiMail/mail_letter", iconPlace);
    } else {
        Icon* icon = addAwardIcon(cell, things.front(), false);
        icon->setPosition(iconPlace);
        icon->setScale(0.9f);
        // A tap anywhere on the row opens the mail, and nothing beside it.
        icon->setEventListener([] {});
    }
    // A long title shrinks a little before it is cut.
    addBoxText(cell, oneLine(mail.title, 19, 335), 24, {130, 3, 335, 36}, Align::Left,
               read ? COLOR_QUALITY_A : COLOR_GRAYBROWN);
    addText(cell, oneLine(captionOf(Text::date) + mail.date(), 20, 335), 20, {130, -21}, 0, COLOR_QUALITY_A);
    addText(cell, text(read ? Text::mailRead : Text::mailUnread), 22, {512, 0}, 0.5f,
            read ? COLOR_QUALITY_A : COLOR_GREEN);
    addTapArea(cell, row, {row.width / 2, 0}, [index] { display.pushView<MailListNode>(index); });
}

}  // namespace

MailView::MailView() {
    addBoard(this, {620, 890}, text(Text::mail));
    addButton(this, "btn_normalYello.png", text(Text::claimAll), {Display::cx, 196},
              [this] { request(this, "readAllSysRoleMailNew"); });
    // The rows name mails by their places, which any mail that comes or is read may change.
    listen(this, MailModeData::reflishMailEvent, [this] { redraw(); });
    redraw();
}

void MailView::redraw() {
    list_ =
        addList(this, {35, 240, row.width, 740}, row.height, mailModeData.mailList, fillRow)->replace(list_);
    list_->scrollView()->setBounce(true);
}
