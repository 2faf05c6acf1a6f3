/*
 * Shows a whole team from a profile record, one position at a time, for looking only. The
 * constructor parses the record, builds the stage, the strip and the equipment, and picks the
 * first position to show. From then on taps on the strip and swipes on the stage both go through
 * touchCard(), which stores `choosePos_` and updates the three parts together. Seals and the
 * transformation mark are added to the stage's column afterwards.
 */
#include "src/app/views/Formation/RoleInfoDetailView.h"

#include <algorithm>

#include "src/app/views/Formation/DetailViewAssistNode.h"
#include "src/app/views/Formation/DetailViewBloodNode.h"
#include "src/app/views/Formation/EnhanceMainNode.h"
#include "src/app/views/Formation/HeroStage.h"
#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/ScrollingBackground.h"
#include "src/app/widgets/TypedText.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

namespace {

// By the tens of a position's seal level.
constexpr const char* bloodIcon[] = {"blood_100002", "blood_100002", "blood_100202", "blood_100302",
                                     "blood_100402", "blood_100502", "blood_100602"};

}  // namespace

// The strip of the six positions. The call gets that of a hero who was tapped.
class DetailViewTeamNode : public Node {
public:
    DetailViewTeamNode(const TeamSheet& team, Handler<int> chosen) {
        constexpr float width = 610;
        ScrollView* strip = addPositionStrip(this, width);
        // The content is as wide as the strip itself, so it leaves nothing to scroll to.
        strip->setContentWidth(width);
        for (int position = 1; position <= Team::positions; ++position) {
            CardIcon* icon = addTeamIcon(strip, team.hero(position), stripPlace(position), stripIconScale);
            // An empty position takes no tap, since there is no hero to bring to the front.
            if (team.hero(position)) icon->setEventListener([chosen, position] { chosen(position); });
            icons_.push_back(icon);
        }
    }

    void setChoose(int position) {
        // Positions count from 1 and icons from 0. Each icon is told its state, so the old mark
        // goes when the new one comes.
        for (CardIcon* icon : icons_) icon->selected(icon == icons_[position - 1]);
    }

private:
    std::vector<CardIcon*> icons_;
};

// The eight pieces that are worn at a position.
class DetailViewEquipNode : public Node {
public:
    // With the records of all pieces, by unique id.
    explicit DetailViewEquipNode(Value pieces) : pieces_(std::move(pieces)) {}

    void reflishNode(const DOEquipButtleAryObj& worn) {
        removeAllChildren();
        for (int slot = 1; slot <= Team::equipSlots; ++slot) {
            auto* icon = addPlaced(this, std::make_unique<EquipIcon>(0), equipPosList[slot - 1], 0.9f);
            // `worn.pos` holds a unique id for each slot from 1. An id without a record leaves the
            // icon as it was made, with equipment id 0.
            if (Value piece = pieces_.entry(worn.pos[slot]); piece.present()) icon->showRecord(piece);
        }
    }

private:
    Value pieces_;
};

// `team_` is built from `profile_`. Members are initialised in the order of their declaration, so
// the profile has to be declared first.
RoleInfoDetailView::RoleInfoDetailView(const ViewData& record)
    : profile_(record), team_(TeamSheet::of(profile_)) {
    isShowTitle = false;
    add<ScrollingBackground>();
    stage_ = add<HeroStage>();
    stage_->onSwipe = [this](int way) { touchCard(team_.neighbour(choosePos_, way)); };
    // `onFates` is left unset here, so HeroStage::addBadge() disables that badge and it just shows
    // its number.
    stage_->onMastery = [] { display.pushView<EnhanceMainNode>({{"from", "detail"}}); };
    positions_ = add<DetailViewTeamNode>(team_, [this](int position) { touchCard(position); });
    equipment_ = add<DetailViewEquipNode>(record["roleEquip"].decoded());

    addSideButton(this, text(Text::back), Side::Left, 0, [this] { display.closeView(this); });
    addSideButton(this, text(Text::assists), Side::Left, 1, [] { display.pushView<DetailViewAssistNode>(); });
    addSideButton(this, text(Text::seals), Side::Right, 0, [this] { openSeals(); });

    addSprite9(this, "public_twoFrame.png", {560, 120}, {Display::cx, 235});
    addBoxText(this, oneLine(profile_.shownName(), 18, 520), 26, {60, 235, 520, 45}, Align::Center,
               COLOR_GRAYBROWN);
    if (profile_.skinCount > 0)
        addBoxText(this, skinBonusText(profile_.skinCount), 20, {60, 195, 520, 34}, Align::Center);

    // Without a hero in front, the last one is shown.
    touchCard(team_.hero(1) ? 1 : team_.neighbour(1, -1));
}

void RoleInfoDetailView::touchCard(int position) {
    // Stored before anything else, since addFurtherBadges() and the next swipe start from it.
    choosePos_ = position;
    const DOCardObject* hero = team_.hero(position);
    stage_->show(team_, position, hero ? hero->clv : 0);
    positions_->setChoose(position);
    equipment_->reflishNode(chosenPosition().equips);
    // This has to follow show(), which empties the column and fills its first two places. The
    // further badges take the places below them.
    if (hero && profile_.hasBianshen) addFurtherBadges();
}

void RoleInfoDetailView::addFurtherBadges() {
    if (int level = profile_.getBloodLv(choosePos_); level > 0) {
        // Whole tens choose the picture: level 25 gives entry 2. Levels below 20 share one
        // picture, as the first two entries are equal, and from 60 on the index is held at the
        // last entry, 6.
        std::string picture = bloodIcon[std::min<std::size_t>(level / 10, std::size(bloodIcon) - 1)];
        stage_->addBadge(
            "res/commonNo/icon/blood/" + picture + ".png", std::to_string(level), [this] { openSeals(); },
            0.7f);
    }
    // A hero without an entry gets no mark. Otherwise the stored step is the key of a table row,
    // and the stars come from its `starLv`.
    auto step = profile_.bianshenData.find(chosenPosition().cardId);
    if (step != profile_.bianshenData.end())
        stage_->addMark(LuaUtil::getBSStar(toInt(tableRow("transfiguration", step->second)["starLv"])), 1.8f);
}

void RoleInfoDetailView::openSeals() const {
    display.pushView<DetailViewBloodNode>(choosePos_);
}
