#pragma once

#include "engine/scene/Node.h"

class UIButton;

// The first tab of the guild's hall: the guild and its notice, the two kinds of sign-in with the
// log of who has used them, and the buttons of those who manage the guild.
class FamilyInfoNode : public Node {
public:
    FamilyInfoNode();

    void update();

private:
    void addGuild();
    void addNotice();
    void addManagerButtons();
    void updateSign();
    UIButton* addSignIn(bool paid, float x);
    void signIn(bool paid);

    Node* changing_;  // all that update() makes anew
};
