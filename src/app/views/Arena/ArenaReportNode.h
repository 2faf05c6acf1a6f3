#pragma once

#include "src/display/View.h"

struct DefenceReportRow;

// The player's latest fights with others in one of the arenas or the planet plunder, each with its
// replay. It is opened with the reply that lists them, whose act tells the mode.
class ArenaReportNode : public View {
public:
    explicit ArenaReportNode(const ViewData& reply);

private:
    void createCell(Node* cell, const DefenceReportRow& report);
    void replay(const Value& reportId);

    std::string act_;
};
