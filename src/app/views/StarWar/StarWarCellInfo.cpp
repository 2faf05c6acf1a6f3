/*
 * Builds the panel of one planet and sends what its button asks for. The constructor looks the
 * planet up once and picks one of two layouts by whether the entry has occupation data; both draw
 * the name and the costly button with the same helpers. Before an occupation or a raid the model
 * is asked for a reason against it, and a reason is shown as a tip instead of sending anything. A
 * raid leaves the panel open and hands its reply to playBattle, while occupying and leaving close
 * the panel first.
 */
#include "src/app/views/StarWar/StarWarCellInfo.h"

#include "src/app/views/StarWar/StarWarMainCell.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/RewardSlot.h"
#include "src/data/card/RoleProfileData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/enum/text/StarWarText.h"

namespace {

constexpr float middle = Display::cx;

// The y is the middle of the line: the box is 32 high and starts 16 below it, and its 470 of width
// lie evenly around the centre of the screen.
void addLine(Node* parent, const std::string& words, float y, Color color = COLOR_CHUN_WHITE) {
    addBoxText(parent, words, 22, {middle - 235, y - 16, 470, 32}, Align::Center, color);
}

}  // namespace

// The position must hold the page and the number of the planet. The profile is read only for a
// held planet, so a free one can be opened without it.
StarWarCellInfo::StarWarCellInfo(const ViewData& position)
    : page_(toInt(position["page"])), planet_(starWarModeData.getCellDataByPos(toInt(position["num"]))) {
    if (planet_.cellData)
        showHeld(StarWarModeData::getRoldeData(position["roleServerData"]));
    else
        showFree();
}

void StarWarCellInfo::showFree() {
    addBoard(this, {520, 700});
    addSprite(this, StarWarMainCell::pictureOf(planet_.cellConfig), {middle, 780});
    addPlanetName(890);

    addLine(this, captionOf(Text::planetYields), 675, COLOR_GRAYBROWN);
    float y = 630;
    for (const AwardEntry& yield : RewardSlot::whileInUse(planet_.cellConfig)) {
        auto* line = add<PriceLine>(PriceStyle{.fontSize = 22});
        line->showText(yield.id, std::to_string(yield.num) + " / " + text(Text::minutesUnit));
        // The line is placed at the old y and the next one 48 lower: 630, then 582, then 534.
        line->setPosition(middle - 75, std::exchange(y, y - 48));
    }

    addSprite(this, "public_lineCut", {middle, 490})->setSize(440, 8);
    addLine(this,
            captionOf(Text::planetHoldsFor) + std::to_string(StarWarModeData::occupationMinutes()) + " " +
                text(Text::minutesUnit),
            455);
    addLine(this, "(" + text(Text::planetSafeAtFirst) + ")", 420, COLOR_GRAYBROWN);
    addCostlyButton(Text::occupy, 345, [this] { occupy(); });
}

void StarWarCellInfo::showHeld(const RoleProfileData& occupier) {
    const PlanetOccupation& occupation = *planet_.cellData;
    addBoard(this, {520, 760});
    addOccupier(occupier);
    addSprite(this, "public_lineCut", {middle, 570})->setSize(440, 8);
    addPlanetName(530);

    // The minutes held serve twice: for the time that remains and for the yield gathered so far.
    std::int64_t held = StarWarModeData::minutesHeld(occupation);
    std::string unit = " " + text(Text::minutesUnit);
    addLine(this,
            text(Text::planetHeld) + " " + std::to_string(held) + unit + " (" + captionOf(Text::remaining) +
                std::to_string(StarWarModeData::occupationMinutes() - held) + unit + ")",
            480);
    Prices gathered;
    // The yields are per minute, so 5 of an item each minute for 30 minutes held make 150.
    for (const AwardEntry& yield : RewardSlot::whileInUse(planet_.cellConfig))
        gathered.push_back({yield.id, held * yield.num});
    addPrices(this, gathered, {middle, 420}, {.scale = 0.6f, .fontSize = 22, .anchorX = 0.5f, .width = 460});

    constexpr float actionY = 320;
    // The own planet is asked about first, so that its holder can leave it even while it is
    // protected. The raid button is left for a planet of somebody else whose safe time is over.
    if (occupation.isMe())
        addButton(this, "btn_normalBlue.png", text(Text::leavePlanet), {middle, actionY},
                  [this] { closeAndSend("quitPillage"); });
    else if (StarWarModeData::isInSafe(occupation.safe_time))
        addLine(this, text(Text::planetProtected), actionY, COLOR_GREEN);
    else
        addCostlyButton(Text::raid, actionY, [this] { attack(); });
    // A raid whose reply was lost may have changed who is here. A new day counts from 0 again.
    closeOnceChanged(this, [made = starWarModeData.fightTimes] { return starWarModeData.fightTimes > made; });
}

