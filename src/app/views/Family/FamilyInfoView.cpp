/*
 * Holds the three tabs of the hall and switches between them. The first two pages change at once,
 * while the ranking is filled from a fresh reply before its tab and page are set.
 */
#include "src/app/views/Family/FamilyInfoView.h"

#include "src/app/views/Family/FamilyInfoNode.h"
#include "src/app/views/Family/FamilyMemberView.h"
#include "src/app/views/Family/FamilyRankView.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/FamilyText.h"

namespace {

// The tab control hands over an index that choose() compares with these values, so their order
// must be that of the captions.
enum Tab { InfoTab, MembersTab, RankingTab };

}  // namespace

FamilyInfoView::FamilyInfoView() {
    addBoard(this, {620, 890}, text(Text::guildWord));
    panels_.add<FamilyInfoNode>(InfoTab);
    panels_.add<FamilyMemberView>(MembersTab);
    // panels_ takes ownership, so the plain pointer is fetched before the move.
    auto ranking = std::make_unique<FamilyRankView>();
    ranking_ = ranking.get();
    panels_.put(RankingTab, std::move(ranking));
    tabs_ = addTabs(this, {95, 958}, {text(Text::build), text(Text::members), text(Text::guildRanking)},
                    [this](int tab) { return choose(tab); });
}

// The ranking is fetched at each choice, and its tab waits for the reply.
bool FamilyInfoView::choose(int tab) {
    if (tab != RankingTab) {
        panels_.choose(tab);
        return true;
    }
    request(this, "getFamilyRanking", {}, [this](const Value& reply) {
        ranking_->reflish(reply);
        tabs_->setId(RankingTab);
        panels_.choose(RankingTab);
    });
    // False keeps the old tab marked; the reply's handler sets the new one, so without a reply
    // nothing switches.
    return false;
}
