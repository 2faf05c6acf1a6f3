#pragma once

#include <cstdint>

#include "src/app/views/Resolve/ResolveKind.h"
#include "src/display/View.h"

// The things of one kind that may be decomposed. A choice fetches what the thing would yield, tells
// its panel by an event, and closes the list. It is opened with the `type` of a ResolveKind.
class ResolveChooseNode : public View {
public:
    explicit ResolveChooseNode(const ViewData& data);

private:
    // What every row has, beside the thing itself.
    void addChoice(Node* cell, const ResolveKind& kind, std::int64_t id);
    void choose(const ResolveKind& kind, std::int64_t id);
};
