/*
 * Lists the guilds of a reply and sends the wish to join one. Each row's button leads to join(),
 * and a reply that brings a guild replaces the open views with the guild's own. The view also
 * watches familyObject and closes once the player has a guild, however that came about.
 */
#include "src/app/views/Family/FamilyListView.h"

#include "src/app/views/Family/FamilyParts.h"
#include "src/data/family/FamilyObject.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/FamilyText.h"

class FamilyCreatView;
class FamilyView;

FamilyListView::FamilyListView(const ViewData& reply) {
    addBoard(this, {620, 890}, text(Text::guildList));
    Array<Value> guilds;
    for (const Value& guild : reply["familyList"]) {
        // Records without a level are dropped before the list is built, so they leave no blank
        // rows.
        if (guild["f_level"].present()) guilds.push(guild);
    }
    addList(this, {35, 245, familyRow.width, 735}, familyRow.height, guilds,
            [this](Node* cell, const Value& guild) { fillRow(cell, guild); });
    addButton(this, "btn_normalYello.png", text(Text::create) + text(Text::guildWord), {Display::cx, 198},
              [] { display.pushView<FamilyCreatView>(); });
    closeOnceChanged(this, [] { return familyObject.hasFamily(); });
}

void FamilyListView::fillRow(Node* cell, const Value& guild) {
    constexpr float x = 485;
    addGuildRow(cell, guild, guild["upperLimit"]);
    // The box runs from x - 72 to x + 72, which centres the requirement over the button at x.
    addBoxText(cell, captionOf(Text::requirement) + "Lv." + guild["lv_limit"].text(), 18,
               {x - 72, 18, 144, 28}, Align::Center);
    // The flag changes only the look and caption; both kinds of button send the same "joinFamily"
    // request.
    bool open = guild["is_autojoin"].integer() == 1;
    auto* button = cell->add<UIButton>(open ? "btn_slightGreen.png" : "btn_slightBlue.png",
                                       text(open ? Text::joinGuild : Text::applyToGuild));
    button->setPosition(x, -18);
    button->setButtonEndEventByUI([this, guild] { join(guild["f_id"]); });
}

// An application that has to wait for approval brings no guild.
void FamilyListView::join(const Value& guildId) {
    request(this, "joinFamily", {{"fId", guildId}}, [](const Value& reply) {
        if (reply["familyInfo"].present()) display.pushView<FamilyView>({}, CloseOthers);
    });
}
