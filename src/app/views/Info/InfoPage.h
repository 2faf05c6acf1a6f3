#pragma once

#include <functional>

#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/enum/LabelColor.h"

class ScrollText;
class View;

// The content of a pop-up that tells about a thing, written from top to bottom. The board is put
// under it last, as high as the content has turned out.
//
//     auto* page = add<InfoPage>();
//     page->addHead(name, "Lv.3")->add<SkillIcon>(id);
//     page->addTexts(300, [&](ScrollText* texts) { texts->addParagraph(description); });
//     page->putOnBoard(this);
class InfoPage : public Node {
public:
    // Where lines begin, and how wide they may be.
    static constexpr float left = 65;
    static constexpr float width = 510;

    // The thing's name and a line under it. Gives the node at which its icon stands.
    Node* addHead(std::string_view name, std::string_view line, Color color = COLOR_CHUN_WHITE);
    // In the head, at the right.
    void addWhereToGet(Handler<> open);
    void addHeading(std::string_view text);
    // Gives an empty node at the left edge and middle of the room.
    Node* addRoom(float height);
    // Paragraphs, which scroll when they are higher than allowed.
    void addTexts(float highest, const std::function<void(ScrollText*)>& write);

    void putOnBoard(View* view);

private:
    float used_ = 30;
};
