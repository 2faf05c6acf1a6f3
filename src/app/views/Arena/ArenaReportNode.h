#pragma once

#include "src/display/View.h"

struct DefenceReportRow;

// The latest attacks on the player in one of the arenas, each with its replay, or in the planet plunder,
// which has none. It is opened with the reply that lists them, whose act tells the mode.
class ArenaReportNode : public View {
public:
    explicit ArenaReportNode(const ViewData& reply);

private:
    void createCell(Node* cell, const DefenceReportRow& report);
    void replay(const Value& reportId);

    std::string act_;
};
