/*
 * Lists game servers in two columns under two tabs and stores the one that is tapped. A tab leads
 * to showTab, which gathers the rows, then to showServers, which sorts them and swaps the list,
 * and fillServer draws each server. The choice goes into gameModeData, and an event tells the
 * listeners.
 */
#include "src/app/views/Login/ChannelView.h"

#include <algorithm>

#include "src/channel/SdkManager.h"
#include "src/data/GameModeData.h"
#include "src/data/LoginModeData.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/LoginText.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
constexpr float rowHeight = 54;
constexpr float nameWidth = 160;

}  // namespace

ChannelView::ChannelView() {
    add<TouchPanel>(Size{2000, 2000})->setPosition(middle);
    addSprite9(this, "public_twoFrame.png", {510, 640}, middle);
    addSprite(this, LuaUtil::language + "/public_title", middle + Vec2{0, 320});
    add<UILabel>(text(Text::choose), 26.0f)->setPosition(middle + Vec2{0, 322});
    for (float y : {200.0f, -250.0f})
        addSprite(this, "public_twoFrameLine", middle + Vec2{0, y})->setScale(0.88f, 1);

    addCloseButton(this, middle + Vec2{238, 302})->setName("close");

    const std::pair<const char*, int> legend[] = {{"state_new.png", Text::newServer},
                                                  {"state_hot.png", Text::busyServer}};
    // The badges stand at 210 and 360, each with its meaning 32 further right.
    float x = 210;
    for (const auto& [badge, meaning] : legend) {
        addSprite(this, std::string("res/commonNo/chooseServer/") + badge, {x, middle.y - 284});
        addText(this, text(meaning), 20, {x + 32, middle.y - 284});
        x += 150;
    }

    auto* tabs = add<TabCtrl>(Vec2{150, 0});
    tabs->setPosition(middle.x - 75, middle.y + 230);
    tabs->setList("res/common/uiBotton/btn_tabLight.png", "res/common/uiBotton/btn_tabDark.png",
                  {text(Text::allServers), text(Text::myServers)}, [this](int tab) { return showTab(tab); });
}

// Gives false and leaves the shown list as it was when the second tab is asked for without an
// account; the tab control gets that answer.
bool ChannelView::showTab(int tab) {
    std::vector<Value> servers;
    if (tab == 0) {
        for (const Value& server : JsonManager::getJson("serverList")) servers.push_back(server);
    } else {
        if (loginModeData.accountName.empty()) {
            display.showTip(text(Text::signIn));
            return false;
        }
        for (const auto& [number, role] : loginModeData.role_list.members()) {
            // A server that is not open yet has no row.
            if (Value server = tableRow("serverList", Value(number)); server.present())
                servers.push_back(server);
        }
    }
    showServers(std::move(servers));
    return true;
}

void ChannelView::showServers(std::vector<Value> servers) {
    // The ids are compared as numbers, since as texts 10 would come before 9.
    std::sort(servers.begin(), servers.end(),
              [](const Value& a, const Value& b) { return a["id"].integer() < b["id"].integer(); });
    // Null until a tab has been shown for the first time; from then on the old list has to go, or
    // two would lie over each other.
    if (list_) list_->remove();
    // The servers go in pairs: five of them make three rows, the last with one server, which is
    // why the second is checked for.
    list_ = addList(this, {90, middle.y - 242, 460, 432}, rowHeight, inRows(servers, 2),
                    [this](Node* cell, const std::vector<Value>& pair) {
                        fillServer(cell, pair[0], 118);
                        if (pair.size() > 1) fillServer(cell, pair[1], 342);
                    });
}

// Everything is placed from x, the middle of the server's plate. The tap areas, 200 wide, thus
// reach from 18 to 218 and from 242 to 442 and do not overlap.
void ChannelView::fillServer(Node* cell, const Value& server, float x) {
    int number = toInt(server["id"]);
    addSprite(cell, "commonNo/login/login_text_bg.png", {x, 0})->setScale(0.55f, 0.7f);
    // Just the server numbered maxChannel counts as new; the others get the badge for busy ones.
    std::string badge = number == LuaUtil::maxChannel ? "state_new.png" : "state_hot.png";
    addSprite(cell, "res/commonNo/chooseServer/" + badge, {x - 92, 0})->setScale(0.8f);
    std::string line = server["path"].text() + " " + rowName(server);
    fitWidth(addText(cell, line, 18, {x - 68, 0}), nameWidth);

    addTapArea(cell, {200, 40}, {x, 0}, [this, number] {
        // Stored before the event goes out, so that whoever reads it on hearing the event finds
        // the new server.
        gameModeData.chooseChannel = number;
        remove();
        announce(SdkManager::loginTextsEvent);
    });
}
