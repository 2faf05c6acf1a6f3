/*
 * Builds a small board with a row of round buttons, each of which pushes another view, with a
 * badge on the friends' button and a chat button only where hasChat allows it.
 */
#include "src/app/views/More/MoreView.h"

#include "src/app/widgets/Badges.h"
#include "src/app/widgets/RoundButton.h"
#include "src/common/ChannelGroup.h"
#include "src/display/Kit.h"

class BookBuffView;
class BookView;
class ChatView;
class FriendView;

MoreView::MoreView() {
    constexpr float pitch = 100;
    Rect board = addBoard(this, {490, 180});
    // Each entry adds the pitch before it is placed, so four stand at -150, -50, 50 and 150 from
    // the centre.
    float x = Display::cx - 2.5f * pitch;
    auto addEntry = [&](const char* picture, Handler<> open) {
        return addButton(this, roundButton(picture), {}, {x += pitch, board.y + board.height / 2},
                         std::move(open));
    };
    addEntry("but_mainBook.png", [] { display.pushView<BookView>(); });
    addEntry("but_mainbuffBook.png", [] { display.pushView<BookBuffView>(); });
    addEntry("but_mainFriend.png", [] { display.pushView<FriendView>(); })
        ->add<FriendMoreRed>()
        ->putOnCorner();
    if (hasChat()) addEntry("but_mainChat.png", [] { display.pushView<ChatView>(); });
}
