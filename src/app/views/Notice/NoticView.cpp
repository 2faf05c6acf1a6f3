/*
 * Shows the server's notices as a list, under a banner if there is one. The constructor tries the
 * banner first, because its success decides how tall the list may be. It then sorts the notices by
 * their "list" number, and fillNotice draws each row, whose tap opens NoticeInfoNode with that
 * notice.
 */
#include "src/app/views/Notice/NoticView.h"

#include "engine/data/Files.h"
#include "src/app/views/Notice/NoticeInfoNode.h"
#include "src/display/Kit.h"
#include "src/enum/text/NoticeText.h"

namespace {

// It stands in the list like any other.
constexpr char noticeWithBanner[] = "100";

// The name comes from the server, and may lead nowhere but into the banners' folder.
bool addBanner(Node* view, const std::string& icon, Vec2 place) {
    if (icon.empty() || icon.find('/') != std::string::npos || !isFileName(icon)) return false;
    Sprite* banner = addSprite(view, "notice/" + icon, place);
    // A width of 0 means that no picture was loaded. It then counts as no banner, and the frame is
    // left out.
    if (banner->size().width == 0) return false;
    banner->setSize(540, 200);
    addSprite(view, "uiChallenge/challenge_bigFrame", place)->setScale(0.9f);
    return true;
}

void fillNotice(Node* cell, const Value& notice) {
    addSprite9(cell, "public_boardSkill.png", {540, 62}, {Display::cx, 0});
    addBoxText(cell, rowName(notice), 22, {72, -25, 355, 50});
    addBoxText(cell, notice["date"].text(), 20, {435, -25, 135, 50}, Align::Right, COLOR_GRAYBROWN);
    addTapArea(cell, {500, 50}, {Display::cx, 0}, [notice] { display.pushView<NoticeInfoNode>(notice); });
}

}  // namespace

NoticView::NoticView(const ViewData& reply) {
    Value noticeCsv = reply["noticeCsv"];
    addSprite(this, "public_oneFrameWide", {Display::cx, 580});
    addTitle(this, text(Text::notices), {Display::cx, 1005});
    bool hasBanner = addBanner(this, noticeCsv[noticeWithBanner]["icon"].text(), {Display::cx, 858});

    Array<Value> notices(noticeCsv.begin(), noticeCsv.end());
    notices.sortByKey([](const Value& notice) { return notice["list"].number(); });
    // With a banner the list ends at 240 + 500 = 740, below the banner's lower edge at 858 - 100 =
    // 758. Without one it reaches up to 960.
    addList(this, {0, 240, Display::width, hasBanner ? 500.0f : 720.0f}, 70, notices, fillNotice);

    addButton(this, "btn_normalBlue.png", text(Text::closeNotices), {Display::cx, 203},
              [this] { display.closeView(this); });
}
