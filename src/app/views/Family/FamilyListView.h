#pragma once

#include "src/display/View.h"

// What a player without a guild sees: the guilds of a "getFamilyList" reply, each to be joined or
// applied to, and the way to found one. Whether a guild takes the player is for the server to say.
class FamilyListView : public View {
public:
    explicit FamilyListView(const ViewData& reply);

private:
    void fillRow(Node* cell, const Value& guild);
    void join(const Value& guildId);
};
