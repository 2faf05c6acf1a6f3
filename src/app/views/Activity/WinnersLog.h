#pragma once

#include <string>

#include "engine/scene/Node.h"
#include "src/common/Array.h"

// Who has won the great prize of the wheel or of bingo. The first winner stands at the bottom, and
// that is where the log begins.
class WinnersLog : public Node {
public:
    explicit WinnersLog(Rect place) : place_(place) {}

    void show(const Array<std::string>& winners, const std::string& prize);

private:
    Rect place_;
};
