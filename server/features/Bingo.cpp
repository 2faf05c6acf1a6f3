/*
 * Runs a board of 36 cells for each player: a draw opens a cell, and open cells make up full
 * lines. A draw by chance uses up a free draw or a ticket, while a chosen cell is paid for with
 * points, which chance draws earn when they hit an open cell. Each full line has its own award,
 * the number of full lines opens chests, and the last cell brings the final award and a place in
 * the list of winners that is sent with every board. The commands get the board from boardOf and
 * change it in place.
 */
#include "server/Activity.h"
#include "server/Command.h"
#include "server/Rewards.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

// Names both the activity that holds the boards and the table with the award rows.
constexpr char name[] = "activeBingo";
constexpr std::int64_t side = 6, cellCount = side * side, lineCount = 14;
// A row's id is this plus the number of its line; the final award follows the last line.
constexpr std::int64_t idBeforeLines = 10000;

struct Board {
    // Rows from the top, columns from the left, then the rising and the falling diagonal.
    bool isFull(std::int64_t line) const {
        for (std::int64_t n = 0; n < side; ++n) {
            const std::int64_t row = line <= side ? line - 1 : n;
            const std::int64_t column = line <= side || line == lineCount ? n
                                        : line <= 2 * side                ? line - side - 1
                                                                          : side - 1 - n;
            if (!open.contains(row * side + column + 1)) return false;
        }
        return true;
    }

    std::int64_t fullLines() const {
        std::int64_t count = 0;
        for (std::int64_t line = 1; line <= lineCount; ++line) count += isFull(line);
        return count;
    }

    // Cells are numbered from 1 to 36, row by row, so the first cell of the second row is 7.
    std::set<std::int64_t> open;
    std::int64_t points = 0;
    Tiers lines;
    Tiers chests;
};

struct FreeDraws {
    std::int64_t made = 0;
};

struct Winners {
    std::vector<Value> all;
};

Board& boardOf(Player& player) {
    return Activity(player.world(), name).of<Board>(player);
}

std::int64_t freeDrawsLeft(Call& call) {
    return call.world.tables.systemNumber(SystemRow::bingoDrawsPerDay) - call.player.today<FreeDraws>().made;
}

void tellBoard(Call& call) {
    const Board& board = boardOf(call.player);
    Record open;
    for (std::int64_t cell : board.open) open.set(std::to_string(cell), 1);
    call.reply.set("suiji_num", freeDrawsLeft(call))
        .set("jifen", std::to_string(board.points))
        .set("fanKai", mapBlock(open))
        .set("sumline_num", board.fullLines())
        .set("zhongjiaward_list", Value::list(call.world.state<Winners>(allServers).all));
}

void activeBingoInfo(Call& call) {
    const Board& board = boardOf(call.player);
    call.reply = Activity(call.world, name)
                     .shown()
                     .set("clintShowList2", listOf(call.world.tables["activeBingoBox"]))
                     .set("line_award", board.lines.list())
                     .set("sumline_award", board.chests.list());
    // Has to come after the assignment above, which replaces the whole reply and would drop the
    // board's fields.
    tellBoard(call);
}

std::int64_t payForChance(Call& call) {
    if (freeDrawsLeft(call) > 0)
        ++call.player.today<FreeDraws>().made;
    else
        call.player.spend(call.world.tables.systemNumber(SystemRow::bingoTicket), 1);
    return call.world.random.integer(1, cellCount);
}

std::int64_t payForPick(Call& call, Board& board) {
    const std::int64_t cell = call.number("num");
    board.points -= call.world.tables.systemNumber(SystemRow::bingoPickCost);
    // A picked cell must still be closed, so in draw only a chance draw can hit an open one.
    require(call.number("type") == 1 && board.points >= 0 && cell >= 1 && cell <= cellCount &&
                !board.open.contains(cell),
            badRequest);
    return cell;
}

void draw(Call& call) {
    Board& board = boardOf(call.player);
    const std::int64_t cell = call.number("type") == 0 ? payForChance(call) : payForPick(call, board);
    call.reply.set("draw_num", Record{{std::to_string(cell), 1}});
    // The insertion also tells whether the cell was open before. If so, the draw turns into points
    // and the board stays as it is.
    if (!board.open.insert(cell).second) {
        board.points += call.world.tables.systemNumber(SystemRow::bingoPointsForLitCell);
        call.reply.set("chongFu", 1);
    } else if (std::ssize(board.open) == cellCount) {
        // Reached once per board: the 36th cell can be new only once, and later draws all hit open
        // cells. The award is row 10015, just after the last line.
        call.player.gainAll(rewardsOf(call.row(name, idBeforeLines + lineCount + 1)));
        call.world.state<Winners>(allServers).all.push_back(winnerRow(call.player));
        call.reply.set("endAward", 1);
    }
    tellBoard(call);
}

void claimLine(Call& call) {
    Board& board = boardOf(call.player);
    const Value row = call.row(name, call.number("skipID"));
    const std::int64_t line = row["id"].integer() - idBeforeLines;
    board.lines.claim(call.player, row, line <= lineCount && board.isFull(line));
    call.reply.set("line_award", board.lines.list());
}

void openChest(Call& call) {
    Board& board = boardOf(call.player);
    const Value chest = call.row("activeBingoBox", call.number("skipID"));
    // Any full lines count, whether or not their own awards have been claimed.
    board.chests.claim(call.player, chest, board.fullLines() >= chest["num"].integer());
    call.reply.set("sumline_award", board.chests.list());
}

// The veteran has the second row, claimed, and the third column.
void settle(World& world) {
    Board& board = boardOf(world.veteran());
    board.open = {7, 8, 9, 10, 11, 12, 3, 15, 21, 27, 33, 4, 16, 22, 25, 36};
    board.points = 65;
    board.lines.mark(idBeforeLines + 2);
    world.state<Winners>(allServers).all = {winnerRow(*world.residents().at(0)),
                                            winnerRow(*world.residents().at(3))};
}

constexpr Command commands[] = {{"activeBingoInfo", activeBingoInfo},
                                {"beginActiveBingo", draw},
                                {"getActiveBingoLineAward", claimLine},
                                {"getActiveBingoBox", openChest}};

}  // namespace

extern const Feature bingoFeature{.commands = commands, .settle = settle};

}  // namespace server
