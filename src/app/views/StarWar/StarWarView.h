#pragma once

#include "src/display/View.h"

class Label;
class PageArrows;
class TriesLine;

// The planet plunder: the seven planets of one universe, under the player's tries and the time left
// of the own occupation. It is opened when the model holds the page, and follows the model.
class StarWarView : public View {
public:
    StarWarView();

private:
    void updatePage();
    void showTries();
    void addOwnOccupation();
    void fetchPage(int page, Handler<> done);
    void openPlanet(int num);

    Node* page_;  // the planets and the own occupation
    TriesLine* tries_;
    Label* pageName_;
    PageArrows* arrows_;
    // Off between the two requests of a tap on a held planet, so that the page stands still.
    bool isReflish_ = true;
};
