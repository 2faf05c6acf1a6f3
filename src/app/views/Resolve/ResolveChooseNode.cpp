/*
 * Lists what can be decomposed of one kind and reports the player's choice. The constructor picks
 * the list by the type it was opened with; each row is drawn by showHero, showPiece or showSkill
 * and then gets its button from addChoice. A press leads to choose, which fetches the materials if
 * the kind has a command for that, then announces the id and closes the view.
 */
#include "src/app/views/Resolve/ResolveChooseNode.h"

#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/card/ResolveModeData.h"
#include "src/data/equip/DOEquipObject.h"
#include "src/display/Kit.h"

namespace {

constexpr Size rowSize{500, 140};
constexpr Vec2 iconPlace{68, 0};
constexpr float nameY = 32;

// The name starts at x 128 and is fitted to the given width. A hero's name gets 260 and ends by
// 388, which leaves room for the level that ends at 480.
void addName(Node* cell, const std::string& name, float width, Color color = COLOR_CHUN_WHITE) {
    fitWidth(addText(cell, name, 24, {128, nameY}, 0, color), width);
}

void showHero(Node* cell, const DOCardObject& hero) {
    // A hero whose skin has no row in the table is listed without an icon, but can still be
    // chosen.
    if (tableRow("skin", hero.skin).present()) {
        auto* icon = addPlaced(cell, std::make_unique<CardIcon>(), iconPlace, 0.9f);
        icon->setCardRoleId(hero.roleCardId);
        icon->showOther();
    }
    addName(cell, rewardName({ClintEnum::card, hero.cardId}), 260, LuaUtil::getTupoColor(hero.evoLv));
    addText(cell, captionOf("Lv") + std::to_string(hero.lv), 22, {480, nameY}, 1);
}

void showPiece(Node* cell, const DOEquipObject& piece) {
    auto* icon = addPlaced(cell, std::make_unique<EquipIcon>(), iconPlace, 0.9f);
    icon->setEquipRoleId(piece.roleEquipId);
    if (!piece.isExclusive()) icon->showOther();
    addName(cell, rewardName({ClintEnum::equip, piece.equip_Id}), 350);
}

void showSkill(Node* cell, std::int64_t skill, int level) {
    // Skill levels are stored from 0 and shown from 1, so a stored 0 reads "Lv1". The icon gets
    // the same raised number.
    if (tableRow("skill", skill).present())
        addPlaced(cell, std::make_unique<SkillIcon>(skill, level + 1), iconPlace, 0.9f);
    addName(cell, skillName(skill) + " Lv" + std::to_string(level + 1), 350);
}

}  // namespace

ResolveChooseNode::ResolveChooseNode(const ViewData& data) {
    Rect board = addBoard(this, {529, 740}, text(Text::choose));
    addSprite(this, "public_twoFrameLine.png", {Display::cx, board.y + 675})->setScale(0.9f, 1);
    Rect area{Display::cx - rowSize.width / 2, board.y + 22, rowSize.width, 640};

    int type = toInt(data["type"]);
    if (type == ResolveKinds::hero.type) {
        addList(this, area, rowSize.height, resolveModeData.getCardResolveList(),
                [this](Node* cell, const auto& hero) {
                    showHero(cell, *hero);
                    addChoice(cell, ResolveKinds::hero, hero->roleCardId);
                });
    } else if (type == ResolveKinds::skill.type) {
        // The skills are pairs of id and stored level. The key's type is const, as in a map's
        // elements, so that the reference binds to the element and makes no converted copy.
        addList(this, area, rowSize.height, cardModeData.criSkillNew,
                [this](Node* cell, const std::pair<const std::int64_t, int>& skill) {
                    showSkill(cell, skill.first, skill.second);
                    addChoice(cell, ResolveKinds::skill, skill.first);
                });
    } else {
        // Every type other than heroes, skills and exclusive pieces ends up here as ordinary
        // equipment. The flag picks both the list and the kind given to addChoice, which must
        // agree, or the wrong event would carry the id.
        bool exclusive = type == ResolveKinds::exclusive.type;
        addList(this, area, rowSize.height,
                exclusive ? resolveModeData.getEquipExclusiveResolveList()
                          : resolveModeData.getEquipResolveList(),
                [this, exclusive](Node* cell, const auto& piece) {
                    showPiece(cell, *piece);
                    addChoice(cell, exclusive ? ResolveKinds::exclusive : ResolveKinds::equipment,
                              piece->roleEquipId);
                });
    }
}

void ResolveChooseNode::addChoice(Node* cell, const ResolveKind& kind, std::int64_t id) {
    addRowPlate(cell, rowSize);
    addSprite(cell, "public_oneFrameThinLine", {304, 8})->setScale(2.8f, 1);
    addButton(cell, "btn_slightBlue.png", text(Text::choose), {424, -27},
              [this, kind, id] { choose(kind, id); });
}

void ResolveChooseNode::choose(const ResolveKind& kind, std::int64_t id) {
    // The event and the id are captured by value, since this may run only when the reply arrives.
    // The choice is announced while the view is still open, and closing comes last.
    auto report = [this, event = kind.chosenEvent, id] {
        announce(event, id);
        display.closeView(this);
    };
    // A kind without a materials command has nothing to fetch and reports at once. Otherwise the
    // report waits for the reply, so the panel hears of the choice only after the materials have
    // been asked for.
    if (kind.materialsCommand)
        request(this, kind.materialsCommand, {{kind.field, id}}, report);
    else
        report();
}
