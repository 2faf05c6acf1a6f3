#pragma once

#include "src/display/View.h"

class ClaimControl;
class PageArrows;
class TriesLine;
class UIButton;

// The guild's hunt, one stage to a page: the boss that the members wear down together, and the
// reward for its fall. The pages of the bosses that have fallen lie before that of the present one.
class FamilyFightNode : public View {
public:
    FamilyFightNode();

private:
    void addBar();
    void addButtons();

    void redraw();
    void showAttempts();
    void showStage();
    void addBoss(const Value& stage);
    void showButtons();

    void turn(int way);
    void fight();
    void claim();

    std::int64_t shownStage_;
    Node* page_;
    PageArrows* arrows_;
    TriesLine* attempts_;
    UIButton* fight_;
    ClaimControl* claim_;
};
