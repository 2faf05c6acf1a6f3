#include "src/app/views/Family/FamilyInfoView.h"

#include "src/app/views/Family/FamilyInfoNode.h"
#include "src/app/views/Family/FamilyMemberView.h"
#include "src/app/views/Family/FamilyRankView.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"

namespace {

constexpr int rankingTab = 2;

}  // namespace

FamilyInfoView::FamilyInfoView() {
    addBoard(this, {620, 890}, text(Text::guildWord));
    ranking_ = add<FamilyRankView>();
    panels_ = {add<FamilyInfoNode>(), add<FamilyMemberView>(), ranking_};
    tabs_ = addTabs(this, {95, 958}, {text(Text::build), text(Text::members), text(Text::guildRanking)},
                    [this](int tab) { return choose(tab); });
}

// The ranking is fetched at each choice, and its tab waits for the reply.
bool FamilyInfoView::choose(int tab) {
    if (tab != rankingTab) {
        showPanel(tab);
        return true;
    }
    request(this, "getFamilyRanking", {}, [this](const Value& reply) {
        ranking_->reflish(reply);
        tabs_->setId(rankingTab);
        showPanel(rankingTab);
    });
    return false;
}

void FamilyInfoView::showPanel(int tab) {
    for (Node* panel : panels_) panel->setVisible(panel == panels_[static_cast<std::size_t>(tab)]);
}
