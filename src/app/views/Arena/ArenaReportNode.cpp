/*
 * Lists defence reports and plays one back on request. The reply's "mod" is kept in act_, since it
 * tells which command brought the list, and replay() uses it to find the matching detail command
 * and fight type. createCell draws the opponent, the outcome, the time and a button that carries
 * the report's id.
 */
#include "src/app/views/Arena/ArenaReportNode.h"

#include "src/app/widgets/TypedText.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/DefenceReportRow.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/enum/text/ArenaText.h"

namespace {

constexpr Size rowSize{550, 132};
// The usual red is hard to read on a row's plate.
constexpr Color lightRed{255, 96, 86};

// Ties the command that fetched a list to the command that fetches one of its battles, and to the
// fight type that playBattle is given.
struct Replay {
    std::string_view listAct;
    const char* command;
    int fightType;
};

// The server keeps no replays of the planet plunder.
constexpr Replay replays[] = {{"getReport", "getReportDetail", ClintEnum::zhanbao},
                              {"getCrossReport", "getCrossReportDetail", ClintEnum::arenaCross}};

}  // namespace

ArenaReportNode::ArenaReportNode(const ViewData& reply) : act_(reply["mod"].text()) {
    Rect board = addBoard(this, {590, 800}, text(Text::reports));
    addList(this, {45, board.y + 25, rowSize.width, board.height - 80}, rowSize.height,
            DefenceReportRow::listOf(reply),
            [this](Node* cell, const DefenceReportRow& report) { createCell(cell, report); });
}

void ArenaReportNode::createCell(Node* cell, const DefenceReportRow& report) {
    // A report names both sides, and the one that is not the player is shown. If the player's own
    // name is the attacker's, that is the defender; otherwise it is the attacker.
    const std::string& opponent =
        report.attack_name == roleInfoModeData.roleName ? report.defense_name : report.attack_name;
    // These are defences: an attack that succeeded is bad news.
    Color color = report.is_success ? lightRed : COLOR_GREEN;
    addRowPlate(cell, rowSize);
    addBoxText(cell, oneLine(opponent, 18, 220) + " " + text(Text::fought), 23, {30, 14, 360, 34},
               Align::Left, color);
    addBoxText(cell, text(report.is_success ? Text::victory : Text::defeat), 21, {30, -17, 360, 31},
               Align::Left, color);
    addBoxText(cell, report.modify_time, 18, {30, -46, 360, 28});
    // The id is copied because the button outlives the reference to the report.
    addButton(cell, "btn_slightBlue.png", text(Text::replay), {465, 0},
              [this, id = report.id] { replay(id); });
}

void ArenaReportNode::replay(const Value& reportId) {
    const Replay* kind = std::ranges::find(replays, act_, &Replay::listAct);
    // An act without an entry in the table ends here with a tip, and no request is sent.
    if (kind == std::end(replays)) return display.showTip(text(Text::notOpenYet));
    // The pointer can wait for the reply, as it points into the constant table, which lives as
    // long as the program.
    request(this, kind->command, {{"report_id", reportId}}, [kind](const Value& reply) {
        // The battle comes encoded under "data". It is decoded, given its fight type, and put back
        // under the same key in a copy of the reply, so the reply's other fields reach playBattle
        // too.
        Record battle = Record(reply["data"].decoded()).set("fightType", kind->fightType);
        playBattle(Record(reply).set("data", battle));
    });
}