void StarWarCellInfo::addOccupier(const RoleProfileData& occupier) {
    Label* name = addText(this, oneLine(occupier.name, 18, 260), 26, {});
    // The name gets its final width before the row is laid out around it.
    fitWidth(name, 260);
    lineUp({addText(this, "Vip." + std::to_string(occupier.vip), 22, {}, 0, COLOR_JINSE), name,
            addText(this, "Lv." + std::to_string(occupier.level), 22, {})},
           {middle, 920}, 0.5f, 14);
    addLine(this, captionOf(Text::power) + std::to_string(occupier.power), 878,
            LuaUtil::getColorByFightPoint(occupier.power));
    const std::string guild = occupier.familyName.empty() ? "--" : oneLine(occupier.familyName, 16, 400);
    addLine(this, captionOf(Text::guild) + guild, 844);

    // The indices 0 to 2 fill the upper row and 3 to 5 the lower one. Index 4 gives 4 % 3 - 1 = 0,
    // the middle of the lower row. A position whose card is not in the profile keeps its blank
    // icon.
    for (const RoleProfileData::Position& position : occupier.teamData) {
        Vec2 place{middle + 125.0f * static_cast<float>(position.index % 3 - 1),
                   position.index < 3 ? 762.0f : 645.0f};
        auto* icon = addPlaced(this, std::make_unique<CardIcon>(Value(0)), place);
        if (const DOCardObject* hero = occupier.card(position.cardId))
            icon->showHero(hero->cardId, hero->evoLv, hero->skin);
    }
}

// The name in the player's language is used if there is one, and the plain "name" column
// otherwise. The colour follows the planet's rarity.
void StarWarCellInfo::addPlanetName(float y) {
    // A table need not name its planets in every language.
    Value name = planet_.cellConfig[LuaUtil::languageColumn("name_")];
    addBoxText(this, (name.empty() ? planet_.cellConfig["name"] : name).text(), 30,
               {middle - 200, y - 22, 400, 44}, Align::Center,
               LuaUtil::getColorByBasic(planet_.cellConfig["rare"].number()));
}

// Occupying and raiding cost the same energy, as both read the "cost" of the planet's row. The
// price stands 58 below its button.
void StarWarCellInfo::addCostlyButton(int caption, float y, Handler<> action) {
    addButton(this, "btn_normalRed.png", text(caption), {middle, y}, std::move(action));
    addPrice(this, {ClintEnum::energy, planet_.cellConfig["cost"].integer()}, {middle, y - 58},
             {.anchorX = 0.5f});
}

void StarWarCellInfo::occupy() {
    // A reason against it leaves the panel open, with the tip over it.
    if (auto reason = starWarModeData.whyNotOccupy(planet_)) return display.showTip(text(*reason));
    closeAndSend("peacePillage");
}

// Only showHeld offers this action, so the occupation data read below is there.
void StarWarCellInfo::attack() {
    if (auto reason = starWarModeData.whyNotAttack(planet_)) return display.showTip(text(*reason));
    Record fields = planet_.cellData->fightFields(ClintEnum::starWar);
    request(this, "fight", fields.set("universe", page_).set("starId", planet_.planetConfig.id), playBattle);
}

// The screen under this one hears of the reply from the model.
void StarWarCellInfo::closeAndSend(std::string_view command) {
    // The request is not tied to this view, which is on its way out when the command is sent.
    display.closeView(this);
    request(
        nullptr, command,
        StarWarModeData::getRequest(command, {{"universe", page_}, {"starId", planet_.planetConfig.num}}));
}
