#pragma once

#include "src/display/View.h"

struct FeaturedReport;
class TabCtrl;

// Battles of other players that are worth a replay. The featured ones are those that the model
// holds; the kings' are fetched at every press of their tab, which changes only when they are there.
class ReportView : public View {
public:
    ReportView();

private:
    bool choose(int tab);
    void showList(int tab);
    void createCell(Node* cell, const FeaturedReport& report);
    void replay(const Value& reportId);

    TabCtrl* tabs_ = nullptr;
    Node* list_ = nullptr;
    int shownTab_ = 0;
};
