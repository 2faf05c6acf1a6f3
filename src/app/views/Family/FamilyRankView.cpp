/*
 * Builds the ranking anew from each reply, clearing the former list first.
 */
#include "src/app/views/Family/FamilyRankView.h"

#include "src/app/views/Family/FamilyParts.h"
#include "src/display/Kit.h"

void FamilyRankView::reflish(const Value& reply) {
    removeAllChildren();
    addList(this, familyTabList, familyRow.height, reply["familyRanking"],
            [](Node* cell, const Value& guild) {
                // These limits come from the level table, not from the record.
                addGuildRow(cell, guild, tableRow("familyLv", guild["f_level"])["peopleNum"]);
            });
}
