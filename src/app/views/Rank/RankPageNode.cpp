/*
 * Draws one leaderboard, whose rows all share a layout but differ in name, rank and score by
 * board. Rankings::leaderboard turns the reply into rungs, and the list calls createCell for each.
 * That method picks the head, takes the name from nameLine and leaves the score to addScore. All
 * three read page_, which is set before the list is built.
 */
#include "src/app/views/Rank/RankPageNode.h"

#include "src/app/widgets/PlayerParts.h"
#include "src/common/RoleKey.h"
#include "src/display/Kit.h"
#include "src/enum/text/RankText.h"

using enum Rankings::Board;

namespace {

constexpr Size rowSize{550, 132};
constexpr Rect scoreBox{135, -40, 285, 30};

void addStars(Node* cell, int caption, const Value& stars) {
    Sprite* star = addSprite(cell, "battle_endStarLight.png");
    star->setScale(0.38f);
    // The caption, the star and the number are lined up as a group, since the width of the texts
    // varies. They start at the score box's left edge, at its middle height of -25.
    lineUp({addText(cell, text(caption), 22, {}), star, addText(cell, stars.text(), 22, {})},
           {scoreBox.x, scoreBox.y + scoreBox.height / 2}, 0, 7);
}

void addStage(Node* cell, const Value& entry) {
    std::string time = entry["modify_time"].text();
    // Only the part before the first space is kept, which drops the time of day. Without a space
    // find gives npos, and substr then keeps the whole text.
    addBoxText(cell, captionOf(Text::time) + time.substr(0, time.find(' ')), 22, scoreBox);
    if (Value stage = tableRow("warfareStage", entry["warfare_id"]); stage.present())
        addBoxText(cell, text(Text::stageNumber, stage["name"]), 24, {422, -18, 112, 36}, Align::Center,
                   COLOR_RANK);
}

}  // namespace

RankPageNode::RankPageNode(Rankings::Board page, const Value& reply) : page_(page) {
    addList(this, {45, 180, rowSize.width, 712}, rowSize.height, Rankings::leaderboard(page, reply),
            [this](Node* cell, const Rankings::Rung& row) { createCell(cell, row); });
}

void RankPageNode::createCell(Node* cell, const Rankings::Rung& row) const {
    PlayerHead player = row.isRobot ? PlayerHead(0, row.entry["medal"], {}) : PlayerHead(row.entry);
    // The warfare board passes rank 0 and no level, whatever the rung holds.
    RankLines lines{.name = nameLine(row), .rank = page_ == Warfare ? 0 : row.rank, .row = rowSize};
    if (page_ != Warfare && !lines.name.empty()) lines.level = row.entry["level"];
    HeroIcon* head = addRankRow(cell, player, lines);
    // Only this table describes a robot's team, whichever arena it stands in.
    Value robot = tableRow("arenaRobot", row.entry["robot_id"]);
    // Both conditions matter: a head with a role key belongs to a player, and a robot without a
    // row in the table has no team to open.
    if (player.roleKey.empty() && robot.present()) openRobotOnTap(head, robot);
    addScore(cell, row);
}

std::string RankPageNode::nameLine(const Rankings::Rung& row) const {
    // On this board a rung without a name or a level gives an empty line, and createCell then
    // leaves the level out too.
    if (page_ == CrossArena && (row.name.empty() || !row.entry["level"].present())) return {};
    bool namesServer = (page_ == CrossArena || page_ == CrossBoss) && !row.isRobot;
    return namesServer ? withServer(LuaUtil::getUUIDChannel(row.entry["role_id"].text()), row.name)
                       : row.name;
}

void RankPageNode::addScore(Node* cell, const Rankings::Rung& row) const {
    switch (page_) {
        case Level:
        case Arena:
        case CrossArena:
            addBoxText(cell, captionOf(Text::power) + row.power.text(), 22, scoreBox, Align::Left,
                       LuaUtil::getColorByFightPoint(row.power));
            return;
        case Stars:
            return addStars(cell, Text::stageStars, row.entry["starSum"]);
        case Tower:
            return addStars(cell, Text::towerStars, row.entry["star_max"]);
        case Boss:
        case CrossBoss:
            addBoxText(cell, captionOf(Text::damage) + row.entry["total_damage"].text(), 22, scoreBox);
            return;
        case Warfare:
            return addStage(cell, row.entry);
    }
}
