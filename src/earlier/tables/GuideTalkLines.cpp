/*
 * Serves scripted dialogue lines from two constant tables through one linear search. line and
 * Demo_Talk differ only in the table they pass to find, and both hand out pointers into that
 * table, so nothing is copied and the pointers stay valid while the program runs.
 */
#include "src/earlier/tables/GuideTalkLines.h"

#include <span>

namespace earlier::config::GuideTalk {
namespace {

struct Row {
    std::string_view id;
    Line line;
};

constexpr std::string_view tapToSkip = "点击对话跳过";
constexpr std::string_view tapTheHead = "请点击头像";

// Fields are filled in order, so an unset one before a set one needs {}: "500" skips side and
// angry to reach tips. Fields left off the end stay unset, as angry and tips do in "105".
constexpr Row lines[] = {
    {"100", {"这座岛的灯，今晚就要熄了。", -1, 0, tapToSkip}},
    {"101", {"只要我们还在，灯就不会灭。", 1, 0, tapToSkip}},
    {"102", {"就凭你们几个？让开！", -1, 1, tapToSkip}},
    {"103", {"一步也不让！", 1, 1, tapToSkip}},
    {"104", {"大家站好位置，准备迎战。", 1, {}, tapToSkip}},
    {"105", {"那就先尝尝黑雾的滋味。", -1}},
    {"106", {"看不见路的感觉如何？", -1}},
    {"107", {"别慌，跟着我尾巴上的火光。", 1}},
    {"108", {"前排交给我来挡。", 1}},
    {"109", {"倒是比我想的结实。", -1, 0}},
    {"110", {"可你们还能撑多久？", -1, 0}},
    {"111", {"撑到天亮就够了。", 1}},
    {"112", {"我的怒气快满了！", 1}},
    {"113", {"小小火苗，也敢发光？", -1}},
    {"114", {"雾啊，吞掉他们！", -1}},
    {"115", {"受伤的快到我身后来。", 1}},
    {"116", {"潮水会治好你们。", 1}},
    {"117", {"怎么又站起来了？", -1}},
    {"118", {"这光……好刺眼。", -1}},
    {"119", {"雾散了，就是现在！", 1}},
    {"120", {"大家一起上！", 1}},
    {"121", {"不可能，我竟然输了。", -1}},
    {"122", {"别得意，黑夜还会再来。", -1}},
    {"123", {"那我们就再点一次灯。", 1}},
    {"124", {"先回去歇一歇吧。", 1}},
    {"125", {"我们还需要更多伙伴。", 1}},
    {"500", {"怒气满了，点击头像释放大招！", {}, {}, tapTheHead}},
    {"501", {"再点一次发光的头像，给他最后一击！", {}, {}, tapTheHead}},
    {"1000", {"很久以前，精灵们守护着群岛上的灯火……", {}, {}, ""}},
};

// A table of its own, because the ids "100" and "101" stand in lines too, with other texts.
constexpr Row demo[] = {
    {"100", {"来比一场吧，小兔子。", -1, {}, tapToSkip, "10006"}},
    {"101", {"输了可别哭鼻子！", 1, {}, tapToSkip, "10009"}},
};

const Line* find(std::span<const Row> rows, std::string_view id) {
    for (const Row& row : rows) {
        if (row.id == id) return &row.line;
    }
    return nullptr;
}

}  // namespace

const Line* line(std::string_view id) {
    return find(lines, id);
}

const Line* Demo_Talk(std::string_view id) {
    return find(demo, id);
}

}  // namespace earlier::config::GuideTalk
