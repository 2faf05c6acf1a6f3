#pragma once

#include "src/common/Handler.h"
#include "src/display/View.h"

class Label;
class ScrollView;
class UIProgressBar;

namespace UiUtil {
// How often the board of notices has come up by itself since the start.
extern int popNoticeCount;
}  // namespace UiUtil

// The town itself: the player's hero before the great screen, who the player is, and the ways
// to the game's features. Every screen opens inside this node.
//
// On each entry the town goes on where the player was: it opens the feature again that the last
// battle was started from, then shows a level that was gained there or lets the tutorial go on.
class MainTownNode : public View {
public:
    MainTownNode();

    // Leaves out what lies behind a view that covers the screen.
    void drawTree(Renderer& renderer) override;

protected:
    void onEnter() override;
    void onExit() override;

private:
    void setBackground();
    void setBgHero();
    // The activities that run, in a strip that scrolls sideways.
    void setScrollList();
    void updataScrollList();
    void setSideButtons();
    // The column of features at the right edge.
    void setRight();
    void setHead();

    void reflishLvAndExp();
    void reflishEventName();

    // Takes up what the player was doing before the town opened.
    void goOn();
    // Once in a run the board opens by itself.
    void openNotices(bool byItself);

    // An action that opens a screen once the server has answered with what it shows.
    template <class V>
    Handler<> fetch(const char* command);

    Node* hero_ = nullptr;
    ScrollView* strip_ = nullptr;
    Node* right_ = nullptr;
    Node* vip_ = nullptr;
    Label* name_ = nullptr;
    Label* power_ = nullptr;
    Label* level_ = nullptr;
    UIProgressBar* exp_ = nullptr;
};
