/*
 * Lays out the skins of a card as a carousel and lets one of the player's heroes put on the middle
 * one. The constructor collects the skin ids and the starting index, turn moves currentIndex_, and
 * arrange brings the figures in islands_ into line with it. arrange decides which figures exist
 * and which lies in front, while step moves and scales them bit by bit. wear checks the choice
 * before it asks the server.
 */
#include "src/app/views/Card/CardExchangeSkin.h"

#include <algorithm>
#include <cmath>

#include "src/app/widgets/PageArrows.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/data/Columns.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/CardText.h"

namespace {

constexpr float feetY = 615;

// Left, middle and right.
constexpr struct {
    float x;
    float scale;
    int order;
} placePostions[] = {
    {Display::cx - 140, 0.35f, 1}, {Display::cx + 1, 0.65f, 3}, {Display::cx + 140, 0.35f, 2}};

// One more than the highest order in the table, so the arrows and details lie over the figures.
constexpr int aboveFigures = 4;

// The first of the skills that are used at random stands for them all, before the fixed ones.
// Without a hero they have no level.
void addSkills(Node* parent, const Value& skin, const DOCardObject* hero) {
    float x = 205;
    auto addSkill = [&](int slot, const std::vector<std::int64_t>& skills) {
        // A slot that is skipped does not advance x, so the icons that remain close up.
        if (skills.empty() || skillRow(skills.front()).isAbsent()) return;
        // Slots count from 1, the list from 0, and shown levels from 1: slot 2 at level 3 reads
        // element 1 and shows 4.
        int level = hero ? hero->skillLevels()[static_cast<std::size_t>(slot - 1)] + 1 : 0;
        auto* icon = addPlaced(parent, std::make_unique<SkillIcon>(skills.front(), level), {x, 458}, 0.9f);
        if (skills.size() > 1)
            icon->setSkillType("skill1Random", Value::list({skills.begin(), skills.end()}));
        x += 110;
    };
    if (!skin["skill1Random"].isZero()) addSkill(1, skillsInSlot(skin, 1));
    for (int slot = 1; slot <= 3; ++slot) addSkill(slot, {skin[column("skill", slot)].integer()});
}

}  // namespace

CardExchangeSkin::CardExchangeSkin(const ViewData& data) {
    // A local object serves both cases: a copy of the hero, or a blank one that knows only its
    // card.
    DOCardObject shown;
    if (data["hasRoleId"] == Value(true))
        hero_ = cardModeData.roleCardList.get(data["roleCardId"].integer());
    else
        shown.cardId = data["roleCardId"].integer();
    if (hero_) shown = *hero_;
    skinObj_ = shown.getAllSkin();
    // A skin that came by another way is not among the card's.
    currentIndex_ = std::max(shown.getUseSkinPos(), 0);

    addBoard(this, {610, 860}, text(Text::skins));
    addSprite(this, "uiZhenrong/zr_stage.png", {Display::cx, 762});
    arrows_ = addPageArrows(this, {Display::cx, 720}, 250, [this](int way) { turn(way); });
    arrows_->setOrder(aboveFigures);
    addSprite9(this, "public_boardSkill.png", {570, 124}, {Display::cx, 458});
    addText(this, captionOf(Text::skinSkills), 22, {60, 458}, 0, COLOR_GRAYBROWN);
    addBoxText(this, skinBonusText(heroFrameModeData.skinNum()), 22, {50, 288, 540, 36}, Align::Center,
               COLOR_QUALITY_B);
    if (hero_)
        addButton(this, "btn_normalYello.png", text(Text::use), {Display::cx, 230}, [this] { wear(); });

    details_ = addAt<Node>(aboveFigures);
    arrange();
    setStepping(true);
}

void CardExchangeSkin::turn(int way) {
    // The carousel does not wrap: a turn past either end changes nothing.
    if (currentIndex_ + way < 0 || currentIndex_ + way >= std::ssize(skinObj_)) return;
    currentIndex_ += way;
    arrange();
}

// Drops the figures more than one place away, creates the missing ones and keeps the others, which
// glide on from where they are. With index 4 chosen, 3 to 5 remain.
void CardExchangeSkin::arrange() {
    std::erase_if(islands_, [this](const auto& figure) {
        bool gone = std::abs(figure.first - currentIndex_) > 1;
        if (gone) figure.second->remove();
        return gone;
    });
    for (int index = currentIndex_ - 1; index <= currentIndex_ + 1; ++index) {
        if (index < 0 || index >= std::ssize(skinObj_) || skinObj_[index] == 0) continue;
        // The lookup adds a null entry for a new index. It is filled two lines below, before step
        // walks the map.
        Node*& figure = islands_[index];
        // A new figure starts tiny on the side that it comes from; the middle one of the first
        // call comes from the left.
        Vec2 entry{Display::cx + (index > currentIndex_ ? 141 : -141), feetY};
        if (!figure) figure = addPlaced(this, SpineManager::createSpineBySkin(skinObj_[index]), entry, 0.01f);
        // Distances of -1, 0 and 1 from the chosen index become rows 0, 1 and 2 of the table.
        figure->setOrder(placePostions[index - currentIndex_ + 1].order);
    }
    arrows_->show(currentIndex_ > 0, currentIndex_ + 1 < std::ssize(skinObj_));
    showDetails(tableRow("skin", skinObj_[currentIndex_]));
}

void CardExchangeSkin::showDetails(const Value& skin) {
    details_->removeAllChildren();
    addBoxText(details_, rowName(skin), 26, {70, 524, 500, 40}, Align::Center, COLOR_JINSE);
    addSkills(details_, skin, hero_.get());
    addBoxText(details_, text(Text::skinSource) + skin[LuaUtil::languageColumn("resouce_")].text(), 22,
               {50, 328, 540, 62}, Align::Center);
}

void CardExchangeSkin::step(double) {
    for (auto [index, figure] : islands_) {
        const auto& place = placePostions[index - currentIndex_ + 1];
        float x = figure->position().x;
        // Each call covers a quarter of the way, rounded up before the division: 140 to go moves
        // 35. Rounding lets the figure arrive instead of creeping closer forever, since 0.5 to go
        // moves 0.25, and so does the 0.25 that is left.
        figure->setPosition(x + std::ceil(place.x - x) / 4, feetY);
        figure->setScale(figure->scaleX() + (place.scale - figure->scaleX()) / 8);
    }
}

// Only the button leads here, and it is made only with a hero, so hero_ is not null.
void CardExchangeSkin::wear() {
    std::int64_t skin = skinObj_[currentIndex_];
    if (!heroFrameModeData.getIsSkin(skin)) return display.showTip(text(Text::skinNotOwned));
    if (skin == hero_->skin) return display.showTip(text(Text::skinWornAlready));
    request(this, "exchangeSkin", {{"cardUID", hero_->roleCardId}, {"skinId", skin}},
            [] { display.showTip(text(Text::skinChanged)); });
}
