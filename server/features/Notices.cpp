/*
 * Serves a notice board whose texts are held in the code as JSON. At each request they are parsed,
 * given dates counted back from the start of the current week, and sent as one block. Nothing is
 * kept between requests, so the dates move on by themselves when a new week begins.
 */
#include "server/Calendar.h"
#include "server/Command.h"

namespace server {

namespace {

// Notice 100 also gives the board its banner.
constexpr std::string_view notices = R"({
"100": {"list": 1, "icon": "notice_100",
  "name_cn": "欢迎来到悬灯诸岛", "name_tw": "歡迎來到懸燈諸島", "name_en": "Welcome to the Lanthorn Isles",
  "info_cn": "六个位置，六位英雄。集结你的队伍，从第一章开始冒险吧！",
  "info_tw": "六個位置，六位英雄。集結你的隊伍，從第一章開始冒險吧！",
  "info_en": "Six places, six heroes. Gather your team and set out from the first chapter!"},
"101": {"list": "2",
  "name_cn": "礼包码", "name_tw": "禮包碼", "name_en": "Gift code",
  "info_cn": "点主城左上角的头像，输入礼包码 WELCOME，领取启程补给。",
  "info_tw": "點主城左上角的頭像，輸入禮包碼 WELCOME，領取啟程補給。",
  "info_en": "Enter the gift code WELCOME on your profile to receive supplies for the road."},
"102": {"list": 3,
  "name_cn": "每周维护", "name_tw": "每週維護", "name_en": "Weekly maintenance",
  "info_cn": "每周四凌晨四点至五点进行维护，届时无法登录。",
  "info_tw": "每週四凌晨四點至五點進行維護，屆時無法登入。",
  "info_en": "The servers rest every Thursday from four to five in the morning."},
"103": {"list": 4,
  "name_cn": "新守灯人须知", "name_tw": "新守燈人須知", "name_en": "Advice for new Keepers",
  "info_cn": "缺材料了？点一下它的图标，再点“获取途径”，就能直接前往。\n\n竞技场、灯塔和首领战每天都有次数奖励，别忘了领取。每种玩法还有自己的兑换商店。\n\n“更多”里的图鉴收录了所有英雄、装备和绝技书，战斗中的各种状态也能在那里查到。\n\n愿你的灯长明。\n芬娜",
  "info_tw": "缺材料了？點一下它的圖示，再點「取得途徑」，就能直接前往。\n\n競技場、燈塔和首領戰每天都有次數獎勵，別忘了領取。每種玩法還有自己的兌換商店。\n\n「更多」裡的圖鑑收錄了所有英雄、裝備和絕技書，戰鬥中的各種狀態也能在那裡查到。\n\n願你的燈長明。\n芬娜",
  "info_en": "Short of something? Tap its icon, then Where to get, and off you go.\n\nThe arena, the tower and the world boss pay rewards for each day's fights, so remember to claim them. Every trial has a shop of its own, too.\n\nUnder More, the codex shows every hero, piece of gear and manual, and Effects explains what befalls your team in battle.\n\nKeep your lamp lit.\nFenna"}
})";

// One was written on each of the last days before this week.
void getNoticeCsv(Call& call) {
    const Value written = Value::parse(notices);
    Record dated;
    // The size is unsigned, so it is cast before the minus sign; otherwise it would wrap round.
    // Four notices start at -4.
    auto day = -static_cast<std::int64_t>(written.size());
    for (const auto& [id, notice] : written.members()) {
        // The offset rises by one with each notice, from -4 to -1 for four of them, so the last is
        // dated on the day before the week began. One more notice would move the first date a day
        // further back.
        const std::string date = dateText(dayStart(weekStart(call.world.now()), day++));
        // The date goes into a copy of the notice. Only the text before the first space is kept,
        // which drops the time of day.
        dated.set(id, Record(notice).set("date", date.substr(0, date.find(' '))));
    }
    call.reply.set("noticeCsv", dated);
}

constexpr Command commands[] = {{"getNoticeCsv", getNoticeCsv}};

}  // namespace

extern const Feature noticesFeature{.commands = commands};

}  // namespace server
