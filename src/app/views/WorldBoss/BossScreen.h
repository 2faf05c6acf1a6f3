#pragma once

#include "src/display/View.h"

class Label;
class ModeBar;
class TriesLine;
struct WorldBossModeData;

// What the screens of the two world bosses share: today's damage and attempts, the choice between
// a normal and an inspired attack, and the fight. Each adds its own bosses and buttons.
class BossScreen : public View {
protected:
    // What the two differ in.
    struct Mode {
        WorldBossModeData& model;
        const char* key;  // of the feature
        int fightType;
        const char* background;
        const char* rankings;  // the command
        int helpRow;
        // Rows of the table "system".
        int attemptPrice;
        int inspirePrice;
        int inspiredDamage;
        // The attacks and the fight button stand from the left edge up to here.
        float controlsWidth;
    };

    explicit BossScreen(const Mode& mode);

    // Holds the shop and the rankings so far.
    ModeBar* bar() const { return bar_; }
    // A boss, by its row of "card". It stands behind the controls, its look's own size and place
    // replaced or kept.
    void addBoss(const Value& cardId, Vec2 place, float scale, Size touchArea, bool keepsLook = false);

private:
    void showAttempts();
    void showChoice();
    Node* addAttack(int choice, int heading, int percent);
    void fight();

    Mode mode_;
    Node* bosses_;
    ModeBar* bar_;
    Label* damage_;
    TriesLine* attempts_;
    Node* attacks_;
};
