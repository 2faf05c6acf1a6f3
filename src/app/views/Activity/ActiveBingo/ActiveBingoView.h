#pragma once

#include <map>

#include "src/display/View.h"

class BingoBoard;
class WinnersLog;

// Bingo: draws take the covers off a board, by chance or, for points, where the player picks. Full
// lines have awards and open chests.
class ActiveBingoView : public View {
public:
    ActiveBingoView();

private:
    void addHeader();
    void addCovers();
    void addDrawButtons();

    void redraw();
    void showCounters();
    void showChests();
    void showLog();

    void drawByChance();
    void drawAppointed(int cell);
    void sendDraw(Record fields);
    void showDraw(const Value& reply);
    void refreshAfterClaim();

    BingoBoard* board_ = nullptr;
    std::map<int, Node*> maskIconList_;
    Node* dim_ = nullptr;  // shown while the player picks cells
    Node* counters_ = nullptr;
    Node* chests_ = nullptr;
    WinnersLog* log_ = nullptr;
};
