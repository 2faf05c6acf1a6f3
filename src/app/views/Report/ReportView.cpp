/*
 * Lists battles of other players on two tabs and replays the one that is picked. A tab leads to
 * choose, then to showList, which replaces the list and notes in shownTab_ which one it is.
 * createCell fills a row with two calls of addSide, one for each fighter, and its button calls
 * replay. That method uses shownTab_ to pick the server's command, so the field must match the
 * list on screen.
 */
#include "src/app/views/Report/ReportView.h"

#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/RoleKey.h"
#include "src/data/card/RoleProfileData.h"
#include "src/data/modes/ReportModeData.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/ReportText.h"

class HeroInfoView;

namespace {

constexpr int featuredTab = 0;
constexpr int kingsTab = 1;
constexpr Size rowSize{590, 352};

struct Source {
    int caption;
    Color color;
};

// By a report's type, from 1.
constexpr Source sources[] = {{Text::arena, COLOR_QUALITY_A},
                              {Text::starWar, COLOR_QUALITY_B},
                              {Text::crossArena, COLOR_QUALITY_C},
                              {Text::campMatch, COLOR_QUALITY_D}};

// A defender's profile always names the server.
void openDefender(Node* asker, const std::string& roleKey) {
    // The key is captured by value, because the reply comes after this function has returned. The
    // server's name is derived from the key itself and set on the record.
    request(asker, "getRoleDataById", RoleProfileData::request(roleKey), [roleKey](const Value& reply) {
        display.pushView<HeroInfoView>(
            RoleProfileData::playerRecord(reply, roleKey).set("channel", LuaUtil::getUUIDChannel(roleKey)));
    });
}

// The defender's half of a row is the attacker's in a mirror.
void addSide(Node* cell, const FeaturedReport::Side& side, bool defends) {
    const ListedPlayer& player = side.roleData;
    // Mirrors an x within the row of 590. A head at 62 moves to 528 for the defender; a box of 178
    // at 110 moves to 590 - 110 - 178 = 302, as a box is placed by its left edge and not by its
    // middle.
    auto across = [defends](float x, float width = 0) { return defends ? rowSize.width - x - width : x; };
    HeroIcon* head = addPlayerHead(cell, player, {across(62), 112}, 0.78f);
    // Only a defender with a role id gets this listener, since the request needs the key.
    if (defends && !player.role_id.empty())
        head->setEventListener([head, key = player.role_id] { openDefender(head, key); });

    auto line = [&](const std::string& words, float y, Color color) {
        constexpr float width = 178;
        addBoxText(cell, words, 19, {across(110, width), y, width, 28}, defends ? Align::Right : Align::Left,
                   color);
    };
    line(oneLine(withServer(player.channel, player.role_name), 14, 178), 125, COLOR_GRAYBROWN);
    line("Lv." + std::to_string(player.level), 98, COLOR_CHUN_WHITE);
    line(captionOf(Text::fighterPower) + std::to_string(player.honor), 71,
         LuaUtil::getColorByFightPoint(player.honor));

    // The cards stand in two rows of three. Place 4 is the second in the lower row: x is 60 + 76 =
    // 136, or 454 for the defender, and y is -66. Places from 6 on would land on the lower row
    // again, so the layout holds six.
    for (int place = 0; const DOCardObject& hero : side.cardList) {
        Vec2 middle{across(60 + 76.0f * static_cast<float>(place % 3)), place < 3 ? 16.0f : -66.0f};
        addPlaced(cell, std::make_unique<CardIcon>(), middle, 0.7f)->showHero(hero.cardId, hero.evoLv);
        ++place;
    }
}

}  // namespace

ReportView::ReportView() {
    addBoard(this, {620, 860}, text(Text::highlights));
    tabs_ = addTabs(this, {95, 930}, {text(Text::highlights), text(Text::kings)},
                    [this](int tab) { return choose(tab); });
    tabs_->setScale(1.15f);
}

// The result tells the tab control whether to switch now. The featured list is at hand, so it is
// shown at once. The kings' list has to be fetched, so the answer is false, and the reply shows
// the list and then sets the tab itself. If no reply comes, the old tab and its list stay as they
// are.
bool ReportView::choose(int tab) {
    if (tab == featuredTab) {
        showList(tab);
        return true;
    }
    request(this, "getKingReport", {}, [this] {
        showList(kingsTab);
        tabs_->setId(kingsTab);
    });
    return false;
}

void ReportView::showList(int tab) {
    shownTab_ = tab;
    // There is no list before the first call. Later the old one has to go first, or the two would
    // lie on top of each other.
    if (list_) list_->remove();
    list_ = addList(this, {25, 178, rowSize.width, 718}, rowSize.height,
                    tab == kingsTab ? reportModeData.kingReportList : reportModeData.reportList,
                    [this](Node* cell, const FeaturedReport& report) { createCell(cell, report); });
}

void ReportView::createCell(Node* cell, const FeaturedReport& report) {
    constexpr float middle = rowSize.width / 2;
    constexpr float foot = -134;
    addSprite9(cell, "public_twoFrame.png", {rowSize.width - 6, rowSize.height - 8}, {middle, 0});
    addSide(cell, report.attackData, false);
    addSprite(cell, "res/common/uiArena/arena_versus.png", {middle, -25});
    addSide(cell, report.defendData, true);

    // Types count from 1 and the array from 0, so type 1 reads sources[0] and type 4 the last
    // entry. Any other type gets no line of source and doesn't read outside the array.
    if (report.type >= 1 && report.type <= std::ssize(sources)) {
        const Source& source = sources[report.type - 1];
        addBoxText(cell, captionOf(Text::fightSource) + text(source.caption), 19, {26, foot - 14, 205, 28},
                   Align::Left, source.color);
    }
    addButton(cell, "btn_smallBlue.png", text(Text::replay), {middle, foot},
              [this, id = report.id] { replay(id); });
    addBoxText(cell, report.time, 18, {360, foot - 14, 205, 28}, Align::Right);
}

void ReportView::replay(const Value& reportId) {
    const char* command = shownTab_ == kingsTab ? "getFightKingReportDetail" : "getFightReportDetail";
    request(this, command, {{"report_id", reportId}}, [](const Value& reply) {
        // The battle is put together from the fields of the report that are named here, with a
        // fight type of its own, and is wrapped in "data" before playBattle gets it.
        Record battle{{"fightType", ClintEnum::bestBee}};
        for (const char* field : {"mH", "eH", "runList", "mde", "ede", "myPre", "enPre"})
            battle.set(field, reply["reportDetail"][field]);
        playBattle(Record{{"data", battle}});
    });
}
