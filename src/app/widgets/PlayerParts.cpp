/*
 * Builds the pieces with which lists show a player: name with level, head, rank mark, guild crest,
 * and a whole ranking row made of them. Taps on heads lead to the profile view, either through a
 * request for a role key or straight from a robot's table row. The functions keep no state of
 * their own; what a tap needs later is copied into its handler.
 */
#include "src/app/widgets/PlayerParts.h"

#include "engine/scene/Sprite.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/Lookup.h"
#include "src/data/card/RoleProfileData.h"
#include "src/data/modes/ListedPlayer.h"
#include "src/display/BoxLabel.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/ScreenParts.h"
#include "src/display/Sprites.h"

class HeroInfoView;

namespace {

Label* addRankText(Node* parent, const std::string& text, Vec2 place, float fontSize) {
    Label* label = addText(parent, text, fontSize, place, 0.5f, COLOR_RANK);
    // Ranges and high ranks can be long, so the text is fitted to 92 points.
    fitWidth(label, 92);
    return label;
}

}  // namespace

std::string withLevel(std::string_view name, const Value& level) {
    return std::string(name) + (level.isZero() ? "" : " Lv." + level.text());
}

std::string withLevel(std::string_view name, const Value& level, float width) {
    constexpr float levelWidth = 60;
    // The name is shortened before the level is added, so the level is never cut. In a width of
    // 285 a name with a level gets 285 - 60 = 225, and one without gets all 285.
    return withLevel(oneLine(name, 16, level.isZero() ? width : width - levelWidth), level);
}

std::string powerText(const Value& power) {
    return captionOf(Text::power) + power.text();
}

void openProfile(Node* asker, const std::string& roleKey) {
    // The reply comes later, so the handler keeps its own copy of the role key, which playerRecord
    // needs beside the reply.
    request(asker, "getRoleDataById", RoleProfileData::request(roleKey), [roleKey](const Value& reply) {
        display.pushView<HeroInfoView>(RoleProfileData::playerRecord(reply, roleKey));
    });
}

PlayerHead::PlayerHead(const ListedPlayer& player)
    : PlayerHead(player.spirit, player.medal, player.role_id) {}

HeroIcon* addPlayerHead(Node* parent, const PlayerHead& player, Vec2 place, float scale) {
    HeroIcon* head = addPlaced(parent, std::make_unique<HeroIcon>(player.spirit, player.medal), place, scale);
    // The key is copied because the PlayerHead may be a temporary that is gone long before a tap.
    if (!player.roleKey.empty())
        head->setEventListener([head, key = player.roleKey] { openProfile(head, key); });
    return head;
}

void openRobotOnTap(HeroIcon* head, const Value& robot) {
    head->setEventListener([robot] { display.pushView<HeroInfoView>(RoleProfileData::robotRecord(robot)); });
}

Node* addRankMark(Node* parent, std::int64_t rank, Vec2 place, float fontSize) {
    // Zero and negative ranks have no medal and are written as numbers, so a caller that wants no
    // mark must check first, as addRankRow does.
    if (rank >= 1 && rank <= 3) return addSprite(parent, "arena_no" + std::to_string(rank), place);
    return addRankText(parent, std::to_string(rank), place, fontSize);
}

Node* addRankRange(Node* parent, std::int64_t first, std::int64_t last, Vec2 place, std::string_view dash) {
    constexpr float fontSize = 24;
    // A last rank of 0, or one equal to the first, falls below or on first and gives a single
    // mark: 3 to 3 shows the medal of rank 3, while 1 to 3 shows text.
    if (last <= first) return addRankMark(parent, first, place, fontSize);
    return addRankText(parent, std::to_string(first) + std::string(dash) + std::to_string(last), place,
                       fontSize);
}

void addCrest(Node* parent, const Value& level, Vec2 place) {
    const Value row = tableRow("familyLv", level);
    for (const char* part : {"frame", "icon"}) {
        // The frame is added before the icon, and a part whose column is absent is left out.
        if (row[part].present()) addSprite(parent, row[part].text(), place);
    }
}

HeroIcon* addRankRow(Node* cell, const PlayerHead& player, const RankLines& lines) {
    constexpr float left = 135;
    // 135 points at the left are kept for the head and 130 at the right for the rank: a row of 550
    // leaves 285 for the lines. The right part stays free even when no rank is shown.
    float width = lines.row.width - left - 130;
    addRowPlate(cell, lines.row);
    addBoxText(cell, withLevel(lines.name, lines.level, width), 22, {left, 10, width, 30}, Align::Left,
               lines.nameColor);
    addSprite(cell, "public_oneFrameThinLine", {left + width / 2, 0})->setSize(width, 3);
    addBoxText(cell, lines.score, 22, {left, -40, width, 30}, Align::Left, lines.scoreColor);
    if (lines.rank > 0) addRankMark(cell, lines.rank, {lines.row.width - 70, 0});
    return addPlayerHead(cell, player, {72, 0}, 0.9f);
}
