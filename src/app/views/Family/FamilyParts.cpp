/*
 * Draws pieces that the guild's lists share: the leader's line, the head count, a guild's row and
 * a progress bar. The row is put together from the first two, so a change to either shows wherever
 * they are used.
 */
#include "src/app/views/Family/FamilyParts.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/display/Kit.h"
#include "src/display/UIProgressBar.h"
#include "src/enum/text/FamilyText.h"

std::string leaderText(std::string_view name, float width) {
    return oneLine(captionOf(Text::guildLeader) + std::string(name), 20, width);
}

void addHeadCount(Node* parent, const Value& count, const Value& most, Vec2 place, bool redWhenFull) {
    // Red begins at the limit itself: 30 of 30 is red, 29 of 30 green, unless the caller turns
    // redWhenFull off.
    bool red = redWhenFull && count.integer() >= most.integer();
    lineUp({addText(parent, captionOf(Text::members), 20, {}),
            addText(parent, count.text() + "/" + most.text(), 20, {}, 0, red ? COLOR_RED : COLOR_GREEN)},
           place);
}

void addGuildRow(Node* cell, const Value& guild, const Value& mostMembers) {
    // Texts end by 132 + 280 = 412 of the row's 570, which leaves the right end to the caller.
    constexpr float left = 132;
    constexpr float width = 280;
    addRowPlate(cell, familyRow);
    addCrest(cell, guild["f_level"], {70, 0});
    addText(cell, oneLine("Lv." + guild["f_level"].text() + " " + guild["f_name"].text(), 24, width), 24,
            {left, 36}, 0, COLOR_GRAYBROWN);
    addText(cell, leaderText(guild["role_name"].text(), width), 20, {left, -2});
    addHeadCount(cell, guild["cnt"], mostMembers, {left, -36});
}

void addCountBar(Node* parent, Vec2 place, float length, double share, std::string_view count) {
    // No MaskedBar: a mask in every row of a list is slow to draw.
    constexpr char fill[] = "public_expYello";
    Vec2 middle = place + Vec2{length / 2, 0};
    auto* bar = parent->add<UIProgressBar>(static_cast<float>(share), "public_expYelloUnder", fill);
    addSprite(bar, "public_expYelloFrame");
    bar->setPosition(middle);
    // Stretches the picture to the wanted length: one 200 wide becomes 250 at a scale of 1.25. The
    // lower bound of 1 prevents a division by zero.
    bar->setScale(length / std::max(findGamePicture(fill).size.width, 1.0f), 1);
    // The usual thin rim is lost on the bar's yellow.
    addText(parent, count, 18, middle, 0.5f)->setOutline(UILabel::outline, 2);
}
