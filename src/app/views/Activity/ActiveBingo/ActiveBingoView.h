#pragma once

#include <map>

#include "src/display/View.h"

class BingoBoard;
class UIButton;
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

    // The player picks cells, which the dim layer leaves free.
    bool isAppoint() const { return dim_->visible(); }
    void setAppoint(bool on);
    void drawByChance();
    void drawAppointed(int cell);
    void sendDraw(Record fields);
    void showDraw(const Value& reply);
    void refresh();

    BingoBoard* board_ = nullptr;
    std::map<int, UIButton*> maskIconList_;
    Node* dim_ = nullptr;
    Node* counters_ = nullptr;
    Node* boxList_ = nullptr;
    WinnersLog* log_ = nullptr;
};
