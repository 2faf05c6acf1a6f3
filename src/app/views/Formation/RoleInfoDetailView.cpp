#include "src/app/views/Formation/RoleInfoDetailView.h"

#include <algorithm>

#include "src/app/views/Formation/HeroStage.h"
#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"

namespace {

// By the tens of a position's seal level.
constexpr const char* bloodIcon[] = {"blood_100002", "blood_100002", "blood_100202", "blood_100302",
                                     "blood_100402", "blood_100502", "blood_100602"};

}  // namespace

RoleInfoDetailView::RoleInfoDetailView(const ViewData& record)
    : profile_(record), team_(TeamSheet::of(profile_)), pieces_(record["roleEquip"].decoded()) {
    isShowTitle = false;
    stage_ = add<HeroStage>();
    stage_->onSwipe = [this](int way) { touchCard(team_.neighbour(choosePos_, way)); };
    stage_->onMastery = [] { display.pushView<EnhanceMainNode>({{"from", "detail"}}); };
    ScrollView* strip = addPositionStrip(this, 610);
    strip->setContentWidth(610);
    positions_ = strip->add<Node>();
    equipment_ = add<Node>();

    addSideButton(this, text(Text::back), Side::Left, 0, [this] { display.closeView(this); });
    addSideButton(this, text(Text::assists), Side::Left, 1, [] { display.pushView<DetailViewAssistNode>(); });
    addSideButton(this, text(Text::seals), Side::Right, 0, [this] { openSeals(); });

    addSprite9(this, "public_twoFrame.png", {560, 120}, {Display::cx, 235});
    addBoxText(this, profile_.shownName(), 26, {60, 235, 520, 45}, Align::Center, COLOR_GRAYBROWN);
    if (profile_.skinCount > 0)
        addBoxText(this, skinBonusText(profile_.skinCount), 20, {60, 195, 520, 34}, Align::Center);

    // Without a hero in front, the last one is shown.
    touchCard(team_.hero(1) ? 1 : team_.neighbour(1, -1));
}

void RoleInfoDetailView::touchCard(int position) {
    choosePos_ = position;
    const DOCardObject* hero = team_.hero(position);
    stage_->show(team_, position, hero ? hero->clv : 0);
    showPositions();
    showEquipment();
    if (hero && profile_.hasBianshen) addFurtherBadges();
}

void RoleInfoDetailView::showPositions() {
    positions_->removeAllChildren();
    for (int position = 1; position <= TeamSheet::positions; ++position) {
        const DOCardObject* hero = team_.hero(position);
        CardIcon* icon = addTeamIcon(positions_, hero, stripPlace(position), stripIconScale);
        icon->selected(position == choosePos_);
        if (hero) icon->setEventListener([this, position] { touchCard(position); });
    }
}

void RoleInfoDetailView::showEquipment() {
    equipment_->removeAllChildren();
    for (int slot = 1; slot <= equipSlots; ++slot) {
        auto* icon = addPlaced(equipment_, std::make_unique<EquipIcon>(0), equipPlace(slot), 0.9f);
        std::int64_t uid = chosenPosition().equips.pos[slot];
        if (profile_.equip(uid)) icon->showRecord(pieces_.entry(uid));
    }
}

void RoleInfoDetailView::addFurtherBadges() {
    if (int level = profile_.getBloodLv(choosePos_); level > 0) {
        std::string picture = bloodIcon[std::min<std::size_t>(level / 10, std::size(bloodIcon) - 1)];
        stage_->addBadge(
            "res/commonNo/icon/blood/" + picture + ".png", std::to_string(level), [this] { openSeals(); },
            0.7f);
    }
    auto step = profile_.bianshenData.find(chosenPosition().cardId);
    if (step != profile_.bianshenData.end())
        stage_->addMark(LuaUtil::getBSStar(toInt(tableRow("transfiguration", step->second)["starLv"])), 1.8f);
}

void RoleInfoDetailView::openSeals() const {
    display.pushView<DetailViewBloodNode>(choosePos_);
}
