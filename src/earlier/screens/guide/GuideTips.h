#pragma once

#include <string_view>

#include "engine/scene/Node.h"

namespace earlier {

// The hint beside the tutorial's finger.
class GuideTips : public Node {
public:
    explicit GuideTips(std::string_view text);

    void setGlobalZOrder(int order);

private:
    Node* node_;
};

}  // namespace earlier
