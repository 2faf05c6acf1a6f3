#pragma once

#include "src/display/View.h"

class ScrollCellTable;
class TabCtrl;

// The ranking of an arena, the camp match or a world boss, and on a second tab what the ranks are
// paid. For the guild's stages it ranks the members, and on the second tab the guilds of all servers.
// It is opened with the ranking's reply, whose `moudle` names the mode; any that it does not know
// counts as the arena.
class ArenaRankNode : public View {
public:
    explicit ArenaRankNode(const ViewData& reply);

private:
    bool isMode(const Value& mode) const { return data_["moudle"].sameId(mode); }
    // Each shows a tab of its modes, and tells whether the tab may become the current one.
    bool showLadder(int tab);
    bool showBoss(int tab);
    bool showGuildStage(int tab);
    template <class List, class Fill>
    void show(const List& entries, Fill createCell);

    Value data_;
    TabCtrl* tabs_ = nullptr;
    ScrollCellTable* scroll_ = nullptr;
};
