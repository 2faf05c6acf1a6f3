/*
 * Lists the members from familyModeData and opens a card for the one tapped. The constructor fills
 * the list, and each member event makes it anew through reflish(). A tap first asks the server for
 * the member's role data, and the card is built from that reply.
 */
#include "src/app/views/Family/FamilyMemberView.h"

#include "src/app/views/Family/FamilyHeroView.h"
#include "src/app/views/Family/FamilyParts.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/RoleKey.h"
#include "src/data/GameModeData.h"
#include "src/data/family/FamilyModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/FamilyText.h"

namespace {

// The title's text and colour are chosen together; whoever is neither leader nor deputy counts as
// a plain member.
std::pair<int, Color> titleOf(const FamilyMember& member) {
    if (member.title == FamilyMember::leader) return {Text::guildLeader, COLOR_QUALITY_E};
    if (member.title == FamilyMember::deputy) return {Text::deputy, COLOR_QUALITY_D};
    return {Text::members, COLOR_CHUN_WHITE};
}

}  // namespace

FamilyMemberView::FamilyMemberView() {
    listen(this, {FamilyModeData::memberFamilyEvent}, [this] { reflish(); });
    reflish();
}

void FamilyMemberView::reflish() {
    // The new list takes the old one's place, and list_ then points to it. On the first call list_
    // is still null.
    list_ = addList(this, familyTabList, familyRow.height, familyModeData.memberList,
                    [this](Node* cell, const FamilyMember& member) { fillRow(cell, member); })
                ->replace(list_);
}

void FamilyMemberView::fillRow(Node* cell, const FamilyMember& member) {
    // The whole row is one button. Its handler holds its own copy of the member, since the
    // reference ends with this call.
    UIButton* row = addButton(cell, "public_boardSkill.png", {}, {familyRow.width / 2, 0},
                              [this, member] { openCard(member); });
    row->setSize(familyRow.width - 6, familyRow.height - 8);
    // Touches are passed on, so that a drag that starts on a row can still scroll the list.
    row->setSwallowTouches(false);

    addPlayerHead(row, {member.spirit, member.medal, ""}, {68, 77}, 0.85f);
    auto [title, color] = titleOf(member);
    addText(row, text(title), 18, {68, 21}, 0.5f, color);
    std::string name = "VIP." + std::to_string(member.vip) + " " + oneLine(member.role_name, 22, 250);
    addBoxText(row, name + " Lv." + std::to_string(member.level), 22, {132, 72, 410, 32}, Align::Left,
               COLOR_GRAYBROWN);
    addBoxText(row, powerText(member.honor), 20, {132, 26, 220, 30});
    addBoxText(row, std::to_string(member.add_exp) + text(Text::contributed), 20, {362, 26, 180, 30},
               Align::Right, COLOR_TIANLAN);
}

void FamilyMemberView::openCard(const FamilyMember& member) {
    // Two ids are in play: the role's id finds the data, while the member's own id is kept for
    // later.
    request(this, "getRoleDataByMdId",
            {{"roleId", LuaUtil::getUUID(member.role_id)}, {"roleChannel", gameModeData.chooseChannel}},
            [id = member.id](const Value& reply) {
                // The reply lacks the member's id as the card wants it, so it is added here; the
                // card sends it back to remove the member.
                display.pushView<FamilyHeroView>(Record(reply).set("member_id", id));
            });
}
