/*
 * Offers eight leaderboards in a strip of tabs that scrolls sideways. A tab leads to choose, which
 * switches the page and, if that page isn't there yet, sends the tab's command and builds a
 * RankPageNode from the reply. The tab's index is used for the command, the page and the
 * Rankings::Board value alike.
 */
#include "src/app/views/Rank/RankView.h"

#include "src/app/views/Rank/RankPageNode.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/RankText.h"

namespace {

struct Tab {
    int caption;
    const char* command;
};

// In the order of Rankings::Board.
constexpr Tab rankReq[] = {
    {Text::levelRanking, "getRoleLevelRanking"},       {Text::arena, "getArenaRankings"},
    {Text::crossArena, "getArenaCrossRankings"},       {Text::starsRanking, "getNomalFightRanking"},
    {Text::towerRanking, "getTowerRankings"},          {Text::bossRanking, "getWorldRankings"},
    {Text::crossBossRanking, "getWorldCrossRankings"}, {Text::warfareRanking, "getWarfareRanking"}};

// At this size the strip ends in the middle of a tab, which shows that it goes on.
constexpr float tabScale = 1.15f;
constexpr float tabPitch = 108;

}  // namespace

RankView::RankView() {
    addBoard(this, {590, 860}, text(Text::rankings));
    auto* strip = add<ScrollView>(Size{544, 62}, ScrollView::Direction::Horizontal);
    strip->setPosition(48, 897);
    strip->setScrollBar(false);
    // The width counts the tabs at their scaled size: 8 * 108 * 1.15 = 993.6, of which 544 are in
    // view.
    strip->setContentWidth(std::size(rankReq) * tabPitch * tabScale);

    std::vector<std::string> captions;
    for (const Tab& tab : rankReq) captions.push_back(text(tab.caption));
    auto chosen = [this](int tab) {
        choose(tab);
        return true;
    };
    addTabs(strip, {tabPitch * tabScale / 2, 31}, captions, chosen, tabPitch)->setScale(tabScale);
}

void RankView::choose(int tab) {
    pageNode_.choose(tab);
    if (pageNode_.has(tab)) return;
    request(this, rankReq[tab].command, {}, [this, tab](const Value& reply) {
        // The page is added under the tab that asked for it, which need not be the chosen one by
        // the time the reply arrives.
        pageNode_.add<RankPageNode>(tab, static_cast<Rankings::Board>(tab), reply);
    });
}
