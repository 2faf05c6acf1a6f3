/*
 * Shows a piece of equipment, by table row, from the player's own list or from a record. All three
 * ways end in updataEquip(), which loads the row and picks frame, picture and rarity badge;
 * equipObj has to be set before it, because the frame depends on the evolution. serverEquip is set
 * only for own pieces, and showOther() and setOnEquip() do nothing without it. Exclusive pieces
 * differ: their frame follows aptitude, they have no badge or balls, and their evolution stands in
 * the place of the level.
 */
#include "src/app/widgets/EquipIcon.h"

#include <algorithm>

#include "engine/scene/Action.h"
#include "src/app/widgets/CardIcon.h"
#include "src/common/Lookup.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"
#include "src/display/UILabel.h"

class EquipInfoNode;

namespace {

constexpr int starOrder = 3;
constexpr int heroOrder = 5;

std::string rarityBadge(std::int64_t aptitude) {
    constexpr const char* badges[] = {"B", "A", "S", "SS", "SSS"};
    // 15 gives public_rareB and 19 public_rareSSS; any other aptitude gives an empty string, which
    // means no badge.
    return aptitude < 15 || aptitude > 19 ? "" : std::string("public_rare") + badges[aptitude - 15];
}

}  // namespace

EquipIcon::EquipIcon() {
    setScale(0.9f);
}

EquipIcon::EquipIcon(const Value& equip) : EquipIcon() {
    updataEquip(equip);
}

void EquipIcon::updataEquip(const Value& equip) {
    configId = equip.integer();
    start(tableRow("equip", configId));
    selected(false);
    if (row_.isAbsent()) {
        showFrame("zr_equipUnder");
        return;
    }
    std::int64_t aptitude = row_["aptitude"].integer();
    if (isExclusive())
        showFrame("zr_frame" + std::to_string(std::max<std::int64_t>(aptitude, 15) - 14));
    else
        setFrame(equipObj ? equipObj->equipJinjie : 0);
    showPicture("res/commonNo/icon/equip/" + row_["className"].text());
    std::string badge = isExclusive() ? "" : rarityBadge(aptitude);
    if (!badge.empty()) addSprite(extras(), badge, {30, 30});
}

void EquipIcon::setEquipRoleId(const Value& uid) {
    // For an own piece both pointers share one object; both are null when the id is not in the
    // list.
    serverEquip = equipObj = equipModeData.equipList.get(uid.integer());
    roleEquipId = uid.integer();
    updataEquip(serverEquip ? serverEquip->equip_Id : 0);
    if (serverEquip) setEquipLv(isExclusive() ? serverEquip->equipJinjie : serverEquip->equipLv);
}

void EquipIcon::showRecord(const Value& record) {
    // A new object is made from the record, so filling it does not alter the player's own piece.
    // serverEquip is left as it was.
    equipObj = std::make_shared<DOEquipObject>();
    equipObj->updateEquipData(record);
    equipSource = "detailView";
    updataEquip(equipObj->equip_Id);
    // The marks are put on only when the record's piece has a table row.
    if (row_.isAbsent()) return;
    setBall(equipObj->equipJinjie);
    setWekeStar(equipObj->wakeLv);
    setEquipLv(isExclusive() ? equipObj->equipJinjie : equipObj->equipLv);
}

void EquipIcon::showOther() {
    if (!serverEquip) return;
    setBall(serverEquip->equipJinjie);
    setWekeStar(serverEquip->wakeLv);
}

void EquipIcon::setBall(int evolution) {
    if (!row_.isAbsent() && !isExclusive()) showBalls(evolution);
}

void EquipIcon::setWekeStar(int awakening) {
    mark(stars_, UiUtil::getWekeStar(awakening), {-35, -48}, starOrder);
    // The stars may just have come or gone, and the level has to make room for them.
    placeLevel();
}

void EquipIcon::setEquipLv(int level) {
    // The label is made on the first call; later ones only change its text.
    if (!level_) {
        level_ = extras()->add<UILabel>();
        level_->setOutline(UILabel::outline, 2);
        level_->setAnchor(0, 0.5f);
        placeLevel();
    }
    level_->setText("+" + std::to_string(level));
}

void EquipIcon::placeLevel() {
    // The level stands at -25 above stars and at -35 without them. Both setWekeStar() and
    // setEquipLv() lead here, so their order does not matter.
    bool overStars = stars_ && !stars_->children().empty();
    if (level_) level_->setPosition(-35, overStars ? -25 : -35);
}

void EquipIcon::setFrame(int evolution) {
    showEvolution(evolution);
}

void EquipIcon::setOnEquip() {
    if (serverEquip && serverEquip->isOnEquip() > 0) addStripe("beibao_yizhuangbei", 0.65f);
}

void EquipIcon::setCardImg() {
    // Only pieces with a positive "wholly" show the heroes they belong to, gathered from
    // "specialEquip" and "exclusive".
    if (row_["wholly"].integer() <= 0) return;
    std::vector<Value> owners;
    for (const Value& card : JsonManager::cell(row_, "specialEquip")) owners.push_back(card);
    if (!row_["exclusive"].isZero()) owners.push_back(row_["exclusive"]);

    float count = static_cast<float>(owners.size());
    float turn = 0;
    for (const Value& card : owners) {
        Value hero = tableRow("card", card);
        auto* shown = extras()->addAt<Node>(heroOrder);
        shown->setPosition(25, -30);
        shown->setScale(0.5f);
        // Raised to at least 15, so the lowest frame is zr_frame4, by the same offset of 11 as in
        // CardIcon.
        std::int64_t aptitude = std::max<std::int64_t>(hero["aptitude"].integer(), 15);
        addSprite(shown, "zr_frame" + std::to_string(aptitude - 11));
        addSprite(shown, skinPortrait(tableRow("skin", hero["skinDefault"])));
        // A single hero stays in full view; the fading below is for two or more taking turns.
        if (owners.size() == 1) return;

        // Frame and portrait are children, so they fade only if the node hands its opacity on.
        shown->passOnOpacity(true);
        shown->setOpacity(0);
        // A turn lasts 2 seconds: 0.5 in, 1 shown, 0.5 out. With three heroes, the second waits 2,
        // shows for 2 and waits 2 * (3 - 1 - 1) = 2. Every sequence thus lasts 6 seconds, which
        // keeps the heroes from overlapping however often it repeats.
        shown->run(repeatForever(
            sequence(wait(2 * turn), fadeIn(0.5f), wait(1), fadeOut(0.5f), wait(2 * (count - 1 - turn)))));
        ++turn;
    }
}

// The colour index is ignored for equipment.
void EquipIcon::setIconName(int) {
    showName({});
}

void EquipIcon::openInfo() {
    // Both objects go along with the table id; for a piece set by its row alone they are null.
    display.pushView<EquipInfoNode>({{"configId", configId},
                                     {"serverEquip", serverEquip},
                                     {"equipObj", equipObj},
                                     {"equipSource", equipSource}});
}
