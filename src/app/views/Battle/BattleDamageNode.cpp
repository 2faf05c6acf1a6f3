/*
 * Lists the damage of both sides in two panels over a shade. The constructor hides the fighters
 * and lays a blank over everything that shows them again and removes the node when tapped. Each
 * panel first sums its side's damage, then gives each fighter of that side a row measured against
 * that sum.
 */
#include "src/app/views/Battle/BattleDamageNode.h"

#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/data/battle/BattleReport.h"
#include "src/display/Kit.h"
#include "src/display/TouchShade.h"
#include "src/enum/text/BattleText.h"

namespace {

constexpr float rowPitch = 55;
constexpr float sliver = 10;
constexpr int lastFramedEvolution = 29;

}  // namespace

BattleDamageNode::BattleDamageNode(const BattleReport& report, Node& fighters) {
    fighters.setVisible(false);
    add<TouchShade>(180);
    addPanel(report, BattlePlace::enemy, 795);
    addPanel(report, BattlePlace::mine, 345);
    auto* close = addAt<UIBlank>(10, Size{1000, 1500});
    close->setPosition(Display::cx, Display::cy);
    // The handler keeps a reference to the fighters' node, which must therefore outlive this one.
    close->luaFun = [this, &fighters] {
        fighters.setVisible(true);
        remove();
    };
}

void BattleDamageNode::addPanel(const BattleReport& report, int comp, float y) {
    const bool isMine = comp == BattlePlace::mine;
    addSprite(this, BattleAssets::resultBoard, {Display::cx, y})->setScale(1, 1.12f);
    addText(this, text(isMine ? Text::myTeam : Text::enemy), 21, {Display::cx, y + 180}, 0.5f,
            isMine ? COLOR_BLUE : COLOR_RED);

    // Places count from 1 but the damage array from 0. Fighters of the other side give 0, so the
    // sum below covers one side only.
    const auto dealtBy = [&](const BattleCardData& fighter) {
        return fighter.comp == comp ? report.damage[comp][fighter.place - 1] : 0;
    };
    double total = 0;
    for (const BattleCardData& fighter : report.fighters) total += dealtBy(fighter);
    Vec2 place{125, y + 118};
    for (const BattleCardData& fighter : report.fighters) {
        if (fighter.comp != comp) continue;
        addRow(fighter, dealtBy(fighter), total, place);
        place.y -= rowPitch;
    }
}

void BattleDamageNode::addRow(const BattleCardData& fighter, double damage, double total, Vec2 place) {
    // A tupo of 29 asks for frame 30; from 30 on no frame is passed.
    auto* icon = add<CardIcon>(
        fighter.cardId, fighter.tupo <= lastFramedEvolution ? std::optional(fighter.tupo + 1) : std::nullopt);
    icon->setBall(fighter.tupo);
    icon->setSkin(fighter.skin);
    icon->setScale(0.4f);
    icon->setPosition(place);
    if (fighter.bsid > 0) icon->showBianshengStar(fighter.bsid);

    // A side that dealt nothing has a total of 0 and must not divide by it. Otherwise 300 out of
    // 1200 fills a quarter.
    addBar(this, place + Vec2{40, -5}, total > 0 ? damage / total : 0, sliver);
    addText(this, LuaUtil::intstring(damage), 20, place + Vec2{220, 20}, 0.5f);
}
