/*
 * Shows one page of planets and redraws it from the model whenever the model reports a change.
 * Turning the page and tapping a planet both go through fetchPage, which asks the server for the
 * page before anything else happens. A tap then opens the planet's panel, for a held planet after
 * a second request for the occupier's profile. While that second request runs, isReflish_ holds
 * back the redrawing.
 */
#include "src/app/views/StarWar/StarWarView.h"

#include "src/app/views/StarWar/OccupationClock.h"
#include "src/app/views/StarWar/StarWarMainCell.h"
#include "src/app/views/StarWar/StarWarRankNode.h"
#include "src/app/widgets/ModeBar.h"
#include "src/app/widgets/PageArrows.h"
#include "src/app/widgets/TriesLine.h"
#include "src/data/card/RoleProfileData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/StarWarText.h"

// The panel is only named as a template argument here, so a declaration is enough.
class StarWarCellInfo;

StarWarView::StarWarView() {
    addBackground(this, "res/common/uiStarWar/starWar_bg.png");
    // What changes with the page hangs on a node of its own, so that it can be cleared without
    // touching the bars and buttons around it.
    page_ = add<Node>();

    ModeBar* bar = addModeBar(this, ClintEnum::moudleStarWar, HelpRow::starWar);
    bar->addShop();
    bar->addButton("btn_commonRank.png", [] { display.pushView<StarWarRankNode>(); });
    bar->addRewards();
    bar->addReports("getPillageReport");
    bar->addServers(StarWarModeData::settings()["crossServer"]);

    tries_ = add<TriesLine>(text(Text::triesToday), "buyPillageFightTimes", [this] { showTries(); });
    tries_->lackText =
        text(Text::notEnoughOf, tableRow("item", ClintEnum::diamond)[LuaUtil::languageColumn("name_")]);
    tries_->setPosition(24, 935);

    constexpr Vec2 pageBar{Display::cx, 168};
    addSprite(this, "res/common/uiChallenge/challenge_nameUnder", pageBar);
    pageName_ = addText(this, {}, 26, pageBar, 0.5f, COLOR_GRAYBROWN);
    arrows_ = addPageArrows(this, pageBar, 170,
                            [this](int way) { fetchPage(starWarModeData.curPageId + way, {}); });

    // A moment later, so that the handler of the request has had its say.
    listen(this, StarWarModeData::updateStarEvent, [this] { after(this, 0.01, [this] { updatePage(); }); });
    // The model already holds the page, so the first drawing needs no request.
    updatePage();
}

// Rebuilds the page from nothing. The own occupation hangs on the same node as the planets, so it
// must be added again each time.
void StarWarView::updatePage() {
    if (!isReflish_) return;
    page_->removeAllChildren();
    for (const StarWarModeData::PlanetConfig& place : StarWarModeData::starConfig) {
        // A tap fetches the page anew before it opens the planet, so that the panel is built from
        // fresh data. The number is captured by value, as the tap comes long after the loop has
        // ended.
        page_->add<StarWarMainCell>(starWarModeData.getCellDataByPos(place.num), [this, num = place.num] {
            fetchPage(starWarModeData.curPageId, [this, num] { openPlanet(num); });
        });
    }
    addOwnOccupation();
    showTries();
    int page = starWarModeData.curPageId;
    pageName_->setText(text(Text::sectorNumber, page));
    // With 3 universes, page 1 shows only the way forward, page 2 both ways and page 3 only the
    // way back.
    arrows_->show(page > 1, page <= 1 || page < StarWarModeData::settings()["universeNum"].integer());
}

void StarWarView::showTries() {
    tries_->show(std::to_string(starWarModeData.leftDayCount),
                 StarWarModeData::settings()["pillageBuyCost"].integer());
}

void StarWarView::addOwnOccupation() {
    const auto& own = starWarModeData.myStarData;
    // An occupation that has run out is treated like none at all.
    if (!own || StarWarModeData::getLeftTime(own->end_time) <= 0) return;
    // An occupation that has just begun comes in the list of its page, which need not name it.
    int universe = own->universe > 0 ? own->universe : starWarModeData.curPageId;
    Node* line = page_->add<Node>();
    // When the time is up the whole line is hidden, captions included. The next updatePage leaves
    // it out.
    lineUp({addText(line, captionOf(Text::timeLeft), 22, {}),
            line->add<OccupationClock>(*own, 22.0f, [line] { line->setVisible(false); }),
            addText(line, "(" + text(Text::sectorNumber, universe) + ")", 22, {}, 0, COLOR_GRAYBROWN)},
           {24, 892});
}

// The page changes only with the reply: after a refusal, taps must still mean the planets on show.
void StarWarView::fetchPage(int page, Handler<> done) {
    request(this, "getStarWarInfos", StarWarModeData::getRequest("getStarWarInfos", {{"universe", page}}),
            [page, done] {
                // The page number must be set before the follow-up runs, because openPlanet reads
                // it from the model.
                starWarModeData.curPageId = page;
                done();
            });
}

// Runs after the page has been fetched, so the model tells whether the planet is held now and not
// when it was drawn. A free planet opens at once; a held one needs its occupier's profile first.
void StarWarView::openPlanet(int num) {
    Record position{{"page", starWarModeData.curPageId}, {"num", num}};
    const auto occupation = starWarModeData.getCellDataByPos(num).cellData;
    if (!occupation) return display.pushView<StarWarCellInfo>(position);

    // From here updatePage returns without drawing. The last handler below switches it on again
    // and draws what was held back meanwhile.
    isReflish_ = false;
    request(
        this, "getRoleDataById", RoleProfileData::request(occupation->role_id),
        [position](const Value& reply) {
            // The captured record is constant inside the handler, so the profile is added to a
            // copy.
            display.pushView<StarWarCellInfo>(Record(position).set("roleServerData", reply["data"]));
        },
        [this] {
            isReflish_ = true;
            updatePage();
        });
}
