/*
 * Lays out a member's card from one reply and offers the way out of the guild. The constructor
 * draws name, power and team downwards from the top of the board, then adds the button that leads
 * to sendAway(). Whose card it is gets settled once, by comparing role ids, and decides both the
 * button's caption and which views close afterwards.
 */
#include "src/app/views/Family/FamilyHeroView.h"

#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/TypedText.h"
#include "src/data/Columns.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/display/Kit.h"
#include "src/enum/Team.h"
#include "src/enum/text/FamilyText.h"

FamilyHeroView::FamilyHeroView(const ViewData& reply) {
    Value member = reply["roleData"];
    Value role = member["rD"];
    bool isMe = role["roleID"].integer() == roleInfoModeData.roleID;
    bool mayAct = isMe || familyObject.isZuzhang;

    // The 80 extra units make room for the button; the rest is measured from the board's top and
    // keeps its distances.
    Rect board = addBoard(this, {540, mayAct ? 530.0f : 450.0f});
    float top = board.y + board.height;
    std::string name = "Vip" + member["vip"].text() + " " + oneLine(role["roleName"].text(), 26, 260);
    addBoxText(this, name + " Lv." + role["level"].text(), 26, {100, top - 75, 440, 40}, Align::Center,
               COLOR_GRAYBROWN);
    addBoxText(this, powerText(role["honor"]), 22, {100, top - 115, 440, 32}, Align::Center);
    addTeam(member, top - 135);
    if (!mayAct) return;
    addButton(this, "btn_normalRed.png", text(isMe ? Text::leaveGuild : Text::removeMember),
              {Display::cx, board.y + 60}, [this, id = reply["member_id"], isMe] { sendAway(id, isMe); });
}

void FamilyHeroView::addTeam(const Value& member, float top) {
    addSprite9(this, "public_boardSkill.png", {470, 280}, {Display::cx, top - 140});
    for (int place = 0; place < Team::positions; ++place) {
        // The position's entry gives the key of the hero's record; a position without a record is
        // skipped and its spot stays bare.
        Value hero = member["rC"][member["bD"][column("position", place + 1)].text()];
        if (!hero.present()) continue;
        int evolution = std::clamp(toInt(hero["cardTupo"]), 0, 999);
        auto* icon = add<CardIcon>();
        icon->showHero(hero["card_Id"], evolution);
        // Three to a row: place 4 gets x = 180 + 140 * 1 = 320 and, not being below 3, the lower
        // row at top - 204.
        icon->setPosition(180 + 140 * static_cast<float>(place % 3), top - (place < 3 ? 76.0f : 204.0f));
    }
}

void FamilyHeroView::sendAway(const Value& memberId, bool isMe) {
    auto done = [this, isMe] {
        // After a removal just this card closes.
        if (!isMe) return display.closeView(this);
        // The model can tell who has left only from a reply that lists the members.
        familyObject.familyName.reset();
        display.closeAll();
    };
    // Without an answer only the way in, which asks anew, knows whether there still is a guild.
    request(this, "leaveFamily", {{"memberId", memberId}}, done, [isMe](Outcome, const Value& reply) {
        if (isMe && !reply["code"].present()) display.closeAll();
    });
}
