#include "src/display/View.h"

namespace {

// Inside a function, since factories are made before `main` and in no fixed order.
std::vector<const ViewFactory*>& factories() {
    static std::vector<const ViewFactory*> all;
    return all;
}

}  // namespace

ViewFactory::ViewFactory(std::string_view className) : name(className) {
    factories().push_back(this);
}

const std::vector<const ViewFactory*>& ViewFactory::all() {
    return factories();
}
