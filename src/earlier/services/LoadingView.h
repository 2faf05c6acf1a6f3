#pragma once

#include "engine/scene/Node.h"

namespace earlier {

// The busy mask of the older HTTP client: a spinner, and nothing beneath can be touched.
class LoadingView : public Node {
public:
    LoadingView();
};

}  // namespace earlier
