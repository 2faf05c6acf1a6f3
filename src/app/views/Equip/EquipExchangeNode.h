#pragma once

#include <cstdint>

#include "src/display/View.h"

class DOEquipObject;

// The pieces of one type that the chosen team position can put on, best first, behind the one that
// can be taken off.
//
// It is opened with `equiptype`, 1 to 8, and by the equipment window also with `equipData`, the
// piece that it shows.
class EquipExchangeNode : public View {
public:
    explicit EquipExchangeNode(const ViewData& data);

private:
    void createCell(Node* cell, std::int64_t uid);
    void wear(const DOEquipObject& piece);
    void send(const char* command, const DOEquipObject& piece);
};
