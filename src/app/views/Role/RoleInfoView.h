#pragma once

#include "src/common/Handler.h"
#include "src/display/View.h"

class Label;
class Sprite;
class UIButton;

// The player's profile: who the player is, how far the next VIP level is, what the player holds
// of each currency, and the way to the player's own settings.
class RoleInfoView : public View {
public:
    RoleInfoView();

private:
    void addPlayer();
    void addSettings();
    void showVip(Node* area);
    void addCounters();
    void addSwitches();

    // The button and the word beside it follow the name's end.
    void showName();
    void showSwitches();

    void rename();

    UIButton* button(std::string_view picture, int textId, Vec2 place, Handler<> action);

    Label* name_ = nullptr;
    UIButton* rename_ = nullptr;
    Label* renameText_ = nullptr;
    Sprite* ticks_[3]{};
};
