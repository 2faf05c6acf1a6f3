#pragma once

#include <array>

#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/enum/Team.h"

class CardIcon;

// The strip of the player's six team positions, each with a badge that tells what can be done
// there, and the way to the assists at its end.
class FormationCardNode : public Node {
public:
    // The call gets the position, from 1, of a hero that was tapped.
    explicit FormationCardNode(Handler<int> chosen);

    void reflishNode();
    // Marks the chosen position.
    void setChoose();

private:
    void touchIcon(int position) const;

    Handler<int> chosen_;
    Node* cells_;
    std::array<CardIcon*, Team::positions> icons_{};
};
