#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

#include "engine/scene/ScrollView.h"
#include "src/enum/LabelColor.h"

class Label;

// Paragraphs one under the other, wrapped at the width of an area that scrolls when they are
// longer than it is: descriptions, rules, logs.
//
//     auto* skills = add<ScrollText>(Rect{65, 200, 510, 320});
//     skills->addParagraph(name, 22, COLOR_QUALITY_E);
//     skills->addParagraph(description, 20);
class ScrollText : public ScrollView {
public:
    // Where it stands in its parent, and the room between two paragraphs.
    explicit ScrollText(Rect place, float gap = 5);

    Label* addParagraph(std::string_view text, float size = 20, Color color = COLOR_CHUN_WHITE);
    // Room for anything else. Gives an empty node at the left edge and middle of that room.
    Node* addRoom(float height);
    void clear();
    // Writes all of it anew. Told again of the same subject, the player reads on where he was.
    void rewrite(std::int64_t subject, const std::function<void()>& write);

private:
    void grow(float height);

    // Hangs from the top of the content, so that nothing on it moves when the content grows.
    Node* page_;
    float gap_;
    float used_ = 0;
    std::int64_t subject_ = 0;
};
