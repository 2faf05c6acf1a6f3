#pragma once

#include "src/display/View.h"

class TextEntry;

// Lets the player take another name. Each change costs more diamonds than the last.
class RoleChangeNameNode : public View {
public:
    RoleChangeNameNode();

private:
    void confirm();

    std::int64_t price_;
    TextEntry* name_;
};
