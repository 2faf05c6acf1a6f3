#include "server/Command.h"

namespace server {

namespace {

// Notice 100 also gives the board its banner.
constexpr std::string_view notices = R"({
"100": {"list": 1, "date": "2024-05-01", "icon": "notice_100",
  "name_cn": "欢迎来到群星之域", "name_tw": "歡迎來到群星之域", "name_en": "Welcome to the Realm of Stars",
  "info_cn": "六个位置，六位英雄。集结你的队伍，从第一章开始远征吧！",
  "info_tw": "六個位置，六位英雄。集結你的隊伍，從第一章開始遠征吧！",
  "info_en": "Six places, six heroes. Gather your team and set out from the first chapter!"},
"101": {"list": "2", "date": "2024-05-02",
  "name_cn": "礼包码", "name_tw": "禮包碼", "name_en": "Gift code",
  "info_cn": "在角色信息中输入礼包码 WELCOME，领取起程补给。",
  "info_tw": "在角色資訊中輸入禮包碼 WELCOME，領取起程補給。",
  "info_en": "Enter the gift code WELCOME on your profile to receive supplies for the road."},
"102": {"list": 3, "date": "2024-05-03",
  "name_cn": "每周维护", "name_tw": "每週維護", "name_en": "Weekly maintenance",
  "info_cn": "每周四凌晨四点至五点进行维护，届时无法登录。",
  "info_tw": "每週四凌晨四點至五點進行維護，屆時無法登入。",
  "info_en": "The servers rest every Thursday from four to five in the morning."}
})";

void getNoticeCsv(Call& call) {
    call.reply.set("noticeCsv", Value::parse(notices));
}

constexpr Command commands[] = {{"getNoticeCsv", getNoticeCsv}};

}  // namespace

extern const Feature noticesFeature{commands};

}  // namespace server
