#pragma once

#include <vector>

#include "engine/data/Value.h"
#include "src/display/View.h"

class ScrollCellTable;

// The list of game servers: all that are open, or those on which the account has a role.
class ChannelView : public View {
public:
    ChannelView();

private:
    bool showTab(int tab);
    void showServers(std::vector<Value> servers);
    void fillServer(Node* cell, const Value& server, float x);

    ScrollCellTable* list_ = nullptr;
};
