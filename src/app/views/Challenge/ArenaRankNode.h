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
    bool isBoss() const;
    // Shows a tab, and tells whether it may become the current one: that of the guilds waits for its reply.
    bool updataByType(int tab);
    void getShowList(int tab);
    void getListByWorldBoss(int tab);
    bool getListByFamilyStage(int tab);
    template <class List, class Fill>
    void show(const List& entries, Fill createCell);

    Value data_;
    TabCtrl* tabs_ = nullptr;
    ScrollCellTable* scroll_ = nullptr;
};
