#pragma once

#include <cstdint>

#include "src/display/View.h"

class DOEquipObject;
class ScrollCellTable;

// The pieces of one type that a team position can put on, best first, behind the one that can be
// taken off.
//
// It is opened with `equiptype`, 1 to 8, for the team position chosen on the team's screen. The
// equipment window adds `equipData`, the worn piece that it shows; then it is for the wearer.
class EquipExchangeNode : public View {
public:
    explicit EquipExchangeNode(const ViewData& data);

private:
    void createCell(Node* cell, std::int64_t uid);
    void wear(const DOEquipObject& piece);
    void send(const char* command, const DOEquipObject& piece);

    int position_;
    ScrollCellTable* list_ = nullptr;
};
