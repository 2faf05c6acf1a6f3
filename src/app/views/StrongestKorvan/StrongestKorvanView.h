#pragma once

#include "src/display/View.h"

// The staged boss challenge: a stage whose enemies keep their wounds from fight to fight, and the
// helper who is hired for the next one. The router keeps its entry closed.
class StrongestKorvanView : public View {
public:
    StrongestKorvanView();

private:
    void addBar();
    void addCounts();
    void updateSctage();
    void addHealth(double share);
    void updateHelper();
    void hire();
    void fight();

    Node* helper_;
};
