#pragma once

#include "src/display/View.h"

namespace earlier {

// A view of the older game that shows nothing.
class BianshenEffectNode : public View {};

}  // namespace earlier
